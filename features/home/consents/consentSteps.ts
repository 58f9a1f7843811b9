import { from, mergeMap } from 'rxjs';
import type { ActionRecord, Run } from '#/data/core';
import { onSuccess } from '#/data/core';
import { myCommonAction } from '#/data/common';
import { myOrganizationAction } from '#/data/organization';
import type { User, UserFieldValue } from '#/data/records';
import { keyValueStore } from '#/platform/keyValueStore';
import { leaveSession } from '#/shell/session/leaveSession';
import { systemConst } from '#/shell/systemConst';
import { tell } from '#/ui-kit/dialog';
import { tenant } from '#/ui-kit/theme/tenant';
import type { HomeState } from '../homeSlices';
import { askForConsent } from './askForConsent';
import { setConsentRefused } from './consentRefused';
import { type Consent, nextConsent } from './nextConsent';

const name = 'currentInfo';
const { changeUserFields, loadCurrentUser } = myOrganizationAction;
const nextQuestionMs = 500;

const agree = (consent: Consent) => changeUserFields.triggerWithName(name, [{ Code: consent, Value: '1' }]);

/** Nobody can use the application without its policy. */
async function leave(): Promise<void> {
  try {
    await leaveSession();
  } catch {
    tell({ title: 'settings_exit_error', text: 'settings_exit_error_has_been_encountered' });
  }
}

/** Asks what is still open, and answers with what follows from it. */
async function ask(user: User, known: UserFieldValue[], wasRefused: boolean | null): Promise<ActionRecord[]> {
  const { IsShowPolicy } = systemConst;
  const hasRefused = wasRefused ?? (await keyValueStore.get(IsShowPolicy).catch(() => null)) === 'true';
  const consent = nextConsent(known, hasRefused);
  const noted = setConsentRefused.triggerWithName(name, hasRefused);
  if (!consent) return [noted];
  if (await askForConsent(consent, user)) return [noted, agree(consent)];
  if (consent === 'PrivacyPolicy') {
    await leave();
    return [];
  }
  await keyValueStore.set(IsShowPolicy, 'true').catch(() => undefined);
  if (consent === 'PrivacyPolicyPost') return [setConsentRefused.triggerWithName(name, true)];
  if (known.some(({ Code, Value }) => Code === 'PrivacyPolicyPost' && Value === '1')) return [noted];
  await new Promise((resolve) => setTimeout(resolve, nextQuestionMs));
  return (await askForConsent('PrivacyPolicyPost', user))
    ? [noted, agree('PrivacyPolicyPost')]
    : [setConsentRefused.triggerWithName(name, true)];
}

/** Only somebody themselves can agree, and nobody who looks at the application as them. */
const askNext = onSuccess([loadCurrentUser, myCommonAction.loadAuthInfo], (_answer, { state }: Run<HomeState>) => {
  const { authInfo, currentUser, consentRefused } = state.currentInfo;
  if (!tenant.asksForConsents || !authInfo || authInfo.IsImpersonating || !currentUser) return null;
  return from(ask(currentUser, currentUser.FieldValues ?? [], consentRefused)).pipe(mergeMap((records) => records));
});

export const consentSteps = [askNext];
