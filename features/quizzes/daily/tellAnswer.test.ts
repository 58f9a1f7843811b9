import { expect, it, vi } from 'vitest';
import { createScreenStore } from '#/data/core';
import { recordRequests } from '#/data/core/recordRequests';
import { myMechanicAction as a } from '#/data/mechanic';
import type { FormAnswerResult, Result } from '#/data/records';
import { type Notice, tell } from '#/ui-kit/dialog';
import { dailySlices } from './dailySteps';
import { tellAnswer } from './tellAnswer';

// Both need a screen.
vi.mock('#/ui-kit/dialog', async () => ({ tell: vi.fn(), ...(await import('#/ui-kit/dialog/afterPress')) }));
vi.mock('#/ui-kit/navigation', () => ({ navigate: vi.fn() }));

const name = 'currentInfo';

it.each<[string, Result<FormAnswerResult>, string | undefined]>([
  ['right', { IsError: false, Data: { IsCorrect: true } }, 'form_success_answer'],
  ['wrong', { IsError: false, Data: { IsCorrect: false } }, 'form_wrong_answer'],
  ['taken', { IsError: false }, 'quiz_answer_default_message'],
  ['too late', { IsError: false, Data: { IsCorrect: false, QuestionStatus: 'EXP' } }, undefined],
])('an answer that is %s is told, and the next question is asked for', (_what, result, text) => {
  vi.mocked(tell).mockClear();
  const sent = recordRequests();
  const store = createScreenStore({ currentInfo: dailySlices }, tellAnswer);
  store.dispatch(a.setFormDetail.triggerWithName(name, { FormId: 7 }));
  store.dispatch(a.answerQuestion.successWithName(name, result));
  const notice = vi.mocked(tell).mock.calls[0]?.[0] as Notice | undefined;
  expect(notice?.text).toBe(text);
  expect(sent).toHaveLength(text ? 0 : 1);
  notice?.onPress?.();
  expect(sent[0]?.url).toContain('/FormQuestions?formId=7');
});
