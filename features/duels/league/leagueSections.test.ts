import { expect, test } from 'vitest';
import type { FormLeague } from '#/data/records';
import { leagueRows, valuesOf } from './leagueSections';

const played: FormLeague = { Form: { FormId: 1, Status: 'CMP' } };
const waiting: FormLeague = { Form: null };

test('Pairs of all leagues stand below the heading that is open', () => {
  const leagues = [{ FormLeagues: [waiting, played] }, { FormLeagues: [played] }];
  expect(leagueRows(leagues, 'CMP')).toEqual([
    { section: 'CMP' },
    { section: 'CMP', pair: played },
    { section: 'CMP', pair: played },
    { section: 'WTG' },
  ]);
  expect(leagueRows([{ FormLeagues: [waiting] }], 'CMP')).toEqual([{ section: 'WTG' }]);
  expect(leagueRows(null, 'CMP')).toEqual([]);
});

test('A pair that has not met yet stands at nothing', () => {
  expect(valuesOf(waiting, undefined, false).map(({ EarnedValue }) => EarnedValue)).toEqual([0, 0]);
  expect(valuesOf(played, { ValueInfos: [] }, false)).toEqual([]);
});
