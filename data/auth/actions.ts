/*
 * Defines the sign-in actions in two groups: requests, each tied to a function of `api`, and
 * setters that just carry a value. The slices in `reducers` react to actions of both groups.
 */
import { defineDomain, setter } from '../core/domain';
import { api } from './api';

export const { consts, actions, epics } = defineDomain(
  'MYAUTH',
  {
    loginUser: api.loginUser,
    sendEmail: api.sendEmail,
    sendOtp: api.sendOtp,
    sendOtpExternal: api.sendOtpExternal,
    changeUserPassword: api.changeUserPassword,
    refreshToken: api.refreshToken,
  },
  {
    setAccessToken: setter<string | null>(),
    /** Local time in the form "YYYY-MM-DDTHH:mm:ss". */
    setOtpTime: setter<string>(),
    setUsername: setter<string | null>(),
    setPassword: setter<string | null>(),
    setActiveIndex: setter<number>(),
    setPhoneNumber: setter<string | null>(),
  },
);
