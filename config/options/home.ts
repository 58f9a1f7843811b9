import { ids } from '../ids';
import { settings } from '../settings';
import type { Row } from './Row';

// Tenants are selected by theme key, by firm ('Velmora*' includes its test tenants), or by the tenant id in the token.

export const homeOptions = {
  /** In root T, what the home screen shows below its messages, from top to bottom. */
  homeBlocks: {
    Lumbek: ['evaluationCards', 'tiles'],
    [ids.kuzeyMarket]: ['tiles'],
    [ids.lumbek]: ['tiles'],
    [ids.tuvWendax]: ['journeys', 'tiles'],
    [ids.velmora]: ['miniCards', 'targets', 'tiles'],
    [ids.guneyTeknoloji]: ['miniCards', 'currentLevel', 'activities'],
    [ids.orvik]: ['salesTargets', 'tiles'],
    others: ['missions', 'tiles'],
  },
  /** The same for root V. */
  homeBlocksInV: {
    DunmarIfa: ['evaluations', 'levels', 'activitiesAlone'],
    others: ['evaluations', 'levels', 'badges'],
  },
  /** In root V, the home screen ends with the latest news. */
  hasHomeNews: ['DunmarIfa'],
  /**
   * The server's keys for the mission of the home screen, and for its list of missions. Some servers use the plural for
   * the mission, or the singular for the list.
   */
  homeMission: { [ids.velmora]: 'HomeMissions', [ids.guneyTeknoloji]: 'HomeMissions', others: 'HomeMission' },
  homeMissions: { [ids.orvik]: 'HomeMission', others: 'HomeMissions' },
  /** What the "tiles" block of the home screen shows. Null means the user's latest badges. */
  homeTiles: {
    [ids.lumbek]: 'kudosAndBadges',
    [ids.tuvWendax]: 'campaigns',
    [ids.velmora]: 'whispers',
    [ids.hollisbrand]: 'kudosAndBadges',
    [ids.hollisbrandTest]: 'kudosAndBadges',
    others: null,
  },
  /** The background of targets and figures on the home screen. */
  homeFigureBackground: { 'Velmora*': '#9B6F3F0D', others: null },
  /** The home screen has a button that opens the user's performance. */
  hasPerformanceButton: ['Solvar*', 'Velmora*'],

  /** The home screen shows the last of several missions first. */
  hasLastMissionFirst: ['DunmarIfa'],
  /** The progress bar of the home screen's target. Null means the primary color. */
  homeProgressColor: { 'Zarel*': '#44C0EB', others: null },
  /** A link beside the target on the home screen opens all missions. */
  linksAllTargets: ['Zarel*'],
  /** Figures on the home screen have no comparison with the previous period. */
  hasShortFigures: ['DunmarIfa'],

  /** On the home screen, each page of a mission has the name of its level instead of the mission's. */
  namesHomeLevels: ['Solvar'],
  /** Targets on gauges are in English number format, and the level cards of the home screen have a gradient. */
  hasEnglishGauges: ['Solvar*'],
  /** The home screen also shows the user's rank if it is among the first. */
  showsTopRank: ['Velmora*'],
  /** The manager's button is higher up, because the home screen has other buttons at its lower edge. */
  hasHighManagerButton: ['Velmora*'],

  /** The header of the home screen has a sign-out button. */
  hasHomeSignOut: ['Velmora*'],
  /** The bell in the header of the home screen. */
  homeBell: { 'Zarel*': 'outline', 'Velmora*': 'colored', others: 'white' },
  /** Short videos have a tab beside mottos and announcements. */
  hasShorts: [{ appId: settings.zarelSecondAppId }],
  /** The home screen asks users to accept the privacy policy and messages. */
  asksForConsents: ['TuvWendax*'],
  /** The mottos on the home screen are half as high as they are wide. */
  hasTallMottos: [ids.tuvWendax],
  /** In root V, users switch between announcements for them and for their shop. */
  splitsAnnouncements: { DunmarIfa: false, others: true },
  /** How long a story shows each picture, in milliseconds. */
  storyMs: { 'Velmora*': 20_000, others: 5000 },
} as const satisfies Record<string, Row>;
