import type { DuelInvitation } from '#/data/records';
import { partyOf } from '../../world/people';
import { part, type World } from '../../world/World';
import { duelForm, formsOf } from '../quizzes/formSeeds';

export interface Duel {
  formId: number;
  /** who asked */
  from: string;
  to: string;
  /** "PND" asked, "WTG" accepted, "CNL" turned down */
  status: string;
  time: number;
}

export interface Duels {
  all: Duel[];
  /** People who wait for anybody to play against. */
  pool: Set<string>;
}

export const duelsOf = part((): Duels => ({ all: [], pool: new Set() }));

const perDay = 10;

export function remaining(world: World, uid: string): number {
  const dayBefore = world.clock.now() - 24 * 60 * 60_000;
  return Math.max(
    0,
    perDay - duelsOf(world).all.filter((duel) => duel.from === uid && duel.time > dayBefore).length,
  );
}

/** Null when it was asked for, or the code of the refusal. */
export function challenge(world: World, from: string, to: string): string | null {
  if (from === to || !world.people.byUId.has(to)) return '9109';
  if (!remaining(world, to)) return '9106';
  if (open(world, from).some((duel) => duel.from === from || duel.to === to)) return '9108';
  const formId = 70_001 + duelsOf(world).all.length;
  formsOf(world).push(duelForm(formId, [from, to], world.clock.now()));
  duelsOf(world).all.push({ formId, from, to, status: 'PND', time: world.clock.now() });
  return null;
}

/** What is asked for or accepted and not over yet. */
export function open(world: World, uid: string): Duel[] {
  const now = world.clock.now();
  return duelsOf(world).all.filter(
    (duel) => [duel.from, duel.to].includes(uid) && duel.status !== 'CNL' && now - duel.time < 10 * 60_000,
  );
}

/** Who asked whom can only be read from which of the two ids equals the other person's. */
export function invitation(world: World, duel: Duel, uid: string): DuelInvitation {
  const rival = duel.from === uid ? duel.to : duel.from;
  const isSent = duel.from === uid;
  return {
    FormId: duel.formId,
    FormUType: 'DUEL',
    FormDefinitionId: 902,
    PartyUId: isSent ? uid : rival,
    RefererPartyUId: isSent ? rival : uid,
    Party: partyOf(world, rival),
    FormParties: [partyOf(world, rival)],
    Status: duel.status,
  };
}
