import type { Row } from './Row';

const withFeeds = ['Missions', 'BusinessGoals', 'Index', 'Forms', 'Feeds'] as const;
const withMarket = ['Missions', 'BusinessGoals', 'Index', 'Market', 'Feeds'] as const;

export const shellOptions = {
  /** People of this firm see its colours whatever build they use. */
  ownTheme: { 390: 'TuvWendax', others: null },

  /** The tabs of the tabbed shell. */
  tabs: {
    370: ['Missions', 'Index', 'Market'],
    380: withMarket,
    390: ['BusinessGoals', 'Index', 'Profile'],
    470: ['Missions', 'Index', 'UserVote'],
    480: ['Missions', 'Index', 'Market'],
    520: withMarket,
    550: ['Missions', 'BusinessGoals', 'Index', 'Kudos', 'Profile'],
    600: withFeeds,
    610: withFeeds,
    others: ['Missions', 'BusinessGoals', 'Index', 'Forms', 'Duels'],
  },
  homeIcon: { 380: 'alternativeHome', others: 'home' },
  /** Tabs for people who meet at a fair, in the shell of the electronics tenants. */
  hasTradeFairTabs: ['DunmarIfa'],

  /** What the guided tour shows: the whole home page, or only that there are surveys. */
  tour: { 'Velmora*': 'home', 'TuvWendax*': 'surveys', others: null },

  /** The line under the header, in the tabbed shell. */
  headerLine: { 'Velmora*': 'PrimaryColor', others: 'PrimaryDarkColor' },
  /** In place of the gradient under the header, in the tabbed shell. */
  hasAccentHeaderLine: [390],
  /** The phone's own signs above the home page are dark, in the tabbed shell. */
  hasLightHomeToolbar: ['Velmora'],
  /** Behind the words that say as whom an administrator looks at the application. */
  accessColor: { 'Hollisbrand*': 'PrimaryColor', 'Velmora*': 'PrimaryColor', others: 'PrimaryDarkColor' },
  /** Errors look like warnings. */
  hasMildErrors: ['TuvWendax*'],

  /** Whose logos greet people. A trial firm shows whose product it tries, too. */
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

  /** The shells in which "Badges" opens the badges that somebody owns, not those that the firm gives. */
  ownBadgesIn: { Dunmar: 'EV', Solvar: 'EV', 'Velmora*': 'ETV', 'TuvWendax*': 'TV', others: 'V' },
  /** People buy at a shop outside, in the tabbed shell. */
  hasExternalGoods: ['Velmora*'],
  /** What the pages are called where colleagues praise each other, in the tabbed shell. */
  kudosTitle: {
    380: 'Kudos',
    470: 'Başarının Fısıltısı',
    600: 'Kudos',
    610: 'Kudos',
    others: 'Başarının Dedikodusu',
  },
} as const satisfies Record<string, Row>;
