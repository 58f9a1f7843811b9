import type { ReactNode } from 'react';
import { t } from '../texts';
import { showAs } from './showAs';

/** Shows a sheet whose content has something to close it. The phone's back button and Escape close it, too. */
export function showSheet(content: ReactNode): void {
  const buttons = { negativeButton: { text: t('dialog_close_upper'), isHidden: true } };
  showAs('BottomSheet', 'InContent', (dialog) => dialog.createContent('', content, buttons));
}
