import { useSelector } from 'react-redux';
import { createScreenStore, NativeLoader, type StateOf } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { EvaluationDashboardItem } from '#/data/records';
import { managerChoice } from '#/shell/manager/managerChoice';
import type { ScreenProps } from '#/shell/routes/ScreenProps';

const { loadCurrentUserEvaluationDashboard, loadUserEvaluationDashboard } = myMechanicAction;

const slices = { currentInfo: { evaluations: myMechanicReducer.evaluationDashboard } };
const store = createScreenStore(slices);

/** Base of the screens for one evaluation. They open with the values of the previous screen, and load the latest. */
export abstract class EvaluationScreen<R extends 'EvaluationDetail' | 'EvoPieDashboard'> extends NativeLoader<
  ScreenProps<R>
> {
  override readonly store = store;
  protected override readonly startsEmpty = true;

  override onFocus() {
    const { member } = managerChoice.get();
    if (member) void this.store.sendRequest(loadUserEvaluationDashboard, member.PartyUId);
    else void this.store.sendRequest(loadCurrentUserEvaluationDashboard);
  }
}

/** Returns the latest values. Undefined if the screen was opened by its URL, where the parameter is a string. */
export function useEvaluation(given: EvaluationDashboardItem | undefined): EvaluationDashboardItem | undefined {
  const evaluations = useSelector(({ currentInfo }: StateOf<typeof slices>) => currentInfo.evaluations);
  const id = given?.RootEvaluation?.EvaluationUId;
  return id ? (evaluations?.find(({ RootEvaluation }) => RootEvaluation.EvaluationUId === id) ?? given) : undefined;
}
