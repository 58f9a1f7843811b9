import { ids } from '#/config/ids';
import type { Feature } from '../../Feature';
import { personNamed } from '../../world/people';
import { openRoutes } from './policies';

const consentTenant = ids.tuvWendax;
const consents = ['PrivacyPolicy', 'IYSConfirm', 'PrivacyPolicyPost'];

/** In the tenant that asks for consents, all users have already agreed. */
export const settings: Feature = {
  openRoutes,
  open({ tenant, people }) {
    if (tenant.id !== consentTenant) return;
    for (const { fields } of people.all) {
      for (const Code of consents) fields.push({ Code, Value: '1' });
    }
  },
  switches: {
    /** Removes the user's consents, so that the app asks for them. */
    'removeConsents?user='({ people }, query) {
      const person = personNamed(people, query.text('user'));
      person.fields = person.fields.filter(({ Code }) => !consents.includes(Code));
    },
    /** Returns the values that devices have stored for the user. */
    'fields?user=ayse': ({ people }, query) =>
      Object.fromEntries(personNamed(people, query.text('user')).fields.map(({ Code, Value }) => [Code, Value])),
  },
};
