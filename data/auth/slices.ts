import type { TokenResponse, UserFieldValue } from '../records';
import type { ActionRecord } from '../core/actions';
import { on, slice } from '../core/slices';
import { myAuthAction as a } from './actions';

// Stores outlive their screens, so the password is removed after a successful sign-in.
const clearAfterSignIn = on(
  (password: string | null, { payload }: ActionRecord<TokenResponse | null>) =>
    payload?.access_token ? null : password,
  a.loginUser,
);

export const myAuthReducer = {
  /** Step of the sign-in form: 1 entry, 2 code, 3 new password. */
  activeIndex: slice<number>(1, a.setActiveIndex),
  phoneNumber: slice<string | null>(null, a.setPhoneNumber),
  accessToken: slice<string | null>(null, a.setAccessToken),
  username: slice<string | null>(null, a.setUsername),
  password: slice<string | null>(null, a.setPassword, clearAfterSignIn),
  otpTime: slice<string>('', a.setOtpTime),

  // No screen uses the rest of this list yet.
  newPassword: slice<string | null>(null, a.setNewPassword, clearAfterSignIn),
  fieldsValue: slice<UserFieldValue[] | null>(null, a.setFieldsValue),
  appId: slice<string | null>('', a.setAcrValueAppId),
  userUId: slice<string | null>('', a.setAcrValueUserUId),
};
