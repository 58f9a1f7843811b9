import { expect, it, vi } from 'vitest';
import { createScreenStore, focusedScreen } from '#/data/core';
import { mockFetch } from '#/data/core/mockFetch';
import { myMechanicAction as a } from '#/data/mechanic';
import type { FormAnswerResult, Result } from '#/data/records';
import type { AlertOptions } from '#/ui-kit/dialog';
import { dailySlices, openDailyForm } from './dailyForm';
import { showDailyAnswer } from './showDailyAnswer';

const name = 'currentInfo';
const turn = () => new Promise((resolve) => setTimeout(resolve));

it.each<[string, Result<FormAnswerResult>, string | undefined]>([
  ['a correct answer', { IsError: false, Data: { IsCorrect: true } }, 'form_success_answer'],
  ['a wrong answer', { IsError: false, Data: { IsCorrect: false } }, 'form_wrong_answer'],
  ['an answer without a result', { IsError: false }, 'quiz_answer_default_message'],
  ['a late answer, without an alert', { IsError: false, Data: { IsCorrect: false, QuestionStatus: 'EXP' } }, undefined],
])('loads the next question after %s', async (_what, result, text) => {
  const sent = mockFetch();
  const store = createScreenStore({ currentInfo: dailySlices }, [showDailyAnswer]);
  const showAlert = vi.fn<(notice: AlertOptions) => void>();
  store.screen = Object.assign(focusedScreen(), { showAlert });
  store.dispatch(a.loadDailyForms.successWithName(name, [{ FormId: 7 }]));
  store.dispatch(a.answerQuestion.successWithName(name, result));
  const notice = showAlert.mock.calls[0]?.[0];
  expect(notice?.text).toBe(text);
  await turn();
  expect(sent).toHaveLength(text ? 0 : 1);
  notice?.onPress?.();
  await turn();
  expect(sent[0]?.url).toContain('/FormQuestions?formId=7');
});

it('does not start the time of the question if the user leaves while joining', async () => {
  const sent = mockFetch();
  const store = createScreenStore({ currentInfo: dailySlices });
  store.screen = focusedScreen();
  store.dispatch(a.loadDailyForms.successWithName(name, [{ FormId: 7 }]));
  const opening = openDailyForm(store.in(name));
  store.screen.close();
  await opening;
  expect(sent[0]?.url).toContain('/Forms/7/Join');
  expect(sent.filter(({ url }) => url.includes('/FormQuestions'))).toEqual([]);
});
