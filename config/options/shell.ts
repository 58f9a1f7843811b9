import { ids } from '../ids';
import type { Row } from './Row';

// Tenants are selected by theme key, by firm ('Velmora*' includes its test tenants), or by tenant id.

const withFeeds = ['Missions', 'BusinessGoals', 'Index', 'Forms', 'Feeds'] as const;
const withMarket = ['Missions', 'BusinessGoals', 'Index', 'Market', 'Feeds'] as const;

export const shellOptions = {
  /** The theme that users of this tenant get after the sign-in, whichever tenant the build belongs to. */
  ownTheme: { [ids.tuvWendax]: 'TuvWendax', others: null },

  /** The tabs in root T. */
  tabs: {
    [ids.kuzeyMarket]: ['Missions', 'Index', 'Market'],
    [ids.lumbek]: withMarket,
    [ids.tuvWendax]: ['BusinessGoals', 'Index', 'Profile'],
    [ids.velmora]: ['Missions', 'Index', 'UserVote'],
    [ids.guneyTeknoloji]: ['Missions', 'Index', 'Market'],
    [ids.poC]: withMarket,
    [ids.orvik]: ['Missions', 'BusinessGoals', 'Index', 'Kudos', 'Profile'],
    [ids.hollisbrand]: withFeeds,
    [ids.hollisbrandTest]: withFeeds,
    others: ['Missions', 'BusinessGoals', 'Index', 'Forms', 'Duels'],
  },
  homeIcon: { [ids.lumbek]: 'alternativeHome', others: 'home' },
  /** In root V, the app has the tabs for trade fairs. */
  hasTradeFairTabs: ['DunmarIfa'],

  /** What the guided tour explains: the home screen, or only the surveys. Null means that there is none. */
  tour: { 'Velmora*': 'home', 'TuvWendax*': 'surveys', others: null },

  /** In root T, the line below the header. */
  headerLine: { 'Velmora*': 'PrimaryColor', others: 'PrimaryDarkColor' },
  /** In root T, a line in `AccentColor` replaces the gradient below the header. */
  hasAccentHeaderLine: [ids.tuvWendax],
  /** In root T, the home screen has a light header, so the clock and the battery are dark. */
  hasLightHomeToolbar: ['Velmora'],
  /** The background of the banner that is shown during impersonation. */
  impersonationColor: { 'Hollisbrand*': 'PrimaryColor', 'Velmora*': 'PrimaryColor', others: 'PrimaryDarkColor' },
  /** Users report a problem by shaking their phone. */
  hasShakeReports: ['Velmora*'],
  /** Error dialogs look like warnings. */
  hasMildErrors: ['TuvWendax*'],

  /** The logos on the sign-in screens. Test tenants of Hollisbrand also show that of the product. */
  logos: {
    Solvar: ['Solvar'],
    Dunmar: ['Dunmar'],
    DunmarIfa: ['DunmarIfa'],
    Lumbek: ['Lumbek'],
    Orvik: ['Orvik'],
    Hollisbrand: ['Hollisbrand'],
    'Hollisbrand*': ['Brellium', 'Hollisbrand'],
    'Velmora*': ['Velmora'],
    'TuvWendax*': ['TuvWendax'],
    others: ['Brellium'],
  },

  /** The roots in which users choose their badges only by group, not by period. */
  hidesBadgePeriodsIn: { Dunmar: 'EV', Solvar: 'EV', 'Velmora*': 'ETV', 'TuvWendax*': 'TV', others: 'V' },
  /** In root T, users buy goods in an external shop. */
  hasExternalGoods: ['Velmora*'],
  /** In root T, what links to the kudos screens are called. */
  kudosTitle: {
    [ids.lumbek]: 'Kudos',
    [ids.velmora]: 'Başarının Fısıltısı',
    [ids.hollisbrand]: 'Kudos',
    [ids.hollisbrandTest]: 'Kudos',
    others: 'Başarının Dedikodusu',
  },
} as const satisfies Record<string, Row>;
