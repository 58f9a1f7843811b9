import type { Form, User } from '#/data/records';

/** The id of the other side of a duel, once it is known who the person is. */
export function rivalIn(form: Form | null, user: User | null): string | undefined {
  if (!form || !user) return undefined;
  return form.FormParties?.findLast(({ PartyUId }) => PartyUId !== user.PartyUId)?.PartyUId;
}
