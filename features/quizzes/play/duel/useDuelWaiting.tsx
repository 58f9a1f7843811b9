/*
 * Opens a waiting dialog with a cancel button if a duel or live quiz has no question after a short
 * pause. Other kinds start no timer.
 */
import { useEffect } from 'react';
import { usePageStore } from '#/data/core';
import { IFormUType } from '#/data/form';
import { isDialogOpen, show } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';
import { useTimer } from '#/ui-kit/useTimer';
import type { PlayState } from '../playSlices';
import { leaveQuiz } from '../steps/leave';
import { waitingIcon } from './waitingIcon';

const pauseMs = 500;

/** Says that a duel or a live quiz is about to begin, unless its first question is there by then. */
export function useDuelWaiting(kind: string | undefined) {
  const store = usePageStore<PlayState>();
  const timer = useTimer();
  const isDuel = kind === IFormUType.Duello;
  const isWaiting = isDuel || kind === IFormUType.RealTime;
  useEffect(() => {
    if (!isWaiting) return;
    timer.start(() => {
      // Checked when the pause ends, not when it starts, so a question or dialog that came in
      // between keeps this one from opening.
      if (store.getState().currentInfo.questions?.length || isDialogOpen()) return;
      show({
        ...(isDuel
          ? { in: 'Popup', spokenTitle: t('dialog_info'), text: t('quiz_duel_pool_starting'), icon: waitingIcon() }
          : { in: 'BottomSheet', title: t('dialog_info'), text: t('quiz_waiting_question'), icon: 'info' }),
        buttons: { negativeButton: { text: t('dialog_cancel'), onPress: leaveQuiz } },
      });
    }, pauseMs);
    // Stops a pending pause when the screen unmounts or the kind changes, so no dialog opens over
    // another screen.
    return timer.stop;
  }, [isWaiting, isDuel, store, timer]);
}
