import { Icon } from '#/ui-kit/base';
import { show, tell } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';

export function tellProblem(problem: string): void {
  tell({ title: 'settings_exit_error', text: { own: problem }, button: 'dialog_okay_upper' });
}

export function tellSaved(onPress?: () => void): void {
  const icon = <Icon outline="check-bold" size={50} color="PrimaryColor" />;
  const button = { text: t('dialog_okay_upper'), onPress };
  show({ title: t('success'), text: t('floating_filed_success'), icon, buttons: { positiveButton: button } });
}
