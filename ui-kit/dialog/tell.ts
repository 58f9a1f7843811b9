import type { ApiError } from '#/data/records';
import { t, type TextKey } from '../texts';
import type { DialogIconType, DialogType } from './DialogHost';
import { Dialog } from './dialogRef';
import { show } from './show';

/** A key, or words that somebody else has written, such as the server's own. */
type Words = TextKey | { own: string };

const textOf = (words: Words) => (typeof words === 'string' ? t(words) : words.own);

export interface Notice {
  /** The window it lies in, with its button inside. Otherwise it appears as dialogs usually do. */
  in?: DialogType;
  title?: TextKey;
  text: Words;
  icon?: DialogIconType;
  button?: TextKey;
  /** Which of the two looks that dialogs have for their buttons. */
  buttonKind?: 'positiveButton' | 'negativeButton';
  onPress?: () => unknown;
  /** A second button, beside the one that closes it. */
  wayOn?: { text: Words; onPress: () => unknown };
}

/** Shows a dialog that only says something. */
export function raise({
  in: type,
  title = 'dialog_error',
  text,
  icon = 'error',
  button = 'dialog_close_upper',
  buttonKind = 'negativeButton',
  onPress,
  wayOn,
}: Notice): void {
  const buttons = {
    positiveButton: wayOn && { text: textOf(wayOn.text), onPress: wayOn.onPress },
    [buttonKind]: { text: t(button), onPress },
  };
  show({ in: type, title: t(title), text: textOf(text), buttons, icon });
}

/** The same once it takes the place of no question. After a pause, and in steps, the page does it. */
export const tell = (notice: Notice): void => Dialog.current?.notify(() => raise(notice));

/** Why the server has refused something, in its own words where it has any. */
export const refusalNotice = ({ ErrorMessages }: ApiError): Notice => ({
  text: ErrorMessages?.[0] ? { own: ErrorMessages[0] } : 'dialog_error_occurred',
});

/** That something may have been sent: who is asked to try again would send it twice. */
export const unknownNotice: Notice = { text: 'sent_unknown', icon: 'warning' };

interface Answer {
  text: TextKey;
  /** What the log says of its press. */
  eventName?: string;
  eventParams?: object;
  onPress?: () => unknown;
  /** The question stays until what the press has started has ended, and for another try where that ends with false. */
  isAwaited?: boolean;
}

export interface Question {
  in?: DialogType;
  title: TextKey;
  text: Words;
  icon?: DialogIconType;
  positive: Answer;
  negative: Answer;
}

/** A dialog with two ways out. */
export function ask({ in: type, title, text, icon = 'warning', positive, negative }: Question): void {
  const buttonOf = ({ text: words, eventName, ...answer }: Answer) => ({
    ...answer,
    text: t(words),
    accessibilityLabel: eventName,
  });
  const buttons = { positiveButton: buttonOf(positive), negativeButton: buttonOf(negative) };
  show({ in: type, title: t(title), text: textOf(text), buttons, icon });
  Dialog.current?.awaitAnswer();
}
