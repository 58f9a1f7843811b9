import type { ReactNode } from 'react';
import { t } from '../texts';
import type { DialogType } from './DialogHost';
import { show } from './show';

/** Shows a sheet whose content can close it, as can the back button and Escape. The title is for screen readers. */
export function showSheet(spokenTitle: string | undefined, content: ReactNode, type: DialogType = 'BottomSheet'): void {
  show({
    type,
    spokenTitle,
    content,
    buttons: { negativeButton: { text: t('dialog_close_upper'), isHidden: true } },
  });
}
