import { type SliceApi, createScreenStore, invalidateTags, type StateOf } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { Form, Id } from '#/data/records';
import { analytics } from '#/platform/analytics';
import { untilActive } from '#/platform/whenActive';
import { QuizErrorMessage } from '#/ui-kit/texts';
import { showJoinError } from './showJoinError';

const { joinUserForm, completeForm, loadCurrentUserFormDetail } = myMechanicAction;

const slices = { currentInfo: { formDetail: myMechanicReducer.formDetail } };
export type StartState = StateOf<typeof slices>;

export const startStore = createScreenStore(slices);

/** The quiz screen starts with this form, so load its lifelines, too. */
export const formParams = (FormId: Id) => ({ FormId, Expand: 'FormLifelines' });

export async function join({ sendRequest, sendSilently, screen }: SliceApi, formDetail: Form): Promise<void> {
  const { FormId } = formDetail;
  const result = await sendSilently(joinUserForm, { FormId, PowerUps: [] });
  if (result.isSuccess) {
    // The time for the first question starts when the quiz opens, so wait until the app is in the foreground.
    await untilActive();
    return screen.navigate('Quiz', { formDetail });
  }
  showJoinError(screen, result.refusal);
  // The form may have closed, or been completed on another device.
  if (result.refusal) invalidateTags('forms');
  // After a lost response, the server may have counted the join all the same.
  void sendRequest(loadCurrentUserFormDetail, formParams(FormId));
}

export async function completeAndOpenResult({ sendSilently, screen }: SliceApi, formDetail: Form): Promise<void> {
  const { FormId, FormUType } = formDetail;
  analytics.event('formComplete', { formId: FormId, formUType: FormUType });
  const result = await sendSilently(completeForm, FormId);
  if (result.isSuccess) screen.navigate('QuizResult', { formDetail });
  else screen.showError(result, { message: ({ ErrorCode }) => QuizErrorMessage(ErrorCode) });
}
