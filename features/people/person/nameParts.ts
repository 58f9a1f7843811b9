import type { User } from '#/data/records';

export const nameOf = ({ DisplayName, Name }: Pick<User, 'DisplayName' | 'Name'>): string => DisplayName || Name || '';

/**
 * A name in two, so that the last name can stand out. A name that ends in an initial is cut after the first word: a
 * single letter would make no last name. The row looks at the plain name, too, where there is no display name.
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

/** What somebody is: their title, or whatever else they are counted among. */
export function titleOf({ Taxonomies }: Pick<User, 'Taxonomies'>): string | undefined {
  return (Taxonomies?.find(({ PartyUType }) => PartyUType === 'TIT') ?? Taxonomies?.[0])?.Name;
}
