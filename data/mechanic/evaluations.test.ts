/*
 * Checks, through a real screen store and a mocked answer, that the dashboard reducer drops
 * incomplete groups.
 */
import { expect, it } from 'vitest';
import { createScreenStore } from '../core/store/createScreenStore';
import { mockFetch } from '../core/mockFetch';
import { myMechanicAction, myMechanicReducer } from '.';

it('leaves out groups of evaluations without a main one', async () => {
  // The first group has an empty root and must vanish; the second, with `e1`, must stay.
  mockFetch(200, '[{"RootEvaluation":{}},{"RootEvaluation":{"EvaluationUId":"e1"}}]');
  const store = createScreenStore({ currentInfo: { groups: myMechanicReducer.evaluationDashboard } });
  await store.sendRequest(myMechanicAction.loadCurrentUserEvaluationDashboard);
  expect(store.getState().currentInfo.groups).toEqual([{ RootEvaluation: { EvaluationUId: 'e1' } }]);
});
