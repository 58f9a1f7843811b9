import type { ActionMeta, ActionRecord, Run, StateOf, Step } from '#/data/core';
import { hasActionStatuses, isSameId, onDone, onRefused, onSet, onSuccess, onUnknown, slice } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { Form } from '#/data/records';
import { navigate } from '#/ui-kit/navigation';
import { tellJoinFailure, tellRefusal } from '../refusal';

const { loadDailyForms, loadMissionExpandParam, joinUserForm, loadFormQuestions, setShowDailyForms, setFormDetail } =
  myMechanicAction;

export const dailySlices = {
  dailyForms: myMechanicReducer.dailyForms,
  dailySeries: myMechanicReducer.paramMission,
  /** The question that was pressed. At midnight another one takes its place in the list. */
  openedDailyForm: slice<Form | null>(null, setFormDetail),
};

export type DailyState = StateOf<{ currentInfo: typeof dailySlices }>;
type DailyRun = Run<DailyState>;

/** Today's question, and how the week has gone. */
export const loadDailySeries = (meta: ActionMeta): ActionRecord[] => [
  loadDailyForms.trigger(null, meta),
  loadMissionExpandParam.trigger({ referenceKey: 'DailyQuiz', expand: 'Nodes,Behaviours' }, meta),
];

export const isOpeningDaily = ({ actionStatuses }: DailyState['currentInfo']) =>
  hasActionStatuses(actionStatuses, [joinUserForm, loadFormQuestions]);

const open = onSet(setShowDailyForms, (isWanted, { state }: DailyRun) => {
  const form = state.currentInfo.dailyForms?.[0];
  if (!isWanted || !form) return null;
  const { FormId } = form;
  return [
    setFormDetail.trigger(form),
    form.IsJoin ? loadFormQuestions.trigger(FormId) : joinUserForm.trigger({ FormId, PowerUps: [] }),
  ];
});

const goOnAfterJoining = onDone(joinUserForm, (_result, { state }: DailyRun) => {
  const form = state.currentInfo.openedDailyForm;
  return form && [loadFormQuestions.trigger(form.FormId), loadDailyForms.trigger(null)];
});

const tellWhyNot = onRefused(joinUserForm, (refusal, { meta }: DailyRun) => {
  tellRefusal(refusal);
  // At midnight another day has begun, and now and then another week.
  return loadDailySeries(meta);
});

/** The server may have counted a join whose answer was lost. */
const checkJoin = onUnknown(joinUserForm, () => {
  tellJoinFailure();
  return loadDailyForms.trigger(null);
});

const play = onSuccess(loadFormQuestions, (questions, { state, meta }: DailyRun) => {
  if (!questions?.length) return loadDailySeries(meta);
  const { openedDailyForm: opened, dailyForms } = state.currentInfo;
  if (!opened) return null;
  const fresh = dailyForms?.find(({ FormId }) => isSameId(FormId, opened.FormId));
  navigate('Quiz', { formDetail: fresh ?? opened });
  return null;
});

export const dailySteps: Step[] = [open, goOnAfterJoining, tellWhyNot, checkJoin, play];
