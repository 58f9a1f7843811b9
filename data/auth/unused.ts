// No screen uses these yet, but other programs may.
import { post } from '../core/calls';
import { defineDomain, setter } from '../core/domain';
import { reducer } from '../core/reducers';
import type { UserFieldValue } from '../records';
import type { Client, Field } from './api';
import { loginCredential, optionalField, postForm, requestToken } from './api';
import { clearAfterSignIn } from './reducers';

interface VantrelGrant extends Client {
  scope: string;
  username: string;
  password: string;
  loginWithEmail?: boolean;
  verification_token?: string;
  acr_values?: string;
}

interface Registration {
  FieldValues?: UserFieldValue[];
  [field: string]: string | UserFieldValue[] | undefined;
}

export const api = {
  loginCredential,
  loginVantrelUser: (grant: VantrelGrant) => {
    const { client_secret, client_id, grant_type, scope, username, password } = grant;
    return requestToken([
      ...Object.entries({ client_secret, client_id, grant_type, scope }),
      [grant.loginWithEmail ? 'username' : 'userNameOrEmailAddress', username],
      ['password', password],
      ...optionalField('twoFactorVerificationCode', grant.verification_token),
      ...optionalField('acr_values', grant.acr_values),
    ]);
  },
  registerUser: (registration: Registration) =>
    postForm<unknown>(
      '/account/register',
      Object.entries(registration).flatMap(([name, value]): Field[] =>
        Array.isArray(value) ? value.map(({ Code, Value }) => [`Fields[${Code}]`, Value]) : [[name, value]],
      ),
    ),
  impersonateHotel: post<{ HotelId: string | number; RefreshToken: string }, unknown>(
    '/api/Auth/ImpersonateHotel',
    ({ HotelId, RefreshToken }) => ({ HotelId, RefreshToken }),
  ),
  gsmVerify: post<string, unknown>('/api/Users/Current/GsmVerify', (phoneNumber) => ({ PhoneNumber: phoneNumber })),
};

const domain = defineDomain(
  'MYAUTH',
  {
    loginCredential: api.loginCredential,
    impersonateHotel: api.impersonateHotel,
    loginVantrelUser: api.loginVantrelUser,
    registerUser: api.registerUser,
    gsmVerify: api.gsmVerify,
  },
  {
    setFieldsValue: setter<UserFieldValue[] | null>(),
    setAcrValueAppId: setter<string | null>(),
    setAcrValueUserUId: setter<string | null>(),
    setNewPassword: setter<string | null>(),
    setOtpNumber: setter<string | null>(),
  },
  {
    constants: { impersonateHotel: 'SetImpersonateHotel', setOtpNumber: 'SetOtpCode' },
    types: { RegisterUser: 'MYAUTH/REGISTER' },
    epicNames: { loginCredential: 'loginClientCredential' },
  },
);
export const { consts, actions, epics } = domain;

const a = actions;

export const slices = {
  newPassword: reducer<string | null>(null, a.setNewPassword, clearAfterSignIn),
  fieldsValue: reducer<UserFieldValue[] | null>(null, a.setFieldsValue),
  appId: reducer<string | null>('', a.setAcrValueAppId),
  userUId: reducer<string | null>('', a.setAcrValueUserUId),
};
