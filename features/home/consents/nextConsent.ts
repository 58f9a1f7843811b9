import type { UserFieldValue } from '#/data/records';

/** What people agree to, by the name under which the server keeps it. */
export type Consent = 'PrivacyPolicy' | 'IYSConfirm' | 'PrivacyPolicyPost';

/** What somebody still has to be asked, one question at a time. Only the policy must be agreed to. */
export function nextConsent(known: readonly UserFieldValue[], hasRefused: boolean): Consent | null {
  const valueOf = (code: Consent) => known.find(({ Code }) => Code === code)?.Value;
  const isGiven = (code: Consent) => valueOf(code) === '1';
  if (!isGiven('PrivacyPolicy')) return 'PrivacyPolicy';
  if (!isGiven('IYSConfirm') && !hasRefused) return 'IYSConfirm';
  const wasAsked = valueOf('PrivacyPolicyPost') !== undefined;
  return wasAsked && (isGiven('PrivacyPolicyPost') || hasRefused) ? null : 'PrivacyPolicyPost';
}
