import type { ReactNode } from 'react';
import { t } from '../texts';
import { showAs } from './showAs';

/** Shows a card that draws all of itself, the button that closes it too. */
export function showCard(content: ReactNode): void {
  // This one isn't drawn: the phone's back button and Escape stand for it.
  const buttons = { negativeButton: { text: t('dialog_close_upper') } };
  showAs('Popup', 'InContent', (dialog) => dialog.createFullContent(content, buttons));
}
