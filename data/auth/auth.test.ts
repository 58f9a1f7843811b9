/*
 * Checks what the sign-in requests send and how the password slices react to a response.
 * `mockFetch` stands in for the network and returns the list of sent requests, so it has to be
 * called before the request whose entry is then read. The last test needs no network: it
 * dispatches the actions to a store by hand.
 */
import { lastValueFrom } from 'rxjs';
import { describe, expect, it } from 'vitest';
import { ajax } from '../core/ajax';
import { createScreenStore } from '../core/store/createScreenStore';
import { mockFetch } from '../core/mockFetch';
import { myAuthAction, myAuthApi, myAuthReducer } from '.';

/**
 * The space in `scope` shows that values are percent-encoded: it must arrive as %20, not as a plus
 * sign.
 */
const client = { client_id: 'app', client_secret: 's', grant_type: 'g', scope: 'a b' };
/**
 * `refreshToken` and `loginCredential` put the secret before the id, whatever the order of their
 * argument. `loginUser` keeps the order of the object, so its case above all spells out the whole
 * body.
 */
const clientFirst = 'client_secret=s&client_id=app&grant_type=g&scope=a%20b';

describe('sign-in requests', () => {
  it.each([
    [
      'a grant in the given order',
      () => myAuthApi.loginUser({ ...client, username: 'ö&1' }),
      'client_id=app&client_secret=s&grant_type=g&scope=a%20b&username=%C3%B6%261',
    ],
    [
      'a refresh',
      () => myAuthApi.refreshToken({ ...client, refresh_token: 'r', acr_values: '' }),
      `${clientFirst}&refresh_token=r`,
    ],
    [
      'a refresh for another app',
      () => myAuthApi.refreshToken({ ...client, refresh_token: 'r', acr_values: 'is_imp_app:1 imp_app_id:7' }),
      `${clientFirst}&refresh_token=r&acr_values=is_imp_app%3A1%20imp_app_id%3A7`,
    ],
    [
      'the id of a client without a secret',
      () => myAuthApi.loginCredential({ ...client, client_secret: '' }),
      'client_id=app&grant_type=g',
    ],
    [
      'a sign-in with user name and second factor',
      () => myAuthApi.loginVantrelUser({ ...client, username: 'u', password: 'p', verification_token: '1' }),
      `${clientFirst}&userNameOrEmailAddress=u&password=p&twoFactorVerificationCode=1`,
    ],
    [
      'a registration with its fields in order',
      () =>
        myAuthApi.registerUser({
          Name: 'n',
          FieldValues: [
            { Code: 'A', Value: '1' },
            { Code: 'B', Value: '2' },
          ],
          Gsm: '5',
        }),
      'Name=n&Fields%5BA%5D=1&Fields%5BB%5D=2&Gsm=5',
    ],
  ])('sends %s', (_name, call, expected) => {
    // Nothing subscribes or waits here, so the test also requires that the request goes out during
    // the call itself.
    const sent = mockFetch();
    call();
    expect(sent[0]?.body).toBe(expected);
  });

  it("requests a token without the user's own", () => {
    const sent = mockFetch();
    // Sets the header that requests carry by default. `requestToken` passes an empty
    // `Authorization`, which must remove it rather than send it empty.
    ajax.setAuthorizationHeader('Bearer mine');
    myAuthApi.refreshToken({ ...client, refresh_token: 'r' });
    // `ajax` is shared by the tests of this file, so the header is reset before the check, which
    // may throw.
    ajax.setAuthorizationHeader(null);
    expect(sent[0]?.headers.has('Authorization')).toBe(false);
  });

  it("requests a code with the guest's token", () => {
    const sent = mockFetch();
    myAuthApi.sendOtp({ PhoneNumber: '5321', AccessToken: 'guest' });
    // The token belongs in the header alone: the body is compared as a whole string and has just
    // the phone number.
    expect(sent[0]).toMatchObject({
      url: `${ajax.config?.IdmUrl}/api/phone_number/login`,
      body: '{"PhoneNumber":"5321"}',
    });
    expect(sent[0]?.headers.get('Authorization')).toBe('Bearer guest');
  });
});

it.each([
  ['by phone', () => myAuthApi.sendOtp({ PhoneNumber: '5321', AccessToken: 'guest' })],
  ['by mail', () => myAuthApi.sendEmail({ EmailAddress: 'a@b.example', AccessToken: 'guest' })],
  ['of another provider', () => myAuthApi.sendOtpExternal({ PhoneNumber: '5321', Tckn: '1', AccessToken: 'guest' })],
])('accepts an empty response to a request for a code %s', async (_how, request) => {
  // A 204 response has no body to parse. Callers still get an object, so they can read its fields
  // without a check for null.
  mockFetch(204, '');
  expect(await lastValueFrom(request())).toEqual({});
});

it('clears the passwords after a successful sign-in only', () => {
  const { password, newPassword } = myAuthReducer;
  const store = createScreenStore({ currentInfo: { password, newPassword } });
  store.dispatch(myAuthAction.setPassword.triggerWithName('currentInfo', 'old'));
  store.dispatch(myAuthAction.setNewPassword.triggerWithName('currentInfo', 'new'));
  // A request can succeed and yet bring no token. The slices look for `access_token`, so both
  // passwords stay in place for another attempt.
  store.dispatch(myAuthAction.loginUser.successWithName('currentInfo', { error_description: 'no' }));
  expect(store.getState().currentInfo).toMatchObject({ password: 'old', newPassword: 'new' });
  store.dispatch(myAuthAction.loginUser.successWithName('currentInfo', { access_token: 't' }));
  expect(store.getState().currentInfo).toMatchObject({ password: null, newPassword: null });
});
