import { ids } from '../ids';
import type { Row } from './Row';

// Tenants are selected by theme key, by firm ('Velmora*' includes its test tenants), or by the tenant id in the token.

export const signInOptions = {
  /** The first screen of users who aren't signed in. */
  signInRoute: {
    Lumbek: 'Walkthrough',
    'Zarel*': 'Walkthrough',
    'Velmora*': 'Walkthrough',
    PoC: 'LoginUsername',
    Demo: 'LoginUsername',
    'Hollisbrand*': 'LoginUsername',
    'TuvWendax*': 'LoginMail',
    Orvik: 'LoginSSO',
    others: 'Login',
  },
  /** In root V, the screen of the route "Login". */
  loginScreenInV: { DunmarIfa: 'LoginUsername', others: 'LoginNationalId' },
  walkthrough: { Lumbek: 'LumbekWalkthrough', others: 'Walkthrough' },
  afterWalkthrough: { 'Velmora*': 'LoginUsername', Orvik: 'LoginSSO', others: 'LoginVantrel' },

  /** After signing in with a user name, users choose one of the tenant's apps. */
  choosesAppAfterLogin: [ids.zarel],
  /** Users choose one whenever the app starts. */
  choosesAppAtStart: ['Zarel*'],
  /** Shows the picture of the app for a moment before the home screen. */
  hasGreeting: ['PoC'],
  greetingColor: { 'TuvWendax*': 'MainToolbarEnd', others: 'PrimaryColor' },

  /** Titles and buttons of the sign-in screens have `PrimaryDarkColor`. */
  hasDarkSignIn: ['Hollisbrand*'],
  hasMailIcon: ['Hollisbrand*'],
  /** Users have to give their consent before they get a code by e-mail. */
  needsMailConsent: ['TuvWendax*'],
  /** Users can reset a forgotten password. */
  canResetPassword: ['Velmora*', 'DunmarIfa'],
  needsConsentForReset: ['Velmora*'],
  hasLogoAfterReset: ['Velmora*'],
} as const satisfies Record<string, Row>;
