import type { Row } from './Row';

export const signInOptions = {
  /** The first page of somebody who is not signed in. */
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
  /** What "Login" shows in the shell of the electronics tenants. */
  electronicsLogin: { DunmarIfa: 'LoginUsername', others: 'LoginNationalId' },
  walkthrough: { Lumbek: 'LumbekWalkthrough', others: 'Walkthrough' },
  afterWalkthrough: { 'Velmora*': 'LoginUsername', Orvik: 'LoginSSO', others: 'LoginVantrel' },

  /** People choose one of their firm's applications: after they have signed in with their user name … */
  choosesAppAfterLogin: [170],
  /** … and whenever the application starts. */
  choosesAppAtStart: ['Zarel*'],
  /** A picture of the application greets people at the start. */
  hasGreeting: ['PoC'],
  greetingColor: { 'TuvWendax*': 'MainToolbarEnd', others: 'PrimaryColor' },

  /** Titles and buttons around signing in are dark. */
  hasDarkSignIn: ['Hollisbrand*'],
  hasMailIcon: ['Hollisbrand*'],
  /** Before a code is sent to somebody's e-mail address. */
  needsMailConsent: ['TuvWendax*'],
  /** People can choose a new password by themselves. */
  renewsPasswords: ['Velmora*', 'DunmarIfa'],
  needsRenewalConsent: ['Velmora*'],
  hasLogoAfterRenewal: ['Velmora*'],
} as const satisfies Record<string, Row>;
