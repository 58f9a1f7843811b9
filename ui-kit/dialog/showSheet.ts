import type { ReactNode } from 'react';
import { t } from '../texts';
import type { DialogType } from './DialogHost';
import { show } from './show';

/**
 * Shows a sheet, or another window, whose content has something to close it. The phone's back button and Escape close
 * it, too, and screen readers say the title.
 */
export function showSheet(spokenTitle: string | undefined, content: ReactNode, type: DialogType = 'BottomSheet'): void {
  show({
    type: type,
    spokenTitle,
    content,
    buttons: { negativeButton: { text: t('dialog_close_upper'), isHidden: true } },
  });
}
