import { exhaustMap, filter, map } from 'rxjs';
import type { SliceApi, Epic, ScreenHandle } from '#/data/core';
import { ofType } from '#/data/core';
import { myOrganizationAction } from '#/data/organization';
import type { User } from '#/data/records';
import { keyValueStore } from '#/platform/keyValueStore';
import { isImpersonating } from '#/shell/session/isImpersonating';
import { leaveSession } from '#/shell/session/leaveSession';
import { systemConst } from '#/shell/systemConst';
import { tenant } from '#/ui-kit/theme/tenant';
import type { HomeState } from '../homeSlices';
import { askForConsent } from './askForConsent';
import { setConsentRefused } from './consentRefused';
import { type Consent, nextConsent } from './nextConsent';

const pauseMs = 500;

/** Signs out users who refuse the privacy policy. */
async function signOut(screen: ScreenHandle): Promise<void> {
  try {
    await leaveSession();
  } catch {
    screen.showAlert({ title: 'settings_exit_error', text: 'settings_exit_error_has_been_encountered' });
  }
}

/** Asks for all missing consents. Resolves with true if the user doesn't want to be asked again. */
async function askAll({ sendSilently, screen }: SliceApi, user: User, wasRefused: boolean | null): Promise<boolean> {
  const { IsShowPolicy } = systemConst;
  const hasRefused = wasRefused ?? (await keyValueStore.get(IsShowPolicy).catch(() => null)) === 'true';
  let known = user.FieldValues ?? [];
  const isGiven = async (consent: Consent) => {
    const send = (isGiven: boolean) =>
      sendSilently(myOrganizationAction.changeUserFields, [{ Code: consent, Value: isGiven ? '1' : '0' }]);
    if (!(await askForConsent(consent, user, screen, send))) return false;
    known = [{ Code: consent, Value: '1' }, ...known];
    return true;
  };
  for (let consent = nextConsent(known, hasRefused); consent; consent = nextConsent(known, hasRefused)) {
    if (await isGiven(consent)) continue;
    if (consent === 'PrivacyPolicy') {
      await signOut(screen);
      return hasRefused;
    }
    await keyValueStore.set(IsShowPolicy, 'true');
    if (consent === 'PrivacyPolicyPost') return true;
    if (known.some(({ Code, Value }) => Code === 'PrivacyPolicyPost' && Value === '1')) return hasRefused;
    await new Promise((resolve) => setTimeout(resolve, pauseMs));
    if (!(await isGiven('PrivacyPolicyPost'))) return true;
  }
  return hasRefused;
}

/** An administrator can't consent for the user whom they impersonate. */
const askForConsents: Epic<HomeState> = (record$, state$) =>
  record$.pipe(
    ofType(myOrganizationAction.loadCurrentUser.SuccessType),
    map(() => state$.value.currentInfo),
    filter(({ currentUser }) => tenant.asksForConsents && !isImpersonating() && !!currentUser),
    exhaustMap(({ currentUser, consentRefused }) => askAll(state$.in('currentInfo'), currentUser!, consentRefused)),
    map((hasRefused) => setConsentRefused.triggerWithName('currentInfo', hasRefused)),
  );

export const consentEpics = [askForConsents];
