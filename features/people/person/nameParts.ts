import type { User } from '#/data/records';

export const nameOf = ({ DisplayName, Name }: Pick<User, 'DisplayName' | 'Name'>): string => DisplayName || Name || '';

/**
 * Splits a name, so that the last name can be emphasized. If only the initial of the last word is known, everything
 * after the first word counts as the last name. Without a display name, only the row layout does this.
 */
export function nameParts(user: Pick<User, 'DisplayName' | 'Name'>, isRow = false): [first: string, last: string] {
  const fullName = nameOf(user);
  const lastBlank = fullName.lastIndexOf(' ');
  if (lastBlank < 0) return [fullName, ''];
  const hasLastName = [user.DisplayName, user.Name].some((name) => !!name?.[lastBlank + 2]);
  const checksInitial = isRow || !!user.DisplayName;
  const cut = checksInitial && !hasLastName ? fullName.indexOf(' ') : lastBlank;
  return [fullName.slice(0, cut), fullName.slice(cut)];
}

/** Returns the user's title or, without one, their first other taxonomy. */
export function titleOf({ Taxonomies }: Pick<User, 'Taxonomies'>): string | undefined {
  return (Taxonomies?.find(({ PartyUType }) => PartyUType === 'TIT') ?? Taxonomies?.[0])?.Name;
}
