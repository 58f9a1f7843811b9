import type { UserFieldValue } from '../records';
import { defineDomain, setter } from '../core/domain';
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
    setAccessToken: setter<string | null>(),
    /** Local time in the form "YYYY-MM-DDTHH:mm:ss". */
    setOtpTime: setter<string>(),
    setUsername: setter<string | null>(),
    setPassword: setter<string | null>(),
    setActiveIndex: setter<number>(),
    setPhoneNumber: setter<string | null>(),

    // No screen uses the rest of this list yet.
    setFieldsValue: setter<UserFieldValue[] | null>(),
    setAcrValueAppId: setter<string | null>(),
    setAcrValueUserUId: setter<string | null>(),
    setNewPassword: setter<string | null>(),
    setOtpNumber: setter<string | null>(),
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
