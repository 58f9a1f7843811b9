import { useLayoutEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { isSameId } from '#/data/core';
import type { FormQuestion } from '#/data/records';
import { supportsNativeDriver } from '#/ui-kit/base';

export interface QuestionPage {
  question: FormQuestion | null;
  index: number;
}

/**
 * Slides the answered question out and the next one in. The old one first stays for `lookMs`, to show its result, and
 * for good if `active` is null.
 */
export function usePageTurn(active: QuestionPage | null, lookMs: number) {
  const [{ now, left }, setPages] = useState<{ now: QuestionPage; left: QuestionPage | null }>({
    now: active ?? { question: null, index: 0 },
    left: null,
  });
  const [turned] = useState(() => new Animated.Value(1));
  if (active && (now.question !== active.question || now.index !== active.index)) {
    const isSame = isSameId(now.question?.QuestionId, active.question?.QuestionId);
    setPages({ now: active, left: isSame || !now.question || !active.question ? left : now });
  }

  useLayoutEffect(() => {
    if (!left) return;
    turned.setValue(0);
    const easing = Easing.out(Easing.cubic);
    const run = Animated.timing(turned, {
      toValue: 1,
      delay: lookMs,
      duration: 260,
      easing,
      useNativeDriver: supportsNativeDriver,
    });
    run.start(({ finished }) => finished && setPages((pages) => ({ ...pages, left: null })));
    return () => run.stop();
    // eslint-disable-next-line react-hooks/exhaustive-deps -- `lookMs` only counts at the moment of turning
  }, [left, turned]);
  return { pages: left ? [left, now] : [now], turned };
}
