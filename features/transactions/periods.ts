import { myCommonAction, myCommonReducer } from '#/data/common';
import { type ActionRecord, compare, on, onSuccess, slice } from '#/data/core';
import type { Id, Period } from '#/data/records';

const { loadPeriodDefinitionByParam, loadLastMonthPeriods } = myCommonAction;

const newestFirst = (_before: Period[] | null, { payload }: ActionRecord<Period[]>) =>
  payload ? [...payload].sort((one, other) => compare(other.BeginTime, one.BeginTime)) : null;

/** Periods to choose from. Until one is chosen, the newest counts. */
export const periodSlices = {
  periods: slice<Period[] | null>(null, on(newestFirst, loadLastMonthPeriods)),
  activePeriodId: myCommonReducer.activePeriodCode,
};
interface Periods {
  periods: Period[] | null;
  activePeriodId: Id | null;
}
export const activePeriod = (info: Periods): Period | undefined =>
  info.periods?.find(({ BeginTime }) => BeginTime === info.activePeriodId) ?? info.periods?.[0];

/** The last periods of the first kind that the firm reports by. */
export const loadPeriodsOf = (PeriodCount: number) =>
  onSuccess(loadPeriodDefinitionByParam, (definitions) => {
    const PeriodDefinitionId = definitions?.[0]?.PeriodDefinitionId;
    return PeriodDefinitionId == null
      ? null
      : loadLastMonthPeriods.trigger({ PeriodDefinitionId, PeriodCount });
  });
