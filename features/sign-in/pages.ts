// One module for the feature: what these pages share is loaded with them, not with every start.
export * from './AppSelect';
export * from './ChangePassword';
export * from './ForgotPassword';
export * from './LoginMail';
export * from './LoginNationalId';
export * from './LoginPhone';
export * from './LoginSSO';
export * from './LoginUsername';
export * from './LumbekWalkthrough';
export * from './ResetPassword';
export * from './Tenant';
export * from './Walkthrough';
