import { type ActionMeta, type ActionRecord, on, onStage, reducer, type StateOf } from '#/data/core';
import { myFormReducer } from '#/data/form';
import { myMechanicAction as a, myMechanicReducer } from '#/data/mechanic';
import { myOrganizationReducer } from '#/data/organization';
import type { FormAnswer, FormLifeline, FormQuestion, Id } from '#/data/records';
import { systemReducer } from '#/shell/systemActions';
import { setSecondAnswerLifeline, takeStep, chooseSecondAnswer, removeOptions } from './playActions';
import { withoutOptions } from './lifelineRules';

/** No other answer is sent for a question, unless this one has failed. */
const sentAnswer = reducer<FormAnswer | null>(
  null,
  onStage('TriggerType', (_sent, { payload }: ActionRecord<FormAnswer>) => payload ?? null, a.answerQuestion),
  onStage<FormAnswer | null>('FailureType', () => null, a.answerQuestion),
  on((sent, { payload }: ActionRecord<Id[]>) => sent && { ...sent, OptionIds: payload ?? [] }, chooseSecondAnswer),
  on(
    (sent, { payload }: ActionRecord<FormLifeline>) => (payload && sent ? { ...sent, OptionIds: [] } : sent),
    setSecondAnswerLifeline,
  ),
);

export const playSlices = {
  currentInfo: {
    user: myOrganizationReducer.user,
    formDetail: myMechanicReducer.formDetail,
    questions: reducer<FormQuestion[] | null>(
      null,
      a.loadFormQuestions,
      a.setFormQuestions,
      on((questions, { payload }: ActionRecord<Id[]>) => withoutOptions(questions, payload ?? []), removeOptions),
      // The answered question stays visible, but doesn't count as loaded any more: if the next one fails to load, the
      // user can retry.
      on((questions) => questions, takeStep),
    ),
    activeQuestionIndex: reducer(0, a.setActiveQuestionIndex),
    /** Whether the user has seen a question. If not, a form without questions was over before they opened it. */
    hasSeenQuestion: reducer(
      false,
      on(() => true, a.setActiveQuestionIndex),
    ),
    activeQuestionDeadline: myMechanicReducer.activeQuestionDeadline,
    formDeadline: myMechanicReducer.formDeadline,
    sentAnswer,
    /** The question whose answer the server may have counted, although the response was lost. */
    lostAnswerTo: reducer<ActionMeta['for']>(
      null,
      onStage('FailureType', (lost, { refusal, meta }) => (refusal ? lost : meta?.for), a.answerQuestion),
    ),
    /** The question whose answer made the app load questions last. After a refusal, it may still be the current one. */
    loadedAfter: reducer<ActionMeta['for']>(
      null,
      on((_before, { meta }) => meta?.for, a.loadFormQuestions),
    ),
    answerResult: myMechanicReducer.answerResult,
    correctIds: myMechanicReducer.correctAnswerIds,
    correctIndexes: myMechanicReducer.correctAnswerIndexes,
    wrongIndexes: myMechanicReducer.wrongAnswerIndexes,
    sequenceAnswerCount: myMechanicReducer.sequenceAnswerCount,
    activeQuestionPrizes: myMechanicReducer.activeQuestionPrizes,
    formLifelines: myMechanicReducer.formLifelines,
    /** The lifeline that lets the user give a second answer, until it is used. */
    secondAnswerLifeline: reducer<FormLifeline | null>(null, setSecondAnswerLifeline),
    userAnswers: myMechanicReducer.userAnswers,
    activeFormPartyStats: myMechanicReducer.activeFormPartyStats,
    rivalTimer: myFormReducer.rivalTimer,
    conversations: myFormReducer.duelConversationTemplates,
    conversationText: systemReducer.conversationText,
  },
};

export type PlayState = StateOf<typeof playSlices>;
export type PlayInfo = PlayState['currentInfo'];
