import { matchesSearch } from '#/data/core';
import type { Commessage } from '#/data/records';
import { plainTextOf } from '#/ui-kit/html/plainTextOf';

type Questions = readonly Commessage[] | null | undefined;

/** Returns the tabs in the order in which the questions first name them. */
export const tagsOf = (questions: Questions): string[] => [
  ...new Set((questions ?? []).map(({ HashTag }) => HashTag ?? '')),
];

// Shorter texts would match nearly every answer.
const minQueryLength = 3;

/** Returns the questions of a tab whose title or answer contains the search text. */
export function questionsOf(questions: Questions, tag: string, query: string): Commessage[] {
  const matches = ({ Name, Description }: Commessage) =>
    matchesSearch(Name, query) || matchesSearch(plainTextOf(Description), query);
  return (questions ?? []).filter(
    (question) => (question.HashTag ?? '') === tag && (query.length < minQueryLength || matches(question)),
  );
}
