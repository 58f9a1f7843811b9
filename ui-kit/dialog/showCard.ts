import type { ReactNode } from 'react';
import { t } from '../texts';
import type { DialogType } from './DialogHost';
import { showAs } from './showAs';

/** Shows a card that draws all of itself, the button that closes it too. Screen readers say the title. */
export function showCard(title: string | undefined, content: ReactNode, type: DialogType = 'Popup'): void {
  // This one isn't drawn: the phone's back button and Escape stand for it.
  const buttons = { negativeButton: { text: t('dialog_close_upper') } };
  showAs(type, 'InContent', (dialog) => dialog.createFullContent(content, buttons, title));
}
