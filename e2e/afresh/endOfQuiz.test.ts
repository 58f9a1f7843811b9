import './nothingDrawn';
import { expect, it, vi } from 'vitest';
import { createScreenStore, failedTriggers } from '#/data/core';
import { myMechanicAction as a } from '#/data/mechanic';
import { playSlices } from '#/features/quizzes/play/playSlices';
import { formRequest, questionSteps } from '#/features/quizzes/play/steps/questionSteps';

it('a quiz without a question left, of which nobody can say how it has ended, can be asked for again', async () => {
  const answers: Record<string, [status: number, text: string]> = {
    'Current/Forms/7': [200, '{"FormId":7}'],
    FormQuestions: [200, '[]'],
  };
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
  vi.stubGlobal('fetch', async (url: string) => {
    const [status, text] = Object.entries(answers).find(([path]) => url.includes(path))![1];
    return { status, headers: new Headers(), text: async () => text };
  });
  const store = createScreenStore(playSlices, questionSteps);
  const info = () => store.getState().currentInfo;
  store.dispatch(formRequest({ FormId: 7 }, { name: 'currentInfo' }));
  await vi.waitFor(() => expect(info().formDetail).toEqual({ FormId: 7 }));
  answers['Current/Forms/7'] = [500, ''];
  void store.ask(a.loadFormQuestions, 7);
  await vi.waitFor(() => expect(failedTriggers(info(), [a.loadCurrentUserFormDetail])).toHaveLength(1));
});
