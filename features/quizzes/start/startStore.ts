import { type Asking, createScreenStore, type StateOf } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { Form, Id } from '#/data/records';
import { analytics } from '#/platform/analytics';
import { someoneLooks } from '#/platform/whenActive';
import { QuizErrorMessage } from '#/ui-kit/texts';
import { tellNotJoined } from './tellNotJoined';

const { joinUserForm, completeForm, loadCurrentUserFormDetail } = myMechanicAction;

const slices = { currentInfo: { formDetail: myMechanicReducer.formDetail } };
export type StartState = StateOf<typeof slices>;

export const startStore = createScreenStore(slices);

/** Whoever starts goes on with the same record, so it brings what playing needs. */
export const formWanted = (FormId: Id) => ({ FormId, Expand: 'FormLifelines' });

export async function join({ ask, attempt, screen }: Asking, formDetail: Form): Promise<void> {
  const { FormId } = formDetail;
  const end = await attempt(joinUserForm, { FormId, PowerUps: [] });
  if (end.isDone) {
    // The first question's time begins when its screen opens.
    await someoneLooks();
    return screen.navigate('Quiz', { formDetail });
  }
  tellNotJoined(screen, end.refusal);
  // The server may have counted a join whose answer was lost.
  void ask(loadCurrentUserFormDetail, formWanted(FormId));
}

export async function complete({ attempt, screen }: Asking, formDetail: Form): Promise<void> {
  const { FormId, FormUType } = formDetail;
  analytics.event('formComplete', { formId: FormId, formUType: FormUType });
  const end = await attempt(completeForm, FormId);
  if (end.isDone) screen.navigate('QuizResult', { formDetail });
  else screen.tellFailure(end, { why: ({ ErrorCode }) => QuizErrorMessage(ErrorCode) });
}
