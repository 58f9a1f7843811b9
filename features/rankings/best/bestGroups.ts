import type { MostValuablePartyEntry, MostValuablePartyGroup } from '#/data/records';
import { firstDayOf } from '#/ui-kit/texts/dateText';

/** Returns the name of the month before the table's `BeginTime`: tables are created when their month is over. */
export function monthOf(groups: readonly MostValuablePartyGroup[]): string {
  const made = groups[0]?.MostValuableParties?.[0]?.BeginTime;
  return firstDayOf(made)?.subtract(1, 'month').format('MMMM') ?? '';
}

/** Returns the groups in pages of three. */
export function pagesOf(groups: readonly MostValuablePartyGroup[]): MostValuablePartyGroup[][] {
  const pages: MostValuablePartyGroup[][] = [];
  for (let start = 0; start < groups.length; start += 3) pages.push(groups.slice(start, start + 3));
  return pages;
}

/** Returns the first three in the order of a podium, with the winner in the middle. */
export function placesOf({ MostValuableParties }: MostValuablePartyGroup): MostValuablePartyEntry[] {
  const [first, second, third] = MostValuableParties ?? [];
  return (third ? [second, first, third] : [first, second]).filter((entry) => entry !== undefined);
}

export const winnerOf = ({ MostValuableParties }: MostValuablePartyGroup): MostValuablePartyEntry | undefined =>
  MostValuableParties?.findLast(({ Rank }) => Number(Rank) === 1);
