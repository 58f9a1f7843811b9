import { Dialog } from '../../ui-kit/dialog';
import { QuizErrorMessage, t } from '../../ui-kit/texts';

/** Says what went wrong, by its code if that is known; the dialog's form is then again what it was before. */
export function createCustomDialog(errorCode: string | number | null = null, message: string | null = null): void {
  const host = Dialog;
  if (!host) return;
  const type = host.getDialogType();
  const buttonType = host.getDialogButtonType();
  const text = (errorCode !== null && QuizErrorMessage(errorCode)) || message || t('dialog_error_occurred');
  const goBack = () => {
    host.close();
    host.setDialogType(type);
    host.setDialogButtonType(buttonType);
  };
  host.setDialogType('Popup');
  host.setDialogButtonType('InContent');
  host.create(t('dialog_error'), text, { positiveButton: { text: 'Geri Dön', onPress: goBack } }, true, 'error');
}
