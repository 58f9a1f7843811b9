import { partyOf } from '../../world/people';
import type { World } from '../../world/World';
import { countActivity } from '../missions/progress';
import { duelWon } from '../missions/seeds/league';
import { formLeaderboard, runOf } from '../quizzes/forms';
import { end, join } from '../quizzes/play';
import { withdrawNotice, type Duel, restartTimeLimit, rivalOf } from './duels';
import { Rounds } from './Rounds';

/** The `Status` that `duel_done` sends to the app. */
export const endings = { played: 0, cancelled: 1, notStarted: 2, notJoined: 3, left: 4 };

const greetingDelayMs = 1000;
const connectTimeoutMs = 60_000;
const readyTimeoutMs = 25_000;
const reconnectTimeoutMs = 20_000;

interface Connections {
  isConnected(uid: string): boolean;
  send(uid: string, event: string, ...values: unknown[]): void;
}

/** Runs an accepted duel, from the moment that the first player connects until the end. */
export class LiveDuel {
  ending: number | null = null;
  /** Players who don't know yet that the duel is over. */
  readonly missedBy = new Set<string>();
  private greetedAt = 0;
  private readonly ready = new Set<string>();
  private readonly disconnectedAt = new Map<string, number>();
  private sentSecond = 0;
  private readonly rounds: Rounds;

  constructor(
    private readonly world: World,
    readonly duel: Duel,
    private readonly connections: Connections,
    private readonly openedAt: number,
  ) {
    this.rounds = new Rounds(
      world,
      duel.form,
      () => this.players,
      duel.simulated,
      (event, ...values) => this.toAll(event, ...values),
    );
  }

  get players(): string[] {
    return [this.duel.from, this.duel.to];
  }

  /** Sends the current state to a player who has connected or reconnected. */
  welcome(uid: string): void {
    if (this.greetedAt) this.greet(uid);
    if (this.duel.status === 'CON') {
      this.rounds.repeat((event, ...values) => this.connections.send(uid, event, ...values));
    }
  }

  /** Marks a player as ready. Ignored until both have connected. */
  setReady(uid: string): void {
    if (this.greetedAt) this.ready.add(uid);
  }

  /** Ends the duel because a player has left, or hasn't come back in time. */
  leave(uid: string): void {
    if (this.duel.status === 'WTG') this.close(endings.cancelled);
    // After the last answer, a player can leave without losing.
    else if (runOf(this.world, this.duel.form, uid)?.status === 'CON') this.close(endings.left, uid);
  }

  advance(now = Date.now()): void {
    if (this.ending !== null) return;
    if (this.duel.status === 'CON') this.play(now);
    else if (this.greetedAt) this.waitForBoth(now);
    else this.waitForRival(now);
  }

  close(ending: number, lostBy?: string): void {
    const { duel, world } = this;
    this.ending = ending;
    const isDecided = ending !== endings.cancelled && ending !== endings.notStarted;
    duel.status = isDecided ? 'CMP' : 'CNL';
    withdrawNotice(duel);
    duel.form.lostBy = lostBy;
    duel.form.end = Math.min(duel.form.end, world.clock.now());
    for (const uid of isDecided ? this.players : []) {
      // The result also lists a player who has never connected.
      const run = runOf(world, duel.form, uid);
      if (run?.status === 'CON') end(world, duel.form, run, uid === lostBy ? 'FLR' : 'CMP');
    }
    const winners = isDecided ? formLeaderboard(world, duel.form).filter(({ Rank }) => Rank === 1) : [];
    if (winners.length === 1) countActivity(world, winners[0]?.Party?.PartyUId ?? '', duelWon, { earned: 1 });
    for (const uid of this.players) {
      if (this.connections.isConnected(uid)) this.sendEnd(uid);
      else this.missedBy.add(uid);
    }
  }

  /** Tells a player that the duel is over. `left` means that the rival has left, so the one who did gets `played`. */
  sendEnd(uid: string): void {
    this.missedBy.delete(uid);
    this.connections.send(uid, 'duel_done', { Status: uid === this.duel.form.lostBy ? endings.played : this.ending });
  }

  private waitForRival(now: number) {
    const missing = this.players.filter((uid) => !this.isPresent(uid));
    if (!missing.length) {
      if (now - this.openedAt < greetingDelayMs) return;
      this.greetedAt = now;
      for (const uid of this.players) this.greet(uid);
      return;
    }
    const left = this.openedAt + connectTimeoutMs - now;
    if (left > 0) this.countDown(left);
    else if (missing.length > 1) this.close(endings.notStarted);
    else {
      this.joinBoth();
      this.close(endings.notJoined, missing[0]);
    }
  }

  private waitForBoth(now: number) {
    if (this.players.every((uid) => this.ready.has(uid) || this.duel.simulated.includes(uid))) {
      this.joinBoth();
      this.duel.status = 'CON';
      this.toAll('duel_start');
      this.rounds.advance(now);
    } else if (now - this.greetedAt > readyTimeoutMs) this.close(endings.notStarted);
  }

  private play(now: number) {
    this.rounds.advance(now);
    if (this.rounds.isOver) return this.close(endings.played);
    for (const uid of this.players) {
      if (this.isPresent(uid)) this.disconnectedAt.delete(uid);
      else if (!this.disconnectedAt.has(uid)) this.disconnectedAt.set(uid, now);
    }
    const [first] = [...this.disconnectedAt].sort((a, b) => a[1] - b[1]);
    if (!first) return;
    const left = first[1] + reconnectTimeoutMs - now;
    if (left > 0) this.countDown(left);
    else this.leave(first[0]);
  }

  private countDown(leftMs: number) {
    const second = Math.ceil(leftMs / 1000);
    if (second !== this.sentSecond) this.toAll('timeout_userconnection', second);
    this.sentSecond = second;
  }

  private joinBoth() {
    restartTimeLimit(this.world, this.duel);
    withdrawNotice(this.duel);
    for (const uid of this.players) {
      const person = this.world.people.byUId.get(uid);
      if (person) join(this.world, this.duel.form, person);
    }
  }

  private greet(uid: string) {
    const parties = [uid, rivalOf(this.duel, uid)].map((one) => partyOf(this.world, one));
    this.connections.send(uid, 'duel_ready', this.duel.form.id, parties);
  }

  private isPresent(uid: string) {
    return this.duel.simulated.includes(uid) || this.connections.isConnected(uid);
  }

  private toAll(event: string, ...values: unknown[]) {
    for (const uid of this.players) this.connections.send(uid, event, ...values);
  }
}
