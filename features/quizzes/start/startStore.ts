import type { Run, StateOf } from '#/data/core';
import { createScreenStore, onDone, onRefused, onUnknown } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { Id } from '#/data/records';
import { navigate } from '#/ui-kit/navigation';
import { tellJoinFailure, tellRefusal } from '../refusal';

const { joinUserForm, completeForm, loadCurrentUserFormDetail } = myMechanicAction;

const slices = { currentInfo: { formDetail: myMechanicReducer.formDetail } };
export type StartState = StateOf<typeof slices>;
type StartRun = Run<StartState>;

/** Whoever starts goes on with the same record, so it brings what playing needs. */
export const formWanted = (FormId: Id) => ({ FormId, Expand: 'FormLifelines' });

const reload = ({ state }: StartRun) => {
  const id = state.currentInfo.formDetail?.FormId;
  return id ? loadCurrentUserFormDetail.trigger(formWanted(id)) : null;
};

export const startStore = createScreenStore(slices, [
  onDone(joinUserForm, (_result, { state }: StartRun) => {
    const { formDetail } = state.currentInfo;
    if (formDetail) navigate('Quiz', { formDetail });
  }),
  onRefused(joinUserForm, (refusal, run: StartRun) => {
    tellRefusal(refusal, 'join_exam_error');
    return reload(run);
  }),
  // The server may have counted a join whose answer was lost.
  onUnknown(joinUserForm, (run: StartRun) => {
    tellJoinFailure();
    return reload(run);
  }),
  onDone(completeForm, (_answer, { state }: StartRun) => {
    const { formDetail } = state.currentInfo;
    if (formDetail) navigate('QuizResult', { formDetail });
  }),
  onRefused(completeForm, (refusal) => tellRefusal(refusal)),
]);
