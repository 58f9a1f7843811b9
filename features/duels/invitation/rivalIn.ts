import type { Form, User } from '#/data/records';

/** Returns the other player's id. Undefined until duel and user are known. */
export function rivalIn(form: Form | null, user: User | null): string | undefined {
  if (!form || !user) return undefined;
  return form.FormParties?.findLast(({ PartyUId }) => PartyUId !== user.PartyUId)?.PartyUId;
}
