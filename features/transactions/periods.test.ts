import { expect, it } from 'vitest';
import { myCommonAction } from '#/data/common';
import { createScreenStore } from '#/data/core';
import { activePeriod, periodSlices } from './periods';

const month = (number: number) => ({
  BeginTime: `2027-0${number}-01T00:00:00`,
  EndTime: `2027-0${number + 1}-01T00:00:00`,
});

it('a page stays with its period also when that is no longer among the last ones', () => {
  const store = createScreenStore({ currentInfo: periodSlices });
  const hear = (...months: number[]) =>
    store.dispatch(myCommonAction.loadLastMonthPeriods.success(months.map(month), { name: 'currentInfo' }));
  hear(2, 3);
  hear(4, 5);
  const { currentInfo } = store.getState();
  expect(activePeriod(currentInfo)).toEqual(month(3));
  expect(currentInfo.periods?.map(({ BeginTime }) => BeginTime[6])).toEqual(['5', '4', '3', '2']);
});
