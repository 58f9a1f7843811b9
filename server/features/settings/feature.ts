import type { Feature } from '../../Feature';
import { personNamed } from '../../world/people';
import { openRoutes } from './policies';

const askingTenant = 390;
const consents = ['PrivacyPolicy', 'IYSConfirm', 'PrivacyPolicyPost'];

/** The firm that asks its people for consents has asked them all. */
export const settings: Feature = {
  openRoutes,
  open({ tenant, people }) {
    if (tenant.id !== askingTenant) return;
    for (const { fields } of people.all) {
      for (const Code of consents) fields.push({ Code, Value: '1' });
    }
  },
  switches: {
    /** Somebody has not agreed to anything yet. */
    'unasked?user='({ people }, query) {
      const person = personNamed(people, query.text('user'));
      person.fields = person.fields.filter(({ Code }) => !consents.includes(Code));
    },
    /** What devices have told about somebody. */
    'fields?user=ayse': ({ people }, query) =>
      Object.fromEntries(personNamed(people, query.text('user')).fields.map(({ Code, Value }) => [Code, Value])),
  },
};
