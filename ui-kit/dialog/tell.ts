import { happensBehind } from '#/data/core';
import { t, type TextKey } from '../texts';
import type { DialogIconType } from './DialogHost';
import { Dialog } from './dialogRef';

/** A key, or words that somebody else has written, such as the server's own. */
type Words = TextKey | { own: string };

const textOf = (words: Words) => (typeof words === 'string' ? t(words) : words.own);

export interface Notice {
  title?: TextKey;
  text: Words;
  icon?: DialogIconType;
  button?: TextKey;
  /** Which of the two looks that dialogs have for their buttons. */
  buttonKind?: 'positiveButton' | 'negativeButton';
  onPress?: () => unknown;
}

/** A dialog that only says something; its one button closes it. */
export function tell({
  title = 'dialog_error',
  text,
  icon = 'error',
  button = 'dialog_close_upper',
  buttonKind = 'negativeButton',
  onPress,
}: Notice): void {
  const buttons = { [buttonKind]: { text: t(button), onPress } };
  Dialog.current?.notify(() => Dialog.current?.create(t(title), textOf(text), buttons, true, icon), happensBehind());
}

/** Says that something may have been sent: who is asked to try again would send it twice. */
export const tellUnknown = (notice?: Partial<Notice>): void =>
  tell({ text: 'sent_unknown', icon: 'warning', ...notice });

interface Answer {
  text: TextKey;
  onPress?: () => unknown;
}

export interface Question {
  title: TextKey;
  text: Words;
  icon?: DialogIconType;
  positive: Answer;
  negative: Answer;
}

/** A dialog with two ways out. */
export function ask({ title, text, icon = 'warning', positive, negative }: Question): void {
  const buttonOf = (answer: Answer) => ({ text: t(answer.text), onPress: answer.onPress });
  const buttons = { positiveButton: buttonOf(positive), negativeButton: buttonOf(negative) };
  Dialog.current?.create(t(title), textOf(text), buttons, true, icon);
  Dialog.current?.awaitAnswer();
}
