import type { FormLeague, League, LeaderboardEntry, ValueInfo } from '#/data/records';
import { duelValues } from '../duelValues';

export type Section = 'CMP' | 'WTG';

export const isPlayed = ({ Form }: FormLeague) => Form?.Status === 'CMP';

export type Row = { section: Section; pair?: undefined } | { section: Section; pair: FormLeague };

/** Returns a heading for each section that has pairs, and the pairs of the open section. */
export function leagueRows(leagues: readonly League[] | null, open: Section): Row[] {
  const pairs = (leagues ?? []).flatMap(({ FormLeagues }) => FormLeagues ?? []);
  return (['CMP', 'WTG'] as const).flatMap((section): Row[] => {
    const own = pairs.filter((pair) => isPlayed(pair) === (section === 'CMP'));
    if (!own.length) return [];
    return [{ section }, ...(section === open ? own.map((pair) => ({ section, pair })) : [])];
  });
}

const zeros: ValueInfo[] = [
  { Id: 1, ValueInfoType: 'Answer', Value: 0, EarnedValue: 0 },
  { Id: 3, ValueInfoType: 'Duration', Value: 0, EarnedValue: 0 },
];

/** A pair that hasn't played yet shows zeros. Only the right side shows points. */
export function valuesOf({ Form }: FormLeague, entry: LeaderboardEntry | undefined, isRight: boolean): ValueInfo[] {
  const own = entry?.ValueInfos ?? [];
  return duelValues(own.length || Form ? own : zeros, isRight);
}
