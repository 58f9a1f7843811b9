import type { ActionRecord, SliceApi, StateOf } from '#/data/core';
import { hasActionStatuses, isSameId } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { Form } from '#/data/records';
import { untilActive } from '#/platform/whenActive';
import { showJoinError } from '../start/showJoinError';

const { loadDailyForms, loadMissionExpandParam, joinUserForm, loadFormQuestions } = myMechanicAction;

export const dailySlices = { dailyForms: myMechanicReducer.dailyForms, dailySeries: myMechanicReducer.paramMission };

export type DailyState = StateOf<{ currentInfo: typeof dailySlices }>;

/** Returns the requests for today's question and the results of the week. */
export const loadDailySeries = (): ActionRecord[] => [
  loadDailyForms.trigger(null),
  loadMissionExpandParam.trigger({ referenceKey: 'DailyQuiz', expand: 'Nodes,Behaviours' }),
];

export const isOpeningDaily = ({ actionStatuses }: DailyState['currentInfo']) =>
  hasActionStatuses(actionStatuses, [joinUserForm, loadFormQuestions]);

/** Joins today's question and opens it. */
export async function openDailyForm(api: SliceApi<DailyState>): Promise<void> {
  const { sendRequest, sendSilently, getState, screen } = api;
  const form = getState().currentInfo.dailyForms?.[0];
  if (!form) return;
  if (!form.IsJoin) {
    const joined = await sendSilently(joinUserForm, { FormId: form.FormId, PowerUps: [] });
    if (!joined.isSuccess) {
      // Reload: the join may have counted all the same, or a new day may have begun.
      reloadSeries(api);
      return showJoinError(screen, joined.refusal);
    }
    void sendRequest(loadDailyForms);
  }
  await playDailyForm(api, form);
}

/** The form is a parameter, because another one takes its place in the store at midnight. */
export async function playDailyForm(api: SliceApi<DailyState>, form: Form): Promise<void> {
  const { sendSilently, getState, screen } = api;
  // The question's time starts when it is requested, so wait until the app is in the foreground.
  await untilActive();
  if (!screen.isFocused()) return;
  const questions = await sendSilently(loadFormQuestions, form.FormId);
  if (!questions.isSuccess) {
    if (screen.isFocused()) screen.showAlert({ text: 'dialog_error_occurred_try_again' });
    return;
  }
  if (!questions.data.length) return reloadSeries(api);
  const fresh = getState().currentInfo.dailyForms?.find(({ FormId }) => isSameId(FormId, form.FormId));
  screen.navigate('Quiz', { formDetail: fresh ?? form });
}

const reloadSeries = ({ dispatchToSlice }: SliceApi<DailyState>) => loadDailySeries().forEach(dispatchToSlice);
