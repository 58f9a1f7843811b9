import { firstValueFrom } from 'rxjs';
import { myOrganizationApi } from '#/data/organization';
import type { UserFieldValue } from '#/data/records';
import { pendingSignOut } from '#/shell/session/leaveSession';
import { phoneFields } from '#/shell/session/ownPhone';

/** Nobody waits for it, and signing in works without: the next sign-in tells it again. */
export async function sendUserFields(fields: UserFieldValue[] | Promise<UserFieldValue[]>): Promise<void> {
  try {
    const known = await fields;
    if (known.length) await firstValueFrom(myOrganizationApi.changeUserFields(known));
  } catch {
    // Such as on a phone that no messages can be sent to.
  }
}

/** Whoever has just signed in gets their messages here. */
export function registerPhone(): void {
  void sendUserFields(phoneFields());
  // It takes this phone off the list for messages, and may be the same person's.
  void pendingSignOut()?.then(() => sendUserFields(phoneFields()));
}
