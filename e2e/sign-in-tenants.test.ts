/*
 * Signs in to the tenants by each method listed in `signInMethods`, and checks that a reload keeps
 * the session. Further cases cover empty confirmations of a code request and a tenant without a
 * server.
 */
import { expect, it } from 'vitest';
import { setupPhones } from './harness';
import { signInTo, signInMethods } from './signInMethods';

const openPhone = setupPhones();

it.each(signInMethods)('signs in users of %s by %s, and keeps them signed in after a reload', async (theme, way) => {
  const phone = await openPhone(theme);
  await phone.start();
  await signInTo(phone, theme);
  await phone.page.getByTestId('navigation_main_index').waitFor();
  await phone.page.reload();
  // Users with two apps choose one at every start.
  if (way === 'introductionAndApp') await phone.see('Zarel Saha');
  else await phone.page.getByTestId('navigation_main_index').waitFor();
});

it.each([
  ['Solvar', 204],
  ['TuvWendax', 201],
  ['Dunmar', 200],
])(
  'signs in users of %s if the server confirms their request for a code with %i and no body',
  async (theme, status) => {
    const phone = await openPhone(theme);
    await phone.page.route(/\/(phone_number|email)\/login$|\/SendOtp$/, async (route) => {
      // The request still reaches the server, which issues the code. Only the status and the body
      // of its answer are replaced.
      const response = await route.fetch();
      await route.fulfill({ response, status, body: '' });
    });
    await phone.start();
    await signInTo(phone, theme);
    await phone.page.getByTestId('navigation_main_index').waitFor();
  },
);

it('shows an error for a tenant without a server', async () => {
  const phone = await openPhone('Dev2');
  await phone.start();
  await phone.see(/sunucu/);
  // The error takes the place of the form, so there must be nothing to type into.
  expect(await phone.page.getByRole('textbox').count()).toBe(0);
});
