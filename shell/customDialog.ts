import { focusedScreen } from '#/data/core';
import { show } from '#/ui-kit/dialog';
import { QuizErrorMessage, t } from '#/ui-kit/texts';

/** Shows the text that belongs to an error code, or else `message`. */
export function createCustomDialog(
  errorCode: string | number | null = null,
  message: string | null = null,
  onPress?: () => void,
  screen = focusedScreen(),
): void {
  const text = (errorCode !== null && QuizErrorMessage(errorCode)) || message || t('dialog_error_occurred');
  const buttons = { positiveButton: { text: 'Geri Dön', onPress } };
  screen.queueDialog(() => show({ title: t('dialog_error'), text, icon: 'error', buttons }));
}
