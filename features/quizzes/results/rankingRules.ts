import { compare } from '#/data/core';
import type { Form, LeaderboardEntry, ValueInfo } from '#/data/records';
import { quizValues } from '#/features/rankings/chosenValues';

/** True if the user has started the quiz but not finished it: their rank may still change. */
export const isPreview = ({ FormUType, Stat }: Partial<Form>) =>
  FormUType === 'QUIZ' && !!Stat && Stat.Status !== 'FIN' && Stat.Status !== 'FLR';

/** Returns time, answers and score of a row. A score of 0 only appears if questions are worth points. */
export function rankingValues(infos: readonly ValueInfo[] | null | undefined, paysQuestions: boolean): ValueInfo[] {
  return quizValues(infos).filter(
    ({ ValueInfoType, Value }) =>
      ValueInfoType !== 'SCR' && (ValueInfoType !== 'Score' || paysQuestions || Number(Value) > 0),
  );
}

type Rows = readonly LeaderboardEntry[] | null | undefined;

const maxRows = 5;

/** Returns the best rows, whatever order the server has sent. */
export function bestRows(rows: Rows): LeaderboardEntry[] {
  const place = ({ Rank }: LeaderboardEntry) => (Rank && Rank > 0 ? Rank : null);
  return [...(rows ?? [])].sort((a, b) => compare(place(a), place(b))).slice(0, maxRows);
}

/** Returns the row of the user, or of their team if teams compete. */
export function ownRow(form: Form | null, rows: Rows): LeaderboardEntry | undefined {
  const partyUId = form?.Stat?.PartyUId;
  return partyUId ? rows?.find(({ Party }) => Party?.PartyUId === partyUId) : undefined;
}

const firstRankWithCard = 4;

/** True below the podium, where the user's row would otherwise be out of sight. */
export const hasOwnCard = (row: LeaderboardEntry | undefined): row is LeaderboardEntry =>
  (row?.Rank ?? -1) >= firstRankWithCard;

export function scoreOf(row: LeaderboardEntry | undefined): number {
  return Number(row?.ValueInfos?.find(({ ValueInfoType }) => ValueInfoType === 'Score')?.Value ?? 0);
}

/** Returns the points for answers. Coins are paid for other things. */
export function badgeValues({ ValueInfos: infos }: LeaderboardEntry): ValueInfo[] {
  return quizValues(
    infos?.filter(({ ValueInfoType, Icon, Value }) => ValueInfoType === 'Score' && Icon !== 'coins' && Number(Value)),
  );
}

/** Returns "Ayşe Y." for "Ayşe Yılmaz". Of three names, the middle one is left out. */
export function shortName(name: string): string {
  const words = name.trim().split(/\s+/);
  const last = words.length === 2 || words.length === 3 ? words.at(-1) : undefined;
  return last ? `${words[0]} ${last.charAt(0)}.` : name.trim();
}
