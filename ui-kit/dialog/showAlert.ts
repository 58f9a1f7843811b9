import type { ApiError } from '#/data/records';
import { t, type TextKey } from '../texts';
import type { DialogIconType, DialogType } from './DialogHost';
import { Dialog } from './dialogRef';
import { show } from './show';

/** A key, or words that somebody else has written, such as the server's own. */
type Words = TextKey | { own: string };

const textOf = (words: Words) => (typeof words === 'string' ? t(words) : words.own);

export interface AlertOptions {
  /** The window it lies in, with its button inside. Otherwise it appears as dialogs usually do. */
  type?: DialogType;
  title?: TextKey;
  text: Words;
  icon?: DialogIconType;
  button?: TextKey;
  /** Which of the two looks that dialogs have for their buttons. */
  buttonKind?: 'positiveButton' | 'negativeButton';
  onPress?: () => unknown;
  /** A second button, beside the one that closes it. */
  secondButton?: { text: Words; onPress: () => unknown };
}

/** Shows a dialog that only says something. */
export function showAlertNow({
  type: type,
  title = 'dialog_error',
  text,
  icon = 'error',
  button = 'dialog_close_upper',
  buttonKind = 'negativeButton',
  onPress,
  secondButton,
}: AlertOptions): void {
  const buttons = {
    positiveButton: secondButton && { text: textOf(secondButton.text), onPress: secondButton.onPress },
    [buttonKind]: { text: t(button), onPress },
  };
  show({ type: type, title: t(title), text: textOf(text), buttons, icon });
}

/** The same once it takes the place of no question. After a pause, and in steps, the page does it. */
export const showAlert = (notice: AlertOptions): void => Dialog.current?.enqueue(() => showAlertNow(notice));

/** Why the server has refused something, in its own words where it has any. */
export const refusalAlert = ({ ErrorMessages }: ApiError): AlertOptions => ({
  text: ErrorMessages?.[0] ? { own: ErrorMessages[0] } : 'dialog_error_occurred',
});

/** That something may have been sent: who is asked to try again would send it twice. */
export const unknownOutcomeAlert: AlertOptions = { text: 'sent_unknown', icon: 'warning' };

interface ConfirmButton {
  text: TextKey;
  /** What the log says of its press. */
  eventName?: string;
  eventParams?: object;
  onPress?: () => unknown;
  /** The question stays until what the press has started has ended, and for another try where that ends with false. */
  isAwaited?: boolean;
}

export interface ConfirmOptions {
  type?: DialogType;
  title: TextKey;
  text: Words;
  icon?: DialogIconType;
  positive: ConfirmButton;
  negative: ConfirmButton;
}

/** A dialog with two ways out. */
export function showConfirm({ type: type, title, text, icon = 'warning', positive, negative }: ConfirmOptions): void {
  const buttonOf = ({ text: words, eventName, ...answer }: ConfirmButton) => ({
    ...answer,
    text: t(words),
    accessibilityLabel: eventName,
  });
  const buttons = { positiveButton: buttonOf(positive), negativeButton: buttonOf(negative) };
  show({ type: type, title: t(title), text: textOf(text), buttons, icon });
  Dialog.current?.markAsQuestion();
}
