import { currentRoot } from '#/shell/routes/currentRoot';
import { tenant } from '#/ui-kit/theme/tenant';

/** What a home page loads for its blocks, for whomever it shows. */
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

/** The blocks below the messages, each with what it shows. */
const needs = {
  /** A strip with every level of every mission that the tenant puts there. */
  levels: ['mission', 'missions'],
  /** The same missions and some figures, as pages to turn. */
  missions: ['mission', 'ranking', 'evaluations'],
  targets: ['mission', 'ranking', 'evaluations'],
  salesTargets: ['missions', 'ranking', 'missionDetail', 'evaluations'],
  /** Only the level that somebody is at. */
  currentLevel: ['mission'],
  evaluations: ['evaluations'],
  evaluationCards: ['dashboard'],
  miniCards: ['history'],
  activities: ['dashboard', 'activities'],
  /** The main activities alone, without the evaluations that would take their place. */
  activitiesAlone: ['activities'],
  journeys: [],
  badges: ['badges'],
  tiles: [],
} as const satisfies Record<string, readonly Need[]>;

export type BlockName = keyof typeof needs;

/** What the tenant in force has on its home page, from top to bottom. */
export function homeBlocks(): readonly BlockName[] {
  const blocks: readonly BlockName[] =
    currentRoot === 'E' ? ['levels', 'tiles'] : currentRoot === 'V' ? tenant.electronicsHomeBlocks : tenant.homeBlocks;
  return blocks.map((name) => (name === 'tiles' && !tenant.homeTiles ? 'badges' : name));
}

export function isNeeded(need: Need): boolean {
  if (need === 'grading') return currentRoot === 'V' && tenant.floatingButton === 'grade';
  return homeBlocks().some((block) => (needs[block] as readonly Need[]).includes(need));
}
