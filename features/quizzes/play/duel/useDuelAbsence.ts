import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { usePageStore } from '#/data/core';
import { IDuelErrorCode, myFormAction } from '#/data/form';
import { watchAbsence } from '#/platform/absence';
import { pushNotifications } from '#/platform/pushNotifications';
import { whenActive } from '#/platform/whenActive';
import { tell } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';
import type { PlayState } from '../playSlices';
import { leaveFor } from '../steps/leave';

const longestAbsenceMs = 5000;

/** Whoever leaves the application during a duel for too long has lost it. */
export function useDuelAbsence() {
  const store = usePageStore<PlayState>();
  const isDuelOn = useSelector((state: PlayState) => state.currentInfo.isDuelOn);
  useEffect(() => {
    if (!isDuelOn) return;
    const forget = () => {
      pushNotifications.removeDelivered();
      pushNotifications.cancelLocal();
    };
    const lose = () => {
      forget();
      const { formDetail: form } = store.getState().currentInfo;
      store.dispatch(myFormAction.setLeaveDuel.trigger(form?.FormId ?? null, { name: 'currentInfo' }));
      whenActive(() =>
        tell({
          title: 'quiz_duel_finish_failure_message',
          text: 'quiz_duel_failure_match_leave',
          icon: 'info',
          button: 'dialog_okay_upper',
          buttonKind: 'positiveButton',
          onPress: () => leaveFor('DuelResult', { Form: form ?? {}, Status: IDuelErrorCode.DUEL_CANCEL }),
        }),
      );
    };
    return watchAbsence({
      longestMs: longestAbsenceMs,
      onLeave: () =>
        pushNotifications.showLocal({ title: t('quiz_duel_continues'), body: t('quiz_duel_continues_desc') }),
      onReturn: forget,
      onTooLong: lose,
    });
  }, [isDuelOn, store]);
}
