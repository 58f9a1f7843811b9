import type { UserFieldValue } from '../records';
import { defineDomain, value } from '../core/domain';
import { myAuthApi as api } from './api';

const domain = defineDomain(
  'MYAUTH',
  {
    loginUser: api.loginUser,
    sendEmail: api.sendEmail,
    sendOtp: api.sendOtp,
    sendOtpExternal: api.sendOtpExternal,
    changeUserPassword: api.changeUserPassword,
    refreshToken: api.refreshToken,

    // No screen uses the rest of this list yet.
    loginCredential: api.loginCredential,
    impersonateHotel: api.impersonateHotel,
    loginVantrelUser: api.loginVantrelUser,
    registerUser: api.registerUser,
    gsmVerify: api.gsmVerify,
  },
  {
    setAccessToken: value<string | null>(),
    /** Local time in the form "YYYY-MM-DDTHH:mm:ss". */
    setOtpTime: value<string>(),
    setUsername: value<string | null>(),
    setPassword: value<string | null>(),
    setActiveIndex: value<number>(),
    setPhoneNumber: value<string | null>(),

    // No screen uses the rest of this list yet.
    setFieldsValue: value<UserFieldValue[] | null>(),
    setAcrValueAppId: value<string | null>(),
    setAcrValueUserUId: value<string | null>(),
    setNewPassword: value<string | null>(),
    setOtpNumber: value<string | null>(),
  },
  // These constants, types and epics have names that don't follow from those above. Keep them, typos included.
  {
    constants: { impersonateHotel: 'SetImpersonateHotel', setOtpNumber: 'SetOtpCode' },
    types: { RegisterUser: 'MYAUTH/REGISTER' },
    epicNames: { loginCredential: 'loginClientCredential' },
  },
);

export const myAuthConst = domain.consts;
export const myAuthAction = domain.actions;
export const myAuthEpic = domain.epics;
