import type { Feature } from '../../Feature';

const askingTenant = 390;

/** The firm that asks its people for consents has asked them all. */
export const settings: Feature = {
  open({ tenant, people }) {
    if (tenant.id !== askingTenant) return;
    for (const { fields } of people.all) {
      for (const Code of ['PrivacyPolicy', 'IYSConfirm', 'PrivacyPolicyPost']) fields.push({ Code, Value: '1' });
    }
  },
};
