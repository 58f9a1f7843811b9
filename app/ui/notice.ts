import { Dialog, type DialogIconType } from '../../ui-kit/dialog';
import { t, type TextKey } from '../../ui-kit/texts';

export interface Notice {
  title?: TextKey;
  /** A key, or the server's own words. */
  text: TextKey | { own: string };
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
  const message = typeof text === 'string' ? t(text) : text.own;
  Dialog?.create(t(title), message, { [buttonKind]: { text: t(button), onPress } }, true, icon);
}
