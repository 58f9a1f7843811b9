import { type ReactNode, useSyncExternalStore } from 'react';
import { Provider } from 'react-redux';
import { focusedStore } from '#/data/core';
import type { ScoreRecord } from '../values/ScoreList';
import type { DialogButtons, DialogIconType, DialogType } from './DialogHost';
import { Dialog } from './dialogRef';

/** Screen readers say the title when the dialog opens. */
type Title =
  | { title: string | null | undefined; spokenTitle?: undefined }
  /** Only for screen readers, if the content renders the title itself or has none. */
  | { title?: undefined; spokenTitle: string | undefined };

type DialogOptions = Title & {
  /** 'Popup' by default. */
  type?: DialogType;
  text?: string | null;
  /** Replaces `text`. */
  content?: ReactNode;
  /** Replaces the whole dialog. The title is then for screen readers, the buttons for the back button and Escape. */
  card?: ReactNode;
  icon?: DialogIconType;
  buttons?: DialogButtons;
  /** For something that the user has won or can buy. */
  reward?: {
    picture?: string | null;
    /** A number in the picture's corner. */
    count?: number | null;
    valuesTitle?: string;
    values?: readonly ScoreRecord[] | null;
  };
};

/** Components in a dialog use the store of the screen below it. */
const withFocusedStore = (drawn: ReactNode) => {
  const store = focusedStore();
  return drawn && store ? <Provider store={store}>{drawn}</Provider> : drawn;
};

/** Shows a dialog. For a message or a question, `showAlert` and `showConfirm` are simpler. */
export function show({ type = 'Popup', title, spokenTitle, text, icon, buttons, reward, ...drawn }: DialogOptions) {
  const host = Dialog.current;
  if (!host) return;
  const content = withFocusedStore(drawn.content);
  const card = withFocusedStore(drawn.card);
  if (reward) {
    host.createReward(reward.picture, title, text, reward.count, buttons, reward.valuesTitle, reward.values);
  } else if (card) host.createFullContent(card, buttons, title ?? undefined);
  else if (content) host.createContent(title, content, buttons, !!icon, icon);
  else host.create(title, text, buttons, !!icon, icon);
  if (spokenTitle) host.setSpokenTitle(spokenTitle);
  host.setDialogType(type);
  host.setDialogButtonType('InContent');
}

/** Only for press handlers. After an `await`, use `screen.closeDialog()`: the user may be on another screen by then. */
export const closeDialog = (): void => Dialog.current?.close();

/** True as soon as a dialog is requested, even if it hasn't appeared yet. */
export const isDialogOpen = (): boolean => !!Dialog.current?.isVisible();

const watchDialog = (listener: () => void) => Dialog.current?.watch(listener) ?? (() => undefined);

/** Like `isDialogOpen`, but renders the component again when that changes. */
export const useDialogOpen = (): boolean => useSyncExternalStore(watchDialog, isDialogOpen);
