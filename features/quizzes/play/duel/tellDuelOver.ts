import type { Form } from '#/data/records';
import { tell } from '#/ui-kit/dialog';
import { leaveFor } from '../steps/leave';

/** The clock of a duel's last question has run out. */
export function tellDuelOver(form: Form): void {
  tell({
    title: 'dialog_success',
    text: 'quiz_duel_completed',
    icon: 'success',
    button: 'dialog_result_upper',
    buttonKind: 'positiveButton',
    onPress: () => leaveFor('DuelResult', { Form: form, mayGoOn: true }),
  });
}
