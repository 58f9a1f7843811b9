import type { StateOf } from '#/data/core';
import { createScreenStore, NativeLoader, onDone, onRefused } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { navigateBack } from '#/ui-kit/navigation';
import { tellRefusal } from '../refusal';
import { createCurrentUserQuizResult } from './ResultContent';

const { formLeaderboard, loadCurrentUserFormDetail, completeForm } = myMechanicAction;

const slices = {
  currentInfo: { formDetail: myMechanicReducer.formDetail, formLeaderboard: myMechanicReducer.formLeaderboard },
};
type State = StateOf<typeof slices>;

const store = createScreenStore(slices, [
  onDone(completeForm, () => navigateBack()),
  onRefused(completeForm, (refusal) => tellRefusal(refusal)),
]);

/** How a run has ended, and what comes next. */
export class QuizResult extends NativeLoader<ScreenProps<'QuizResult'>> {
  override readonly store = store;
  protected override readonly startsEmpty = true;

  override onFocus() {
    const FormId = this.props.route.params?.formDetail?.FormId;
    if (!FormId) return;
    void this.store.ask(formLeaderboard, { FormId, CalcType: 'CNT' });
    void this.store.ask(loadCurrentUserFormDetail, { FormId });
  }

  override renderContent() {
    return <Content />;
  }
}

const Content = createCurrentUserQuizResult<State>('currentInfo');
