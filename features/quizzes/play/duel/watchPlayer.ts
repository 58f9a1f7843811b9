/*
 * Ends a running duel for a player who stays away longer than `maxAbsenceMs`. Every record makes
 * `watchPlayer` evaluate `canBeLost` again, and only a changed outcome starts or stops the watch
 * in `absence$`. The game from `currentGame` lives outside the store, so a change there counts
 * only from the next record on.
 */
import { distinctUntilChanged, EMPTY, map, Observable, switchMap } from 'rxjs';
import { type ActionRecord, type Epic, isSameId } from '#/data/core';
import { watchAbsence } from '#/platform/absence';
import { pushNotifications } from '#/platform/pushNotifications';
import { t } from '#/ui-kit/texts';
import { endGame } from '../playActions';
import type { PlayInfo, PlayState } from '../playSlices';
import { activeQuestion } from '../runRules';
import { currentGame } from './game';

const maxAbsenceMs = 5000;

/** True from the first question until the player has answered the last one. */
function canBeLost(info: PlayInfo): boolean {
  const { kind, state } = currentGame();
  const question = activeQuestion(info);
  // Without an active question this is undefined, not true, so the `!!question` below is still
  // needed.
  const hasAnsweredAll = question?.IsLastQuestion && isSameId(info.sentAnswer?.QuestionId, question.QuestionId);
  return kind === 'duel' && ['playing', 'behind'].includes(state) && !!question && !hasAnsweredAll;
}

const clearNotifications = () => {
  pushNotifications.removeDelivered();
  pushNotifications.cancelLocal();
};

/** The player loses the duel by leaving the app for too long. */
export const watchPlayer: Epic<PlayState> = (record$, state$) =>
  record$.pipe(
    map(() => canBeLost(state$.value.currentInfo)),
    distinctUntilChanged(),
    switchMap((canBe) => (canBe ? absence$ : EMPTY)),
  );

/**
 * Each subscription starts its own watch. What `watchAbsence` returns becomes the teardown, which
 * `switchMap` runs once the duel can't be lost any more.
 */
const absence$ = new Observable<ActionRecord>((records) =>
  watchAbsence({
    maxMs: maxAbsenceMs,
    onLeave: () =>
      pushNotifications.showLocal({ title: t('quiz_duel_continues'), body: t('quiz_duel_continues_desc') }),
    onReturn: clearNotifications,
    onTooLong() {
      clearNotifications();
      records.next(endGame.trigger('absence'));
    },
  }),
);
