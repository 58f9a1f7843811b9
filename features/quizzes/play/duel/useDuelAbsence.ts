/*
 * Ends a duel for a player who stays away from the app too long. While the duel is on, leaving
 * shows a local notification and returning clears it. Past the limit, the duel is given up in the
 * store and a dialog leads to the result.
 */
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { isSameId, usePageStore } from '#/data/core';
import { IDuelErrorCode, myFormAction } from '#/data/form';
import { watchAbsence } from '#/platform/absence';
import { pushNotifications } from '#/platform/pushNotifications';
import { whenActive } from '#/platform/whenActive';
import { tell } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';
import type { PlayInfo, PlayState } from '../playSlices';
import { activeQuestion } from '../runRules';
import { leaveFor } from '../steps/leave';

const longestAbsenceMs = 5000;

/**
 * False without an active question, and also when the sent answer belongs to an earlier question
 * than the last one.
 */
const hasAnsweredAll = (info: PlayInfo) => {
  const question = activeQuestion(info);
  return !!question?.IsLastQuestion && isSameId(info.sentAnswer?.QuestionId, question.QuestionId);
};

/** Whoever leaves the application for too long has lost the duel, unless only the rival still has to answer. */
export function useDuelAbsence() {
  const store = usePageStore<PlayState>();
  // Sending the last answer turns this false, so the effect's cleanup ends the watch.
  const isDuelOn = useSelector(({ currentInfo }: PlayState) => currentInfo.isDuelOn && !hasAnsweredAll(currentInfo));
  useEffect(() => {
    if (!isDuelOn) return;
    const forget = () => {
      pushNotifications.removeDelivered();
      pushNotifications.cancelLocal();
    };
    const lose = () => {
      forget();
      // Read once here, so the dialog's button later opens the result of this same duel.
      const { formDetail: form } = store.getState().currentInfo;
      store.dispatch(myFormAction.setLeaveDuel.trigger(form?.FormId ?? null, { name: 'currentInfo' }));
      whenActive(() =>
        tell({
          title: 'quiz_duel_finish_failure_message',
          text: 'quiz_duel_failure_match_leave',
          icon: 'info',
          button: 'dialog_okay_upper',
          buttonKind: 'positiveButton',
          onPress: () =>
            leaveFor('DuelResult', { Form: form ?? {}, Status: IDuelErrorCode.DUEL_CANCEL, mayGoOn: true }),
        }),
      );
    };
    // The returned function is the effect's cleanup.
    return watchAbsence({
      longestMs: longestAbsenceMs,
      onLeave: () =>
        pushNotifications.showLocal({ title: t('quiz_duel_continues'), body: t('quiz_duel_continues_desc') }),
      onReturn: forget,
      onTooLong: lose,
    });
  }, [isDuelOn, store]);
}
