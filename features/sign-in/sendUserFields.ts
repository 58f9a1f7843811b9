import { firstValueFrom } from 'rxjs';
import { myOrganizationApi } from '#/data/organization';
import type { UserFieldValue } from '#/data/records';
import { pendingSignOut } from '#/shell/session/leaveSession';
import { phoneFields } from '#/shell/session/pushRegistration';

/** Ignores a failure: the next sign-in sends the fields again. */
export async function sendUserFields(fields: UserFieldValue[] | Promise<UserFieldValue[]>): Promise<void> {
  try {
    const resolvedFields = await fields;
    if (resolvedFields.length) await firstValueFrom(myOrganizationApi.changeUserFields(resolvedFields));
  } catch {
    // For example, the phone can't receive push notifications.
  }
}

/** Registers this phone for the push notifications of the user who has just signed in. */
export function registerPhone(): void {
  void sendUserFields(phoneFields());
  // A sign-out that is still running unregisters this phone, and it may be the same user's. Register again afterwards.
  void pendingSignOut()?.then(() => sendUserFields(phoneFields()));
}
