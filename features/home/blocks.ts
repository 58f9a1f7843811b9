import { currentRoot } from '#/shell/routes/currentRoot';
import { tenant } from '#/ui-kit/theme/tenant';

/** The data that blocks need. `choiceEpics.ts` and `missionEpics.ts` load it for the viewed party. */
export type Need =
  | 'mission'
  | 'missions'
  | 'ranking'
  | 'missionDetail'
  | 'evaluations'
  | 'dashboard'
  | 'history'
  | 'activities'
  | 'badges'
  | 'grading';

/** The blocks below the messages, with the data that each needs. */
const needs = {
  /** A strip with the levels of the tenant's home mission and of all missions in its list. */
  levels: ['mission', 'missions'],
  /** A carousel with the levels of the home mission only, and with evaluations. */
  missions: ['mission', 'ranking', 'evaluations'],
  targets: ['mission', 'ranking', 'evaluations'],
  salesTargets: ['missions', 'ranking', 'missionDetail', 'evaluations'],
  /** Only the current level. */
  currentLevel: ['mission'],
  evaluations: ['evaluations'],
  evaluationCards: ['dashboard'],
  miniCards: ['history'],
  activities: ['dashboard', 'activities'],
  /** Like `activities`, but shows evaluations only if another block loads `dashboard`. */
  activitiesAlone: ['activities'],
  journeys: [],
  badges: ['badges'],
  tiles: [],
} as const satisfies Record<string, readonly Need[]>;

export type BlockName = keyof typeof needs;

/** Returns the tenant's blocks from top to bottom. */
export function homeBlocks(): readonly BlockName[] {
  const blocks: readonly BlockName[] =
    currentRoot === 'E' ? ['levels', 'tiles'] : currentRoot === 'V' ? tenant.homeBlocksInV : tenant.homeBlocks;
  return blocks.map((name) => (name === 'tiles' && !tenant.homeTiles ? 'badges' : name));
}

export function isNeeded(need: Need): boolean {
  if (need === 'grading') return currentRoot === 'V' && tenant.floatingButton === 'grade';
  return homeBlocks().some((block) => (needs[block] as readonly Need[]).includes(need));
}
