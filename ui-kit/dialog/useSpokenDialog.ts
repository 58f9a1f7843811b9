import { use, useEffect, useId, useRef } from 'react';
import { Platform, type ViewInstance } from 'react-native';
import { hasFocus, moveFocusTo } from '#/platform/focus';
import { ReaderFocusContext } from '../base/ReaderFocusContext';
import type { DialogState } from './DialogHost';

/**
 * Makes screen readers read a dialog when it opens or its contents change. Returns the props of its card, the ref of the
 * view around its title and message, and the ids of the parts to read.
 */
export function useSpokenDialog({ title, message, content }: DialogState, unspokenTitle: string | undefined) {
  const card = useRef<ViewInstance>(null);
  const texts = useRef<ViewInstance>(null);
  const setReaderFocus = use(ReaderFocusContext);

  // Browsers leave the focus behind the dialog, and don't announce a dialog that replaces another. So focus the card,
  // but not before the modal has stored the old focus, and not if the user has already reached a button.
  const isDrawn = useRef(false);
  useEffect(() => {
    const isReplaced = isDrawn.current;
    isDrawn.current = true;
    queueMicrotask(() => {
      if (isReplaced || !hasFocus(card.current)) moveFocusTo(card.current);
      // On phones, a screen reader's focus moves into a layer that opens. TalkBack would choose a button there, and read
      // that out instead of the text.
      if (texts.current) setReaderFocus?.(texts.current);
    });
  }, [title, message, content, setReaderFocus]);

  const id = useId();
  const ids = { message: `${id}message`, price: `${id}price`, content: `${id}content` };
  // When a view gets the focus, Firefox only reads its name and description. Chromium would also read what is inside, if
  // the view had no role.
  const spoken = Platform.OS === 'web' && {
    role: 'group' as const,
    'aria-label': unspokenTitle,
    'aria-describedby': Object.values(ids).join(' '),
  };
  return { cardProps: { ref: card, tabIndex: -1 as const, ...spoken }, texts, ids };
}
