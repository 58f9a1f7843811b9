/*
 * Checks which rows the league list gets for an open section, and when placeholder values appear.
 */
import { expect, test } from 'vitest';
import type { FormLeague } from '#/data/records';
import { leagueRows, valuesOf } from './leagueSections';

const played: FormLeague = { Form: { FormId: 1, Status: 'CMP' } };
/**
 * Without a form there is no status, so the pair counts as waiting.
 */
const waiting: FormLeague = { Form: null };

test('lists the pairs of all leagues below the open heading', () => {
  const leagues = [{ FormLeagues: [waiting, played] }, { FormLeagues: [played] }];
  expect(leagueRows(leagues, 'CMP')).toEqual([
    { section: 'CMP' },
    { section: 'CMP', pair: played },
    { section: 'CMP', pair: played },
    { section: 'WTG' },
  ]);
  // The open section gets no heading either when it has no pairs.
  expect(leagueRows([{ FormLeagues: [waiting] }], 'CMP')).toEqual([{ section: 'WTG' }]);
  expect(leagueRows(null, 'CMP')).toEqual([]);
});

test('returns zeros for a pair that has not played yet', () => {
  // Zeros need both an empty entry and a missing form; a played pair without values stays empty.
  expect(valuesOf(waiting, undefined, false).map(({ EarnedValue }) => EarnedValue)).toEqual([0, 0]);
  expect(valuesOf(played, { ValueInfos: [] }, false)).toEqual([]);
});
