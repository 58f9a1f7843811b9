import type { ApiError } from '#/data/records';
import { t, type TextKey } from '../texts';
import type { DialogIconType, DialogType } from './DialogHost';
import { Dialog } from './dialogRef';
import { show } from './show';

/** A key of `ui-kit/texts`, or a literal text, such as a message from the server. */
type Words = TextKey | { literal: string };

const textOf = (words: Words) => (typeof words === 'string' ? t(words) : words.literal);

export interface AlertOptions {
  /** 'Popup' by default. */
  type?: DialogType;
  title?: TextKey;
  text: Words;
  icon?: DialogIconType;
  button?: TextKey;
  /** Decides the colors of the button. */
  buttonKind?: 'positiveButton' | 'negativeButton';
  onPress?: () => unknown;
  /** A second button, beside the one that closes it. */
  secondButton?: { text: Words; onPress: () => unknown };
}

/** Shows an alert at once, in place of any open dialog. */
export function showAlertNow({
  type,
  title = 'dialog_error',
  text,
  icon = 'error',
  button = 'dialog_close_upper',
  buttonKind = 'negativeButton',
  onPress,
  secondButton,
}: AlertOptions): void {
  const first = { text: t(button), onPress };
  const second = secondButton && { text: textOf(secondButton.text), onPress: secondButton.onPress };
  const [positiveButton, negativeButton] = buttonKind === 'positiveButton' ? [first, second] : [second, first];
  show({ type, title: t(title), text: textOf(text), buttons: { positiveButton, negativeButton }, icon });
}

/** Shows an alert as soon as no question is open. In epics and after an `await`, use `screen.showAlert()`. */
export const showAlert = (options: AlertOptions): void => Dialog.current?.enqueue(() => showAlertNow(options));

/** Returns an alert that says why the server has refused a mutation, in its own words if it has sent any. */
export const refusalAlert = ({ ErrorMessages }: ApiError): AlertOptions => ({
  text: ErrorMessages?.[0] ? { literal: ErrorMessages[0] } : 'dialog_error_occurred',
});

/** Doesn't ask the user to try again: the server may have applied the mutation. */
export const unknownOutcomeAlert: AlertOptions = { text: 'sent_unknown', icon: 'warning' };

interface ConfirmButton {
  text: TextKey;
  /** Added to the button's `eventName`. */
  eventName?: string;
  eventParams?: object;
  onPress?: () => unknown;
  /** Keeps the dialog open until the promise that `onPress` returns has settled, and also if it resolves with false. */
  isAwaited?: boolean;
}

export interface ConfirmOptions {
  title: TextKey;
  text: Words;
  icon?: DialogIconType;
  positive: ConfirmButton;
  negative: ConfirmButton;
}

/** Shows a question with two buttons. Alerts wait until it is answered. */
export function showConfirm({ title, text, icon = 'warning', positive, negative }: ConfirmOptions): void {
  const buttonOf = ({ text: words, eventName, ...answer }: ConfirmButton) => ({
    ...answer,
    text: t(words),
    accessibilityLabel: eventName,
  });
  const buttons = { positiveButton: buttonOf(positive), negativeButton: buttonOf(negative) };
  show({ title: t(title), text: textOf(text), buttons, icon });
  Dialog.current?.keepUntilClosed();
}
