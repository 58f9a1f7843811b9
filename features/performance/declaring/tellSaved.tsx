import { Icon } from '#/ui-kit/base';
import { tell } from '#/ui-kit/dialog';

export function tellProblem(problem: string): void {
  tell({ title: 'settings_exit_error', text: { own: problem }, button: 'dialog_okay_upper' });
}

export function tellSaved(onPress?: () => void): void {
  tell({
    title: 'success',
    text: 'floating_filed_success',
    icon: <Icon outline="check-bold" size={50} color="PrimaryColor" />,
    button: 'dialog_okay_upper',
    buttonKind: 'positiveButton',
    onPress,
  });
}
