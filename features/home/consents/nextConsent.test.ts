import { expect, it } from 'vitest';
import { nextConsent } from './nextConsent';

const fields = (values: Record<string, string>) => Object.entries(values).map(([Code, Value]) => ({ Code, Value }));
const policy = { PrivacyPolicy: '1' };

it.each([
  [{ Token: 'x' }, false, 'PrivacyPolicy'],
  [{ PrivacyPolicy: '0', IYSConfirm: '1' }, false, 'PrivacyPolicy'],
  [policy, false, 'IYSConfirm'],
  [policy, true, 'PrivacyPolicyPost'],
  [{ ...policy, IYSConfirm: '1' }, false, 'PrivacyPolicyPost'],
  [{ ...policy, IYSConfirm: '1', PrivacyPolicyPost: '0' }, false, 'PrivacyPolicyPost'],
  [{ ...policy, IYSConfirm: '1', PrivacyPolicyPost: '0' }, true, null],
  [{ ...policy, IYSConfirm: '1', PrivacyPolicyPost: '1' }, false, null],
])('with the consents %j (refused before: %s) asks for %s next', (given, hasRefused, consent) => {
  expect(nextConsent(fields(given), hasRefused)).toBe(consent);
});
