import { expect, test } from 'vitest';
import type { FormQuestion } from '#/data/records';
import { worldOf } from '../../worlds';
import { runOf } from '../quizzes/forms';
import { formsOf } from '../quizzes/formSeeds';
import { answer, join, rightOptions } from '../quizzes/play';
import { Rounds } from './Rounds';

test("doesn't count questions from before a player joined as mistakes", () => {
  const world = worldOf('Demo');
  const [ayse, kemal] = world.people.all as [(typeof world.people.all)[0], (typeof world.people.all)[0]];
  // Two wrong answers end a run.
  const form = formsOf(world).find(({ kind, rule }) => kind === 'REAL' && rule?.FormTheory === 'WLS')!;
  world.clock.moved = form.begin - Date.now();
  const players = [ayse.uid];
  const answerCorrectly = (event: string, asked: unknown) => {
    const question = form.questions.find(({ id }) => id === (asked as FormQuestion).QuestionId);
    if (event !== 'question' || !question) return;
    answer(world, form, ayse.uid, { QuestionId: question.id, OptionIds: rightOptions(question) });
  };
  const rounds = new Rounds(world, form, () => players, [], answerCorrectly);
  let now = Date.now();
  // Each question takes two steps: one to ask it, one to show the answers.
  const goOn = (steps: number) => {
    for (let step = 0; step < steps; step++) rounds.advance((now += 60_000));
  };

  join(world, form, ayse);
  goOn(4);
  join(world, form, kemal);
  players.push(kemal.uid);
  goOn(1);
  expect(runOf(world, form, kemal.uid)).toMatchObject({ status: 'CON', answers: { size: 2 } });
  goOn(1);
  expect(runOf(world, form, kemal.uid)).toMatchObject({ status: 'CON', answers: { size: 3 } });
  goOn(2);
  expect(runOf(world, form, kemal.uid)?.status).toBe('FLR');
});
