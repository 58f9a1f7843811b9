// One module for all screens of the feature, so that code they share isn't loaded by every start.
import { AppSelect } from './AppSelect';
import { ChangePassword } from './ChangePassword';
import { ForgotPassword } from './ForgotPassword';
import { LoginMail } from './LoginMail';
import { LoginNationalId } from './LoginNationalId';
import { LoginPhone } from './LoginPhone';
import { LoginSSO } from './LoginSSO';
import { LoginUsername } from './LoginUsername';
import { LumbekWalkthrough } from './LumbekWalkthrough';
import { ResetPassword } from './ResetPassword';
import { Tenant } from './Tenant';
import { Walkthrough } from './Walkthrough';

export const screens = {
  AppSelect: () => AppSelect,
  ChangePassword: () => ChangePassword,
  ForgotPassword: () => ForgotPassword,
  LoginMail: () => LoginMail,
  LoginNationalId: () => LoginNationalId,
  LoginPhone: () => LoginPhone,
  LoginSSO: () => LoginSSO,
  LoginUsername: () => LoginUsername,
  LumbekWalkthrough: () => LumbekWalkthrough,
  ResetPassword: () => ResetPassword,
  Tenant: () => Tenant,
  Walkthrough: () => Walkthrough,
};
