import type { ReactNode } from 'react';
import { t } from '../texts';
import type { DialogType } from './DialogHost';
import { show } from './show';

/** Shows a card that renders everything itself, including its close button. The title is for screen readers. */
export function showCard(title: string | undefined, card: ReactNode, type: DialogType = 'Popup'): void {
  show({ type, title, card, buttons: { negativeButton: { text: t('dialog_close_upper') } } });
}
