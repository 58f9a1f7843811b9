import type { ReactNode } from 'react';
import { t } from '../texts';
import { show } from './show';

/**
 * Shows a sheet whose content has something to close it. The phone's back button and Escape close it, too, and screen
 * readers say the title.
 */
export function showSheet(spokenTitle: string, content: ReactNode): void {
  show({
    in: 'BottomSheet',
    spokenTitle,
    content,
    buttons: { negativeButton: { text: t('dialog_close_upper'), isHidden: true } },
  });
}
