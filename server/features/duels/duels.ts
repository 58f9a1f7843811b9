import type { DuelInvitation } from '#/data/records';
import { day, minute } from '../../world/clock';
import { nameOf, partyOf } from '../../world/people';
import { localized } from '../../world/texts';
import { featureState, type World } from '../../world/World';
import { type Message, sendMessage } from '../messages/messages';
import { formLeaderboard } from '../quizzes/forms';
import { duelForm, duelPool, firstDuelId, type FormPlan, formsOf } from '../quizzes/formSeeds';

export const definitions = { pool: duelPool, friends: 902 };

export interface Duel {
  form: FormPlan;
  /** the challenger */
  from: string;
  to: string;
  /** "PND" requested, "WTG" accepted, "CON" running, "CMP" over, "CNL" canceled */
  status: string;
  time: number;
  /** The notification about the request, or about its acceptance. */
  notice?: Message;
  /** Players who aren't signed in. The back end plays for them. */
  simulated: string[];
}

export const duelsOf = featureState((world): Duel[] =>
  formsOf(world).flatMap((form) => {
    const [from, to] = form.parties ?? [];
    return from && to ? [{ form, from, to, status: 'CMP', time: form.begin, simulated: [] }] : [];
  }),
);

/** Returns the user's finished duels, with their winners. */
export function playedBy(world: World, uid: string): { duel: Duel; winner?: string }[] {
  return duelsOf(world)
    .filter((duel) => duel.status === 'CMP' && [duel.from, duel.to].includes(uid))
    .map((duel) => ({ duel, winner: formLeaderboard(world, duel.form)[0]?.Party?.PartyUId }));
}

const perDay = 10;
const requestExpiresAfterMs = 10 * minute;
const maxDurationMs = 10 * minute;
/** The back end accepts requests for players who aren't signed in after this time. */
const acceptAfterMs = 3000;

export const isAccepted = ({ status }: Duel) => status === 'WTG' || status === 'CON';
export const rivalOf = ({ from, to }: Duel, uid: string) => (from === uid ? to : from);
const isBetween = ({ from, to }: Duel, uid: string, other: string) =>
  [from, to].includes(uid) && [from, to].includes(other);

export function remaining(world: World, uid: string): number {
  const since = world.clock.now() - day;
  const begun = duelsOf(world).filter((duel) => duel.time > since && duel.status !== 'CNL');
  return Math.max(
    0,
    perDay - begun.filter(({ from, to, status }) => from === uid || (to === uid && status !== 'PND')).length,
  );
}

/** Returns the user's requested, accepted and running duels. */
export function open(world: World, uid: string): Duel[] {
  const now = world.clock.now();
  const isOpen = ({ status, time, form }: Duel) =>
    status === 'CON' ||
    (status === 'WTG' && now < form.end) ||
    (status === 'PND' && now - time < requestExpiresAfterMs);
  return duelsOf(world).filter((duel) => [duel.from, duel.to].includes(uid) && isOpen(duel));
}

export const current = (world: World, uid: string) => open(world, uid).find(isAccepted);

export function begin(world: World, from: string, to: string, status: 'PND' | 'WTG'): Duel {
  const now = world.clock.now();
  const definition = status === 'PND' ? definitions.friends : definitions.pool;
  const form = duelForm(firstDuelId + duelsOf(world).length, definition, [from, to], now);
  const simulated = [from, to].filter((uid) => !world.sessions.isSignedIn(uid));
  const duel: Duel = { form, from, to, status, time: now, simulated };
  form.duel = { isAccepted: () => !['PND', 'CNL'].includes(duel.status), accept: (uid) => join(world, duel, uid) };
  formsOf(world).push(form);
  duelsOf(world).push(duel);
  return duel;
}

const nameIn = (world: World, uid: string) => {
  const person = world.people.byUId.get(uid);
  return person ? nameOf(person) : '';
};

const link = 'brellium://duels';

