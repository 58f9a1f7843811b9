import { myCommonAction } from '#/data/common';
import { onSet, onSuccess, type EpicApi } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import { activePeriod, loadPeriodsOf, type Periods } from './periods';

const { loadLastMonthPeriods, setActivePeriodId } = myCommonAction;

const load = (_found: unknown, { state }: EpicApi<{ currentInfo: Periods }>) => {
  const period = activePeriod(state.currentInfo);
  if (!period) return null;
  const { BeginTime, EndTime } = period;
  return myMechanicAction.loadCurrentUserScoreTransactions.trigger({ BeginTime, EndTime });
};

/** Returns epics that load the last periods, and all movements of the user's own points in the chosen one. */
export const movementEpics = (periodCount: number) => [
  loadPeriodsOf(periodCount),
  onSuccess(loadLastMonthPeriods, load),
  onSet(setActivePeriodId, load),
];
