import { myCommonAction, type myCommonReducer } from '#/data/common';
import { onSet, onSuccess, type Run, type StateOf } from '#/data/core';
import { myMechanicAction, type myMechanicReducer } from '#/data/mechanic';
import type { Period } from '#/data/records';

interface Slices {
  currentInfo: {
    periods: typeof myCommonReducer.lastMonthPeriods;
    activePeriodId: typeof myCommonReducer.activePeriodCode;
    userScoreTransactions: typeof myMechanicReducer.userScoreTransactions;
  };
}
export type ScoreState = StateOf<Slices>;

const { loadPeriodDefinitionByParam, loadLastMonthPeriods, setActivePeriodId } = myCommonAction;
const { loadCurrentUserScoreTransactions } = myMechanicAction;

/** The kind of period that the firm looks at points by. */
export const openScores = loadPeriodDefinitionByParam.triggerWithName('currentInfo', 'ActivityDashboard');

export const newestFirst = (periods: readonly Period[] | null): Period[] =>
  [...(periods ?? [])].sort((a, b) => b.BeginTime.localeCompare(a.BeginTime));

/** The movements of the chosen period, page by page. */
export function loadScores({ currentInfo }: ScoreState, PageNumber = 1) {
  const { periods, activePeriodId } = currentInfo;
  const period = periods?.find(({ BeginTime }) => BeginTime === activePeriodId);
  if (!period) return null;
  const { BeginTime, EndTime } = period;
  return loadCurrentUserScoreTransactions.triggerWithName('currentInfo', { BeginTime, EndTime, PageNumber });
}

export const scoreSteps = [
  onSuccess(loadPeriodDefinitionByParam, (kinds) => {
    const PeriodDefinitionId = kinds?.[0]?.PeriodDefinitionId;
    return PeriodDefinitionId ? loadLastMonthPeriods.trigger({ PeriodDefinitionId, PeriodCount: 6 }) : null;
  }),
  onSuccess(loadLastMonthPeriods, (periods) => {
    const [newest] = newestFirst(periods);
    return newest && setActivePeriodId.trigger(newest.BeginTime);
  }),
  onSet(setActivePeriodId, (_id, { state }: Run<ScoreState>) => loadScores(state)),
];
