import { settings } from '../settings';
import type { Row } from './Row';

export const homeOptions = {
  /** What stands on the home page below its messages, from top to bottom, in the tabbed shell. */
  homeBlocks: {
    Lumbek: ['evaluationCards', 'tiles'],
    370: ['tiles'],
    380: ['tiles'],
    390: ['journeys', 'tiles'],
    470: ['miniCards', 'targets', 'tiles'],
    480: ['miniCards', 'currentLevel', 'activities'],
    550: ['salesTargets', 'tiles'],
    others: ['missions', 'tiles'],
  },
  /** The same in the shell of the electronics tenants. */
  electronicsHomeBlocks: {
    DunmarIfa: ['evaluations', 'levels', 'activitiesAlone'],
    others: ['evaluations', 'levels', 'badges'],
  },
  /** The home page of the electronics tenants ends with the news. */
  hasHomeNews: ['DunmarIfa'],
  /** The names under which the server keeps the home page's mission, and its list of missions. */
  homeMission: { 470: 'HomeMissions', 480: 'HomeMissions', others: 'HomeMission' },
  homeMissions: { 550: 'HomeMission', others: 'HomeMissions' },
  /** The shortcuts at the foot of the home page; others see the badges that they have won last. */
  homeTiles: {
    380: 'kudosAndBadges',
    390: 'campaigns',
    470: 'whispers',
    600: 'kudosAndBadges',
    610: 'kudosAndBadges',
    others: null,
  },
  /** Behind targets and figures on the home page. */
  homeGround: { 'Velmora*': '#9B6F3F0D', others: null },
  /** A short way from the home page to one's performance. */
  hasPerformanceButton: ['Solvar', 'SolvarPre', 'Velmora*'],

  /** Of several missions on the home page, the last one stands first. */
  hasLastMissionFirst: ['DunmarIfa'],
  /** How full the bars of the home page's targets are drawn, where that is not the main colour. */
  homeTrackColor: { 'Zarel*': '#44C0EB', others: null },
  /** A link beside the target on the home page leads to all missions. */
  linksAllTargets: ['Zarel*'],
  /** Figures on the home page stand alone, without those of the period before. */
  hasShortFigures: ['DunmarIfa'],

  /** Each page of the home's missions is named for its level, not all of them for the mission in view. */
  namesHomeLevels: ['Solvar'],
  /** The end of a gauge is written the English way. */
  hasEnglishGauges: ['Solvar*'],
  /** Of a ranking's first ones, the home shows the place, too. */
  showsRankTop: ['Velmora*'],
  /** Something lies along the lower edge of the home page, which the manager's button must not cover. */
  hasHighManagerButton: ['Velmora*'],

  /** People sign out in the header of the home page. */
  hasHomeSignOut: ['Velmora*'],
  /** The shape of the bell in the header, in the tabbed shell and in that of the electronics tenants. */
  homeBell: { 'Zarel*': 'outline', 'Velmora*': 'coloured', others: 'white' },
  /** Beside mottos and announcements, the header leads to short films. */
  hasShorts: [{ appId: settings.zarelSecondAppId }],
  /** People agree to the privacy policy and to messages on their home page. */
  asksForConsents: ['TuvWendax*'],
  /** The banners on the home page are as high as half of their width. */
  hasTallMottos: [390],
  /** Announcements for one person stand apart from those for the whole shop. */
  splitsAnnouncements: { DunmarIfa: false, others: true },
  /** How long the picture of a story stays, in ms. */
  storyMs: { 'Velmora*': 20_000, others: 5000 },
  /** Whoever comes back after their token has ended starts anew. */
  leavesWithToken: [470],
} as const satisfies Record<string, Row>;
