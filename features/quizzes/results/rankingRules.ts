import { compare } from '#/data/core';
import type { Form, LeaderboardEntry, ValueInfo } from '#/data/records';
import { quizValues } from '#/features/rankings/chosenValues';

/** The places of a quiz are final for whoever has finished it. */
export const isPreview = ({ FormUType, Stat }: Partial<Form>) =>
  FormUType === 'QUIZ' && !!Stat && Stat.Status !== 'FIN' && Stat.Status !== 'FLR';

/** Time, answers and score of a row. A score of nothing only says something where questions are worth points. */
export function rankingValues(infos: readonly ValueInfo[] | null | undefined, paysQuestions: boolean): ValueInfo[] {
  return quizValues(infos).filter(
    ({ ValueInfoType, Value }) =>
      ValueInfoType !== 'SCR' && (ValueInfoType !== 'Score' || paysQuestions || Number(Value) > 0),
  );
}

type Rows = readonly LeaderboardEntry[] | null | undefined;

const shownRows = 5;

/** The best, whatever order the server has sent. */
export function bestRows(rows: Rows): LeaderboardEntry[] {
  const place = ({ Rank }: LeaderboardEntry) => (Rank && Rank > 0 ? Rank : null);
  return [...(rows ?? [])].sort((a, b) => compare(place(a), place(b))).slice(0, shownRows);
}

/** The row of whom the form counts for: a person, or their team. */
export function ownRow(form: Form | null, rows: Rows): LeaderboardEntry | undefined {
  const partyUId = form?.Stat?.PartyUId;
  return partyUId ? rows?.find(({ Party }) => Party?.PartyUId === partyUId) : undefined;
}

const smallestForCard = 4;

/** Whoever stands on the podium is in sight already; everybody else has a card of their own below it. */
export const hasOwnCard = (row: LeaderboardEntry | undefined): row is LeaderboardEntry =>
  (row?.Rank ?? -1) >= smallestForCard;

export function scoreOf(row: LeaderboardEntry | undefined): number {
  return Number(row?.ValueInfos?.find(({ ValueInfoType }) => ValueInfoType === 'Score')?.Value ?? 0);
}

/** What questions were worth. Coins are paid for other things. */
export function badgeValues({ ValueInfos: infos }: LeaderboardEntry): ValueInfo[] {
  return quizValues(
    infos?.filter(({ ValueInfoType, Icon, Value }) => ValueInfoType === 'Score' && Icon !== 'coins' && Number(Value)),
  );
}

/** "Ayşe Yılmaz" is "Ayşe Y."; of three names the last one is cut and the middle one left out. */
export function shortName(name: string): string {
  const words = name.trim().split(/\s+/);
  const last = words.length === 2 || words.length === 3 ? words.at(-1) : undefined;
  return last ? `${words[0]} ${last.charAt(0)}.` : name.trim();
}
