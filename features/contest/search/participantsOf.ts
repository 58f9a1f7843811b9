import { matchesSearch } from '#/data/core';
import type { Party, Post } from '#/data/records';

/** Returns each author once, in the order of their first outfits. `query` matches names and codes. */
export function participantsOf(posts: readonly Post[] | null | undefined, query: string): Party[] {
  const people = new Map<string, Party>();
  for (const { Party: party } of posts ?? []) {
    if (party && !people.has(party.PartyUId)) people.set(party.PartyUId, party);
  }
  return [...people.values()].filter(
    ({ Code, Name }) => !query || matchesSearch(Code, query) || matchesSearch(Name, query),
  );
}
