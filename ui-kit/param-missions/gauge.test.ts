import { afterEach, expect, it } from 'vitest';
import type { MissionNode } from '../../data/records';
import { changeLanguage } from '../texts';
import { themeConst } from '../theme/themeConst';
import { gaugeColor, gaugeProgress, thresholdText } from './gauge';
import { shortPeriodText, timeLeftText } from './missionTime';

const aLevel = (CalcType: string, ThresholdValue: number): MissionNode => ({
  MissionNodeId: 1,
  Tasks: [{ MissionTaskId: 1, CalcType, ThresholdValue }],
});

it.each([
  ['Demo', aLevel('SUM', 1500), '1.500'],
  ['Demo', aLevel('SUM', 1500.5), '1.500,5'],
  ['SolvarPre', aLevel('SUM', 1500.5), '1,500.5'],
  ['Solvar', aLevel('CNT', 1500), '1500'],
  ['Demo', { MissionNodeId: 1 }, '-'],
])('%s ends the scale of %o with %s', (theme, level, text) => {
  expect(thresholdText(level, theme)).toBe(text);
});

it('a ratio is measured by its rating, anything else by its percentage', () => {
  const Stat = { NodeRating: 85, Percentage: 40 };
  expect(gaugeProgress({ MissionNodeId: 1, NodeUType: 'RAT', Stat })).toBe(85);
  expect(gaugeProgress({ MissionNodeId: 1, NodeUType: 'LTD', Stat })).toBe(40);
  expect(gaugeProgress(undefined)).toBe(0);
});

it.each([
  [20, null, ['a', 'a']],
  [80, null, ['a', 'a', 'c']],
  [50, 'b', ['a', 'b']],
  [80, 'b', ['a', 'b', 'c']],
])('a gauge at %i per cent with the middle colour %s runs through %j', (fill, ParamProgressMiddle, colors) => {
  const theme = { ...themeConst.Colors, ParamProgressStart: 'a', ParamProgressMiddle, ParamProgressEnd: 'c' };
  const stops = gaugeColor(fill, theme, {});
  expect(typeof stops === 'string' ? stops : stops.map(({ color }) => color)).toEqual(colors);
});

afterEach(() => changeLanguage('tr'));

it('a period names its month once, or both', () => {
  changeLanguage('tr');
  expect(shortPeriodText({ BeginTime: '2026-03-03T00:00:00', EndTime: '2026-03-28T00:00:00' })).toBe('03-28 Mar');
  expect(shortPeriodText({ BeginTime: '2026-03-25T00:00:00', EndTime: '2026-04-05T00:00:00' })).toBe('25 Mar-05 Nis');
  expect(shortPeriodText({})).toBe('');
});

it.each([
  ['2026-03-12T17:00:00', '2 gün kaldı', '2 days left'],
  ['2026-03-10T17:30:00', '5 saat kaldı', '5 hours left'],
  ['2026-03-10T12:40:00', '40 dakika kaldı', '40 minutes left'],
  ['2026-03-01T12:00:00', '0 dakika kaldı', '0 minutes left'],
  [undefined, '', ''],
])('until %s there are %s', (EndTime, turkish, english) => {
  const now = new Date('2026-03-10T12:00:00');
  changeLanguage('tr');
  expect(timeLeftText({ EndTime }, now)).toBe(turkish);
  changeLanguage('en');
  expect(timeLeftText({ EndTime }, now)).toBe(english);
});
