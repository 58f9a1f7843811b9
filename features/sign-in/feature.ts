import type { ComponentType } from 'react';
import type { Feature } from '#/shell/Feature';
import { lazyPages } from '#/shell/routes/lazyPages';
import { Splash } from './Splash';

const page = lazyPages(() => import('./pages'));

export const signIn = {
  pages: {
    // Every start opens this one.
    Splash: Splash as ComponentType,
    AppSelect: page('AppSelect'),
    ChangePassword: page('ChangePassword'),
    ForgotPassword: page('ForgotPassword'),
    LoginMail: page('LoginMail'),
    LoginNationalId: page('LoginNationalId'),
    LoginPhone: page('LoginPhone'),
    LoginSSO: page('LoginSSO'),
    LoginUsername: page('LoginUsername'),
    LoginVantrel: page('LoginUsername'),
    LumbekWalkthrough: page('LumbekWalkthrough'),
    ResetPassword: page('ResetPassword'),
    Tenant: page('Tenant'),
    Walkthrough: page('Walkthrough'),
  },
  gallery: { 'Sign-in': async () => (await import('./signInEntries')).signInEntries },
} satisfies Feature;
