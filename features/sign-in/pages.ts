// One module for the feature: what these pages share is loaded with them, not with every start.
export { AppSelect } from './AppSelect';
export { ChangePassword } from './ChangePassword';
export { ForgotPassword } from './ForgotPassword';
export { LoginMail } from './LoginMail';
export { LoginNationalId } from './LoginNationalId';
export { LoginPhone } from './LoginPhone';
export { LoginSSO } from './LoginSSO';
export { LoginUsername } from './LoginUsername';
export { LumbekWalkthrough } from './LumbekWalkthrough';
export { ResetPassword } from './ResetPassword';
export { Tenant } from './Tenant';
export { Walkthrough } from './Walkthrough';
