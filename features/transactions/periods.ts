import { myCommonAction, myCommonReducer } from '#/data/common';
import { type ActionRecord, compare, on, onSuccess, reducer } from '#/data/core';
import type { Id, Period } from '#/data/records';

const { loadPeriodDefinitionByParam, loadLastMonthPeriods, setActivePeriodId } = myCommonAction;

const newestFirst = (_before: Period[] | null, { payload }: ActionRecord<Period[]>) =>
  payload ? [...payload].sort((one, other) => compare(other.BeginTime, one.BeginTime)) : null;

/** Keeps the chosen period when a new one begins. */
const keepOrUseNewest = (before: Id | null, record: ActionRecord<Period[]>) =>
  before ?? newestFirst(null, record)?.[0]?.BeginTime ?? null;

/** The periods to choose from. The newest is active until the user chooses another. */
export const periodSlices = {
  /** The tenant's kinds of periods. */
  periodDefinitions: myCommonReducer.periods,
  periods: reducer<Period[] | null>(null, on(newestFirst, loadLastMonthPeriods)),
  activePeriodId: reducer<Id | null>(null, setActivePeriodId, on(keepOrUseNewest, loadLastMonthPeriods)),
};
export interface Periods {
  periods: Period[] | null;
  activePeriodId: Id | null;
}
export const activePeriod = (info: Periods): Period | undefined =>
  info.periods?.find(({ BeginTime }) => BeginTime === info.activePeriodId) ?? info.periods?.[0];

/** Loads the last periods of the tenant's first kind. */
export const loadPeriodsOf = (PeriodCount: number) =>
  onSuccess(loadPeriodDefinitionByParam, (definitions) => {
    const PeriodDefinitionId = definitions?.[0]?.PeriodDefinitionId;
    return PeriodDefinitionId == null ? null : loadLastMonthPeriods.trigger({ PeriodDefinitionId, PeriodCount });
  });
