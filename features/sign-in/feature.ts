import type { ComponentType } from 'react';
import type { Feature } from '#/shell/Feature';
import { lazyScreens } from '#/shell/routes/lazyScreens';
import { Splash } from './Splash';

const screen = lazyScreens(() => import('./screens'));

export const signIn = {
  screens: {
    // Not lazy, because every start opens it.
    Splash: Splash as ComponentType,
    AppSelect: screen('AppSelect'),
    ChangePassword: screen('ChangePassword'),
    ForgotPassword: screen('ForgotPassword'),
    LoginMail: screen('LoginMail'),
    LoginNationalId: screen('LoginNationalId'),
    LoginPhone: screen('LoginPhone'),
    LoginSSO: screen('LoginSSO'),
    LoginUsername: screen('LoginUsername'),
    LoginVantrel: screen('LoginUsername'),
    LumbekWalkthrough: screen('LumbekWalkthrough'),
    ResetPassword: screen('ResetPassword'),
    Tenant: screen('Tenant'),
    Walkthrough: screen('Walkthrough'),
  },
  gallery: { 'Sign-in': async () => (await import('./signInEntries')).signInEntries },
} satisfies Feature;
