import { settings } from '../settings';
import type { Row } from './Row';

export const performanceOptions = {
  /** Cards of figures are plain surfaces in the firm's own colours. */
  hasFlatFigures: ['Hollisbrand*'],
  /** The colours that its cards of activities run between, in their order. */
  activityColors: {
    DunmarIfa: [
      ['#5b6670', '#8594a1'],
      ['#e92229', '#e34045'],
      ['#231f20', '#575051'],
    ],
    others: null,
  },
  /** Whoever has no figures yet is told what will be there. */
  announcesFigures: ['DunmarIfa'],
  /** A number of cubes is the sum of all sales. */
  namesTotalSales: ['Zarel*'],
  /** The guided tour passes over people's performance. */
  skipsPerformanceTour: ['TuvWendax*'],
  /** Figures can be looked at without what is declared but not approved. */
  canLeaveOutDeclared: ['Zarel*'],
  /** The activities to choose from are packages. */
  sellsPackages: ['Zarel', 'ZarelPVY'],
  roundsTotals: ['Zarel', 'ZarelPVY'],
  /** A figure that has fallen is no reason for red. */
  takesFallsCalmly: ['Solvar', 'SolvarPre'],
  /** Managers compare the leaders of their teams. */
  comparesTeamLeaders: ['Zarel*'],
  /** Managers are asked at once whose trend they want to see. */
  asksWhoseTrend: ['Zarel*'],
  /** Trends are offered without the groups of evaluations. */
  hidesEvaluationGroups: [{ appId: settings.plainTrendAppId }],
  /** What floats over the home page: the way to declare a sale, to one's grade, or menus for both and more. */
  floatingButton: { DunmarIfa: 'declare', Dunmar: 'grade', others: 'menus' },
} as const satisfies Record<string, Row>;
