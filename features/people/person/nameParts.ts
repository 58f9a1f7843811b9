import type { User } from '#/data/records';

export const nameOf = ({ DisplayName, Name }: Pick<User, 'DisplayName' | 'Name'>): string => DisplayName || Name || '';

/**
 * Splits a name, so that the last name can be emphasized. If only the initial of the last word is known, everything
 * after the first word counts as the last name. Without a display name, only the row layout does this.
 */
export function nameParts(user: Pick<User, 'DisplayName' | 'Name'>, isRow = false): [first: string, last: string] {
  const whole = nameOf(user);
  const lastBlank = whole.lastIndexOf(' ');
  if (lastBlank < 0) return [whole, ''];
  const hasLastName = [user.DisplayName, user.Name].some((name) => !!name?.[lastBlank + 2]);
  const looks = isRow || !!user.DisplayName;
  const cut = looks && !hasLastName ? whole.indexOf(' ') : lastBlank;
  return [whole.slice(0, cut), whole.slice(cut)];
}

/** Returns the user's title or, without one, their first other taxonomy. */
export function titleOf({ Taxonomies }: Pick<User, 'Taxonomies'>): string | undefined {
  return (Taxonomies?.find(({ PartyUType }) => PartyUType === 'TIT') ?? Taxonomies?.[0])?.Name;
}
