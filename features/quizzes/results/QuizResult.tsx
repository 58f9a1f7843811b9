import type { StateOf } from '#/data/core';
import { createScreenStore, NativeLoader } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { createCurrentUserQuizResult } from './ResultContent';

const { formLeaderboard, loadCurrentUserFormDetail } = myMechanicAction;

const slices = {
  currentInfo: { formDetail: myMechanicReducer.formDetail, formLeaderboard: myMechanicReducer.formLeaderboard },
};
type State = StateOf<typeof slices>;

const store = createScreenStore(slices);

/** The result of a run, and what the user can do next. */
export class QuizResult extends NativeLoader<ScreenProps<'QuizResult'>> {
  override readonly store = store;
  protected override readonly startsEmpty = true;

  override onFocus() {
    const FormId = this.props.route.params?.formDetail?.FormId;
    if (!FormId) return;
    void this.store.sendRequest(formLeaderboard, { FormId, CalcType: 'CNT' });
    void this.store.sendRequest(loadCurrentUserFormDetail, { FormId });
  }

  override renderContent() {
    return <Content />;
  }
}

const Content = createCurrentUserQuizResult<State>('currentInfo');
