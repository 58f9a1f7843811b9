/*
 * Checks the texts, bar widths and neighbor rule of mission tasks against fixed examples. One
 * helper builds a bare counting task, and the cases add only the fields that their result depends
 * on.
 */
import { describe, expect, it } from 'vitest';
import type { MissionTask } from '#/data/records';
import { barPercentage, partitionValueText, showsNeighbors, taskProgressText } from './taskValues';

/**
 * `more` is spread last, so a case can replace even `CalcType`.
 */
const task = (more: Partial<MissionTask>): MissionTask => ({ MissionTaskId: 1, CalcType: 'CNT', ...more });

describe('taskProgressText returns', () => {
  // 12.5 is no integer, so even a counting task gets the decimal comma there.
  const cases: [string, Partial<MissionTask>][] = [
    ['0 / 1500', { ThresholdValue: 1500 }],
    ['0 / 1.500', { ThresholdValue: 1500, CalcType: 'SUM' }],
    ['12,5 / 60', { ThresholdValue: 60, Stat: { TotalValue: 12.5 } }],
    ['30', { ThresholdValue: 60, TaskUType: 'LTS', Stat: { TotalValue: 30 } }],
    ['30', { Stat: { TotalValue: 30 } }],
    ['66,67', { Stat: { TotalValue: 200 / 3 } }],
  ];
  it.each(cases)('%s', (text, more) => expect(taskProgressText(task(more))).toBe(text));
});

it('fills a bar at least a little after the first step, and at most completely', () => {
  // A missing percentage counts as 0 and stays empty, 3 is raised to 5, and 130 is cut to 100.
  expect([undefined, 0, 3, 40, 130].map(barPercentage)).toEqual([0, 0, 5, 40, 100]);
});

it('shows neighbors for limitless tasks, and for recurring ones with a target of 1', () => {
  const once = task({ ThresholdValue: 1 });
  const shown = [showsNeighbors(once, 'LTS'), showsNeighbors(once, 'LTD', 'REC'), showsNeighbors(once, 'LTD', 'LTD')];
  expect([...shown, showsNeighbors(task({ ThresholdValue: 2 }), 'LTD', 'REC')]).toEqual([true, true, false, false]);
});

describe('partitionValueText returns', () => {
  // 66.6667 is rounded to a whole number, while a short decimal such as 12.5 keeps its digits.
  const percent = { CalcType: 'PCT', Stat: { Percentage: 66.6667 } };
  const cases: [string, Partial<MissionTask>, boolean][] = [
    ['%67', percent, false],
    ['%12,5', { ...percent, Stat: { Percentage: 12.5 } }, false],
    ['1.234 / 2.000', { Stat: { TotalValue: 1234 }, ThresholdValue: 2000 }, false],
    ['0 / 250.00', { ThresholdValue: 250 }, true],
  ];
  it.each(cases)('%s', (text, more, hasTwoDecimals) => {
    expect(partitionValueText(task(more), hasTwoDecimals)).toBe(text);
  });
});
