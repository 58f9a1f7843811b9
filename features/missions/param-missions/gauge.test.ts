/*
 * Checks the pure helpers behind the gauge: the label at the end of its scale, the percentage it
 * fills to, and its colors.
 */
import { expect, it } from 'vitest';
import type { MissionNode } from '#/data/records';
import { themeConst } from '#/ui-kit/theme/themeConst';
import { gaugeColor, gaugeProgress, thresholdText } from './gauge';

/**
 * The smallest level with a threshold. Only the first task counts for the label, so one is enough.
 */
const aLevel = (CalcType: string, ThresholdValue: number): MissionNode => ({
  MissionNodeId: 1,
  Tasks: [{ MissionTaskId: 1, CalcType, ThresholdValue }],
});

// `CNT` keeps 1500 without a separator even in English, and a level without tasks gets a dash.
it.each([
  [false, aLevel('SUM', 1500), '1.500'],
  [false, aLevel('SUM', 1500.5), '1.500,5'],
  [true, aLevel('SUM', 1500.5), '1,500.5'],
  [true, aLevel('CNT', 1500), '1500'],
  [false, { MissionNodeId: 1 }, '-'],
])('with English numbers: %s, ends the scale of %o with %s', (isEnglish, level, text) => {
  expect(thresholdText(level, isEnglish)).toBe(text);
});

it('measures a ratio by its rating, and other levels by their percentage', () => {
  // The two numbers differ, so reading the wrong field would fail.
  const Stat = { NodeRating: 85, Percentage: 40 };
  expect(gaugeProgress({ MissionNodeId: 1, NodeUType: 'RAT', Stat })).toBe(85);
  expect(gaugeProgress({ MissionNodeId: 1, NodeUType: 'LTD', Stat })).toBe(40);
  expect(gaugeProgress(undefined)).toBe(0);
});

// Without a middle color, the gradient stays at the first color until the fill is far enough for
// the last one.
it.each([
  [20, null, ['a', 'a']],
  [80, null, ['a', 'a', 'c']],
  [50, 'b', ['a', 'b']],
  [80, 'b', ['a', 'b', 'c']],
])('at %i percent and with the middle color %s, colors a gauge with %j', (fill, ParamProgressMiddle, colors) => {
  const theme = { ...themeConst.Colors, ParamProgressStart: 'a', ParamProgressMiddle, ParamProgressEnd: 'c' };
  const stops = gaugeColor(fill, theme, {});
  expect(typeof stops === 'string' ? stops : stops.map(({ color }) => color)).toEqual(colors);
});
