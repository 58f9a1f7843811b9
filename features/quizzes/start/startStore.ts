import type { Run, StateOf } from '#/data/core';
import { createScreenStore, onFailure, onSuccess } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { Result } from '#/data/records';
import { tell } from '#/ui-kit/dialog';
import { activeRouteName, navigate } from '#/ui-kit/navigation';
import { tellJoinFailure, tellRefusal } from '../refusal';

const { joinUserForm, completeForm, loadCurrentUserFormDetail } = myMechanicAction;

const slices = { currentInfo: { formDetail: myMechanicReducer.formDetail } };
export type StartState = StateOf<typeof slices>;
type StartRun = Run<StartState>;

const reload = ({ state, meta }: StartRun) => {
  const id = state.currentInfo.formDetail?.FormId;
  return id ? loadCurrentUserFormDetail.trigger({ FormId: id }, { name: meta.name }) : null;
};

// Whoever has left the page meanwhile is not taken away from where they are.
const isInFront = () => activeRouteName() === 'StartQuiz';

const play = onSuccess(joinUserForm, (result, run: StartRun) => {
  const { formDetail } = run.state.currentInfo;
  if (!result || !formDetail) return null;
  if (result.IsError) {
    tellRefusal(result, 'join_exam_error');
    return reload(run);
  }
  if (isInFront()) navigate('Quiz', { formDetail });
  return null;
});

/** The server may have counted a join whose answer was lost. */
const checkAfterFailure = onFailure(joinUserForm, (_error, run: StartRun) => {
  tellJoinFailure();
  return reload(run);
});

const showResult = onSuccess(completeForm, (answer, run: StartRun) => {
  const { formDetail } = run.state.currentInfo;
  const result = answer as Result | null;
  if (result?.IsError) tellRefusal(result);
  else if (formDetail && isInFront()) navigate('QuizResult', { formDetail });
  return reload(run);
});

const tellFailure = onFailure(completeForm, () => tell({ text: 'dialog_error_occurred_try_again' }));

export const startStore = createScreenStore(slices, [play, checkAfterFailure, showResult, tellFailure]);
