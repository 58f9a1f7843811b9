import type { UserFieldValue } from '#/data/records';

/** The user field in which the server stores a consent. */
export type Consent = 'PrivacyPolicy' | 'IYSConfirm' | 'PrivacyPolicyPost';

/** Returns the next consent to ask for. Only the privacy policy is mandatory. */
export function nextConsent(known: readonly UserFieldValue[], hasRefused: boolean): Consent | null {
  const valueOf = (code: Consent) => known.find(({ Code }) => Code === code)?.Value;
  const isGiven = (code: Consent) => valueOf(code) === '1';
  if (!isGiven('PrivacyPolicy')) return 'PrivacyPolicy';
  if (!isGiven('IYSConfirm') && !hasRefused) return 'IYSConfirm';
  const wasAsked = valueOf('PrivacyPolicyPost') !== undefined;
  return wasAsked && (isGiven('PrivacyPolicyPost') || hasRefused) ? null : 'PrivacyPolicyPost';
}