/** Sends a duel request. Returns null on success, or else the code of the refusal. */
export function challenge(world: World, from: string, to: string): string | null {
  if (from === to || !world.people.byUId.has(to)) return '9109';
  if (open(world, from).length) return '9108';
  if (current(world, to)) return '9107';
  if (!remaining(world, to)) return '9106';
  const duel = begin(world, from, to, 'PND');
  const name = nameIn(world, from);
  const text = localized(`${name} seni düelloya davet ediyor.`, `${name} challenges you to a duel.`);
  const title = localized('Düello isteği', 'A duel request');
  duel.notice = sendMessage(world, { kind: 'notification', uid: to, name: title, text, link });
  return null;
}

/** Restarts the time limit, since a request can be accepted, or a duel started, just before it runs out. */
export function restartTimeLimit(world: World, { form }: Duel): void {
  form.end = world.clock.now() + maxDurationMs;
}

/** Withdraws the duel's notification, which is out of date now. */
export function withdrawNotice({ notice }: Duel): void {
  if (notice) notice.status = 'CNL';
}

/** Accepts a duel request. Returns null on success, or else the code of the refusal. */
export function accept(world: World, duel: Duel | undefined, uid: string): string | null {
  if (!duel || duel.status === 'CMP' || !open(world, uid).includes(duel)) {
    return duel?.status === 'CNL' ? '9009' : '9032';
  }
  if (isAccepted(duel)) return null;
  if (duel.to !== uid) return '9010';
  if (current(world, uid)) return '9031';
  if (current(world, duel.from)) return '9107';
  if (!remaining(world, uid)) return '9037';
  acceptRequest(world, duel);
  return null;
}

/** Accepts the request without any checks, and notifies the challenger. */
export function acceptRequest(world: World, duel: Duel): void {
  duel.status = 'WTG';
  withdrawNotice(duel);
  restartTimeLimit(world, duel);
  const name = nameIn(world, duel.to);
  const text = localized(`${name} düello isteğini kabul etti.`, `${name} has accepted your duel request.`);
  const title = localized('Rakibin bekliyor', 'Your opponent is waiting');
  duel.notice = sendMessage(world, { kind: 'notification', uid: duel.from, name: title, text, link });
}

/** Notifies the challenger, for whom the request would otherwise just disappear. */
export function notifyOfRefusal(world: World, { from, to }: Duel): void {
  const name = nameIn(world, to);
  const text = localized(`${name} düello isteğini kabul etmedi.`, `${name} has declined your duel request.`);
  sendMessage(world, {
    kind: 'notification',
    uid: from,
    name: localized('Düello isteğin reddedildi', 'Duel request declined'),
    text,
  });
}

/** Accepts a duel like `accept`, but with the codes that are used when a form is joined. */
function join(world: World, duel: Duel, uid: string): string | null {
  const codes: Partial<Record<string, string>> = { 9032: '9002', 9037: '9105' };
  const refusal = accept(world, duel, uid);
  return refusal && (codes[refusal] ?? refusal);
}

export const requestBetween = (world: World, uid: string, other: string) =>
  duelsOf(world).findLast((duel) => isBetween(duel, uid, other));

/** Accepts requests for players who aren't signed in. */
export function answerRequests(world: World): void {
  const now = world.clock.now();
  for (const duel of duelsOf(world)) {
    if (duel.status === 'PND' && duel.simulated.includes(duel.to) && now - duel.time > acceptAfterMs) {
      accept(world, duel, duel.to);
    }
  }
}

/** Returns the duel as this player sees it: `PartyUId` is the challenger, `Party` the other player. */
export function invitation(world: World, duel: Duel, uid: string): DuelInvitation {
  const rival = rivalOf(duel, uid);
  const isSent = duel.from === uid;
  return {
    FormId: duel.form.id,
    FormUType: 'DUEL',
    FormDefinitionId: duel.form.definitionId,
    PartyUId: isSent ? uid : rival,
    RefererPartyUId: isSent ? rival : uid,
    Party: partyOf(world, rival),
    FormParties: [partyOf(world, rival)],
    Status: duel.status,
  };
}
