import type { ReactNode } from 'react';
import { t } from '../texts';
import type { DialogType } from './DialogHost';
import { show } from './show';

/** Shows a card that draws all of itself, the button that closes it too. Screen readers say the title. */
export function showCard(title: string | undefined, card: ReactNode, type: DialogType = 'Popup'): void {
  show({ type: type, title, card, buttons: { negativeButton: { text: t('dialog_close_upper') } } });
}
