import type { StateOf } from '#/data/core';
import { createScreenStore, NativeLoader, onDone, onRefused, onUnknown } from '#/data/core';
import { myMechanicAction, myMechanicConst, myMechanicReducer } from '#/data/mechanic';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { tell } from '#/ui-kit/dialog';
import { activeRouteName, navigateBack } from '#/ui-kit/navigation';
import { tellRefusal } from '../refusal';
import { createCurrentUserQuizResult } from './ResultContent';

const { formLeaderboard, loadCurrentUserFormDetail, completeForm } = myMechanicAction;

const slices = {
  currentInfo: { formDetail: myMechanicReducer.formDetail, formLeaderboard: myMechanicReducer.formLeaderboard },
};
type State = StateOf<typeof slices>;

const store = createScreenStore(slices, [
  onDone(completeForm, () => {
    // Whoever has gone back meanwhile must not be taken back one page more.
    if (activeRouteName() === 'QuizResult') navigateBack(1);
  }),
  onRefused(completeForm, (refusal) => tellRefusal(refusal)),
  onUnknown(completeForm, () => tell({ text: 'dialog_error_occurred_try_again' })),
]);

/** How a run has ended, and what comes next. */
export class QuizResult extends NativeLoader<ScreenProps<'QuizResult'>> {
  override readonly store = store;

  override componentDidMount() {
    super.componentDidMount();
    this.open();
  }

  override componentDidUpdate(before: ScreenProps<'QuizResult'>) {
    if (before.route.params !== this.props.route.params) this.open();
  }

  private open() {
    const FormId = this.props.route.params?.formDetail?.FormId;
    this.store.reset();
    if (!FormId) return;
    this.store.dispatch(formLeaderboard.triggerWithName('currentInfo', { FormId, CalcType: 'CNT' }));
    this.store.dispatch(loadCurrentUserFormDetail.triggerWithName('currentInfo', { FormId }));
  }

  override renderContent() {
    return <Content />;
  }
}

const Content = createCurrentUserQuizResult<State>('currentInfo', [
  myMechanicConst.LoadCurrentUserFormDetail,
  myMechanicConst.FormLeaderboard,
]);
