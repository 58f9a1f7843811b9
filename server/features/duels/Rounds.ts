import type { FormQuestion } from '#/data/records';
import { partyOf } from '../../world/people';
import type { World } from '../../world/World';
import { runOf } from '../quizzes/forms';
import type { FormPlan } from '../quizzes/formSeeds';
import { answer, openQuestions, rightOptions } from '../quizzes/play';

type Send = (event: string, ...values: unknown[]) => void;

const resultMs = 2000;
/** An answer that was sent at the last moment may arrive this much later. */
const graceMs = 1000;

/** Asks several players the questions of a form at the same time. Call `advance` regularly. */
export class Rounds {
  isOver = false;
  private at = -1;
  private question: FormQuestion | null = null;
  private endsAt = 0;
  private isShown = false;
  /** When the back end will answer for players who aren't signed in. */
  private readonly answerTimes = new Map<string, number>();

  constructor(
    private readonly world: World,
    private readonly form: FormPlan,
    private readonly players: () => string[],
    private readonly simulated: readonly string[],
    private readonly toAll: Send,
  ) {}

  /** Goes on when all players have answered or the time is up. */
  advance(now = Date.now()): void {
    if (this.isOver) return;
    if (!this.question) return this.ask(now);
    if (this.isShown) {
      if (now >= this.endsAt) this.ask(now);
      return;
    }
    for (const [uid, answersAt] of this.answerTimes) if (now >= answersAt) this.answerAs(uid);
    if (now >= this.endsAt || this.players().every((uid) => this.hasAnswered(uid))) this.showAnswers(now);
  }

  /** Sends the current question again, for a player who has reconnected. */
  repeat(send: Send, now = Date.now()): void {
    if (!this.question || this.isShown) return;
    send('question', this.question);
    send('question_time', Math.max(0, Math.ceil((this.endsAt - graceMs - now) / 1000)));
  }

  private ask(now: number) {
    this.at++;
    const wanted = this.form.questions[this.at]?.id;
    this.question = null;
    for (const uid of this.players()) {
      this.skipMissed(uid);
      const [question] = openQuestions(this.world, this.form, uid, '');
      // Without a start time, the app counts from when the question arrives. The clocks of phones can be wrong.
      if (question && question.QuestionId === wanted) this.question = { ...question, StartTime: null };
    }
    this.isOver = !this.question;
    if (!this.question) return;
    const seconds = Number(this.question.Duration ?? 0);
    this.endsAt = now + seconds * 1000 + graceMs;
    this.isShown = false;
    this.answerTimes.clear();
    for (const uid of this.simulated) this.answerTimes.set(uid, now + 1500 + Math.random() * 4500);
    this.toAll('question', this.question);
  }

  private showAnswers(now: number) {
    const plan = this.form.questions[this.at];
    if (!plan) return;
    const players = this.players();
    for (const uid of players) this.pass(uid, plan.id);
    this.isShown = true;
    this.endsAt = now + resultMs;
    this.toAll('answer_stats', {
      QuestionId: plan.id,
      CorrectOptionIds: rightOptions(plan),
      PartyAnswers: players.map((uid) => ({
        Party: partyOf(this.world, uid),
        AnswerOptionIds: runOf(this.world, this.form, uid)?.answers.get(plan.id)?.optionIds ?? [],
      })),
    });
  }

  private hasAnswered(uid: string): boolean {
    const run = runOf(this.world, this.form, uid);
    return run?.status !== 'CON' || run.answers.has(Number(this.question?.QuestionId));
  }

  private pass(uid: string, QuestionId: number) {
    if (runOf(this.world, this.form, uid)?.answers.has(QuestionId)) return;
    answer(this.world, this.form, uid, { QuestionId, AnswerType: 'PSS' });
  }

  /** For a player who has joined late, earlier questions count neither as correct nor as wrong. */
  private skipMissed(uid: string) {
    const answers = runOf(this.world, this.form, uid)?.answers;
    for (const { id } of this.form.questions.slice(0, this.at)) {
      if (!answers?.has(id)) answers?.set(id, { optionIds: [], text: '', isRight: null });
    }
  }

  private answerAs(uid: string) {
    this.answerTimes.delete(uid);
    const plan = this.form.questions[this.at];
    const options = this.question?.QuestionOptions ?? [];
    if (!plan || !options.length) return;
    const guess = options[Math.floor(Math.random() * options.length)];
    const OptionIds = Math.random() < 0.5 ? rightOptions(plan) : [guess?.QuestionOptionId];
    answer(this.world, this.form, uid, { QuestionId: plan.id, AnswerType: 'ANS', OptionIds });
  }
}
