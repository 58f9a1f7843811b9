import { type ReactNode, useSyncExternalStore } from 'react';
import { Provider } from 'react-redux';
import { focusedStore } from '#/data/core';
import type { ScoreRecord } from '../values/ScoreList';
import type { DialogButtons, DialogHost, DialogIconType, DialogType } from './DialogHost';
import { Dialog } from './dialogRef';
import { showAs } from './showAs';

interface DialogOptions {
  /** The window it lies in, with its buttons inside. Otherwise it appears as dialogs usually do. */
  type?: DialogType;
  title?: string | null;
  /** For screen readers, where the content draws its own title or has none. */
  spokenTitle?: string;
  text?: string | null;
  /** In place of a text. */
  content?: ReactNode;
  /** Draws all of itself. The title is then only for screen readers, and the buttons for the back button and Escape. */
  card?: ReactNode;
  icon?: DialogIconType;
  buttons?: DialogButtons;
  /** Something won, or to be bought. */
  reward?: {
    picture?: string | null;
    /** How many of it there are. */
    count?: number | null;
    valuesTitle?: string;
    values?: readonly ScoreRecord[] | null;
  };
}

/** What lies above a page shows and does what belongs to that page. */
const withFocusedStore = (drawn: ReactNode) => {
  const store = focusedStore();
  return drawn && store ? <Provider store={store}>{drawn}</Provider> : drawn;
};

/** Shows a dialog. Where it only says or asks something, `tell` and `ask` do it with less. */
export function show({ type: type, title, spokenTitle, text, icon, buttons, reward, ...drawn }: DialogOptions): void {
  const content = withFocusedStore(drawn.content);
  const card = withFocusedStore(drawn.card);
  const raise = (host: DialogHost) => {
    if (reward) {
      host.createReward(reward.picture, title, text, reward.count, buttons, reward.valuesTitle, reward.values);
    } else if (card) host.createFullContent(card, buttons, title ?? undefined);
    else if (content) host.createContent(title, content, buttons, !!icon, icon);
    else host.create(title, text, buttons, !!icon, icon);
    if (spokenTitle) host.setSpokenTitle(spokenTitle);
  };
  if (type) showAs(type, 'InContent', raise);
  else if (Dialog.current) raise(Dialog.current);
}

/** For a press. After a pause, and in steps, the page does it. */
export const closeDialog = (): void => Dialog.current?.close();

/** True from the moment a dialog is asked for. */
export const isDialogOpen = (): boolean => !!Dialog.current?.isVisible();

const watchDialog = (listener: () => void) => Dialog.current?.watch(listener) ?? (() => undefined);

/** The same for what gives way to dialogs, and comes when they have closed. */
export const useDialogOpen = (): boolean => useSyncExternalStore(watchDialog, isDialogOpen);
