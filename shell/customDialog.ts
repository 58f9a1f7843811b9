import { focusedScreen } from '#/data/core';
import { show } from '#/ui-kit/dialog';
import { QuizErrorMessage, t } from '#/ui-kit/texts';

/** Says what went wrong, by its code if that is known. */
export function createCustomDialog(
  errorCode: string | number | null = null,
  message: string | null = null,
  onPress?: () => void,
  screen = focusedScreen(),
): void {
  const text = (errorCode !== null && QuizErrorMessage(errorCode)) || message || t('dialog_error_occurred');
  const buttons = { positiveButton: { text: 'Geri Dön', onPress } };
  screen.queueDialog(() => show({ type: 'Popup', title: t('dialog_error'), text, icon: 'error', buttons }));
}
