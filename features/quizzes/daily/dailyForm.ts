import type { ActionMeta, ActionRecord, SliceApi, StateOf } from '#/data/core';
import { hasActionStatuses, isSameId } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { Form } from '#/data/records';
import { untilActive } from '#/platform/whenActive';
import { showJoinError } from '../start/showJoinError';

const { loadDailyForms, loadMissionExpandParam, joinUserForm, loadFormQuestions } = myMechanicAction;

export const dailySlices = { dailyForms: myMechanicReducer.dailyForms, dailySeries: myMechanicReducer.paramMission };

export type DailyState = StateOf<{ currentInfo: typeof dailySlices }>;

/** Today's question, and how the week has gone. */
export const loadDailySeries = (meta: ActionMeta): ActionRecord[] => [
  loadDailyForms.trigger(null, meta),
  loadMissionExpandParam.trigger({ referenceKey: 'DailyQuiz', expand: 'Nodes,Behaviours' }, meta),
];

export const isOpeningDaily = ({ actionStatuses }: DailyState['currentInfo']) =>
  hasActionStatuses(actionStatuses, [joinUserForm, loadFormQuestions]);

/** Leads to today's question, which has to be joined first. */
export async function openDailyForm(api: SliceApi<DailyState>): Promise<void> {
  const { sendRequest, sendSilently, getState, screen } = api;
  const form = getState().currentInfo.dailyForms?.[0];
  if (!form) return;
  if (!form.IsJoin) {
    const joined = await sendSilently(joinUserForm, { FormId: form.FormId, PowerUps: [] });
    if (!joined.isSuccess) {
      // It may have counted all the same, and at midnight another day begins, now and then another week.
      showAnew(api);
      return showJoinError(screen, joined.refusal);
    }
    void sendRequest(loadDailyForms);
  }
  await playDailyForm(api, form);
}

/** The form that was pressed: at midnight another one takes its place in the list. */
export async function playDailyForm(api: SliceApi<DailyState>, form: Form): Promise<void> {
  const { sendSilently, getState, screen } = api;
  // A question's time begins once it has been asked for.
  await untilActive();
  if (!screen.isFocused()) return;
  const questions = await sendSilently(loadFormQuestions, form.FormId);
  if (!questions.isSuccess) {
    if (screen.isFocused()) screen.showAlert({ text: 'dialog_error_occurred_try_again' });
    return;
  }
  if (!questions.data.length) return showAnew(api);
  const fresh = getState().currentInfo.dailyForms?.find(({ FormId }) => isSameId(FormId, form.FormId));
  screen.navigate('Quiz', { formDetail: fresh ?? form });
}

const showAnew = ({ dispatchToSlice }: SliceApi<DailyState>) => loadDailySeries({}).forEach(dispatchToSlice);
