import type { World } from '../../world/World';
import { runsOf } from '../quizzes/forms';
import type { FormPlan } from '../quizzes/formSeeds';
import { join } from '../quizzes/play';
import { endings } from './LiveDuel';
import { Rounds } from './Rounds';

/** Users who join within this time start together. */
const startDelayMs = 5000;
const simulatedPlayers = 3;

/** A quiz that all users who have joined play at the same time. */
export class LiveQuiz {
  isOver = false;
  private readonly beginsAt = Date.now() + startDelayMs;
  private readonly rounds: Rounds;
  private readonly simulated: string[];

  constructor(
    private readonly world: World,
    readonly form: FormPlan,
    private readonly send: (uid: string, event: string, ...values: unknown[]) => void,
  ) {
    // Add players who aren't signed in, so that nobody plays alone.
    const others = world.people.all.filter(({ uid }) => !world.sessions.isSignedIn(uid)).slice(0, simulatedPlayers);
    this.simulated = others.filter((person) => join(world, form, person) === null).map(({ uid }) => uid);
    this.rounds = new Rounds(
      world,
      form,
      () => this.players(),
      this.simulated,
      (...message) => this.toAll(...message),
    );
  }

  welcome(uid: string): void {
    this.rounds.repeat((event, ...values) => this.send(uid, event, ...values));
  }

  advance(now = Date.now()): void {
    if (this.isOver || now < this.beginsAt) return;
    const players = this.players();
    this.rounds.advance(now);
    this.isOver = this.rounds.isOver;
    if (this.isOver) for (const uid of players) this.send(uid, 'duel_done', { Status: endings.played });
  }

  players(): string[] {
    return [...runsOf(this.world).values()].filter(({ formId }) => formId === this.form.id).map(({ uid }) => uid);
  }

  private toAll(event: string, ...values: unknown[]) {
    for (const uid of this.players()) this.send(uid, event, ...values);
  }
}
