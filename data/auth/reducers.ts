import type { TokenResponse } from '../records';
import type { ActionRecord } from '../core/actions';
import { on, reducer } from '../core/reducers';
import { actions as a } from './actions';

// Stores outlive their screens, so the password is removed after a successful sign-in.
export const clearAfterSignIn = on(
  (password: string | null, { payload }: ActionRecord<TokenResponse | null>) =>
    payload?.access_token ? null : password,
  a.loginUser,
);

export const slices = {
  /** Step of the sign-in form: 1 entry, 2 code, 3 new password. */
  activeIndex: reducer<number>(1, a.setActiveIndex),
  phoneNumber: reducer<string | null>(null, a.setPhoneNumber),
  accessToken: reducer<string | null>(null, a.setAccessToken),
  username: reducer<string | null>(null, a.setUsername),
  password: reducer<string | null>(null, a.setPassword, clearAfterSignIn),
  otpTime: reducer<string>('', a.setOtpTime),
};
