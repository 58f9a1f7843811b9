import { settings } from '../settings';
import type { Row } from './Row';

export const performanceOptions = {
  /** Cards with figures have a plain background in the tenant's colors. */
  hasFlatFigures: ['Hollisbrand*'],
  /** The gradients of the activity cards, from left to right. Null means the default ones. */
  activityColors: {
    DunmarIfa: [
      ['#5b6670', '#8594a1'],
      ['#e92229', '#e34045'],
      ['#231f20', '#575051'],
    ],
    others: null,
  },
  /** Users without figures are told what they will see here. */
  announcesFigures: ['DunmarIfa'],
  /** A label for total sales replaces the cube icon. */
  namesTotalSales: ['Zarel*'],
  /** The guided tour skips the user's performance. */
  skipsPerformanceTour: ['TuvWendax*'],
  /** Users can exclude declared sales that aren't approved yet. */
  canLeaveOutDeclared: ['Zarel*'],
  /** The activities in the list of figures are called packages. */
  sellsPackages: ['Zarel*'],
  roundsTotals: ['Zarel*'],
  /** Falling figures are gray, not red. */
  hasGrayDeclines: ['Solvar*'],
  /** In one of this tenant's apps, a line below the totals says that they are net: see `settings.netTotalsAppId`. */
  explainsNetTotals: ['Solvar*'],
  /** Managers compare the leaders of their teams. */
  comparesTeamLeaders: ['Zarel*'],
  /** Managers first choose whose trend they want to see. */
  asksWhoseTrend: ['Zarel*'],
  /** Users can't choose a trend by group of evaluations. */
  hidesEvaluationGroups: [{ appId: settings.plainTrendAppId }],
  /** What the floating button of the home screen opens: declaring a sale, the user's grade, or menus with more. */
  floatingButton: { DunmarIfa: 'declare', Dunmar: 'grade', others: 'menus' },
} as const satisfies Record<string, Row>;
