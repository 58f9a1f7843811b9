import { IFormPartyStatStatus, IFormUType } from '#/data/form';
import type { Form } from '#/data/records';
import { hasRunsLeft, isLastQuestion, type RunInfo } from './runRules';

/**
 * The possible next steps of a run. `epics/stepEpics.ts` carries them out, and `immediateSteps` in `answerEpics.ts` says
 * which don't wait until the user has seen the result. Tested in `e2e/staleness/afterAnswer.test.ts`. For duels, see
 * `duel/game.ts`.
 */
export type Step =
  | 'askNext'
  /** In a live quiz, the hub sends the next question and the end to all players. If no end comes, the app ends it. */
  | 'awaitOthers'
  /** Ends a live quiz for this user, and opens the ranking. */
  | 'endGame'
  /** Shows the right answer to the question of the day, and opens the home screen. If passed, completes the form. */
  | 'showDailyResult'
  /** Loads the form again, because only its status tells how the run has ended. Leads to `noQuestionLeft`. */
  | 'checkStatus'
  /** Opens the result, where the user can start the next run. */
  | 'showResult'
  /** Completes the form on the server, congratulates the user, and opens the ranking. */
  | 'celebrate'
  /** Completes the form on the server, and closes the screen without a message. */
  | 'completeSilently'
  /** Says that the user has failed, and opens the ranking. */
  | 'showFailure'
  /** These three say that all questions are answered, and close the screen. The last one has the tenant's thanks. */
  | 'confirm'
  | 'confirmSurvey'
  | 'thankForSurvey'
  /** Shows how many answers of a quiz were correct. Then follows `summaryClosed`. */
  | 'showSummary'
  /** Says that the time was up, and closes the screen. */
  | 'sayTimeUp'
  /** Says that the user has finished the form before, and closes the screen. */
  | 'sayFinished';

export type RunEvent =
  | 'answered'
  /** The server has accepted the answer, but sent no result. */
  | 'confirmed'
  /** With a lifeline. */
  | 'skipped'
  /** The server has no more questions: the time is over, or the user has answered the last one on another phone. */
  | 'noQuestionLeft'
  /** The same, but the run was already over when the user opened the form. */
  | 'openedAfterEnd'
  | 'summaryClosed';

/** Undecided: the server hasn't said whether the user has passed, or the user has already completed the form. */
type Ends = Record<'passed' | 'failed' | 'undecided', Step>;
/** `other` are trainings and millionaire quizzes. The kinds that aren't listed have steps of their own. */
type EndsByKind = Record<string, Ends> & { other: Ends };

const endsOfLastRun: EndsByKind = {
  [IFormUType.Quiz]: { passed: 'celebrate', failed: 'completeSilently', undecided: 'showResult' },
  // A survey can only fail because its time is up.
  [IFormUType.Survey]: { passed: 'confirmSurvey', failed: 'sayTimeUp', undecided: 'confirm' },
  other: { passed: 'celebrate', failed: 'completeSilently', undecided: 'confirm' },
};

const endsWithRunsLeft: EndsByKind = {
  [IFormUType.Quiz]: { passed: 'showResult', failed: 'showResult', undecided: 'showResult' },
  [IFormUType.Survey]: { passed: 'thankForSurvey', failed: 'sayTimeUp', undecided: 'confirm' },
  other: { passed: 'showResult', failed: 'showResult', undecided: 'confirm' },
};

const verdicts: Record<string, keyof Ends> = {
  [IFormPartyStatStatus.Complete]: 'passed',
  [IFormPartyStatStatus.Failure]: 'failed',
};

/** True if the last answer has ended the run. No lifeline can change that any more. */
export const hasEnded = (info: RunInfo, status: string | undefined): boolean =>
  status === IFormPartyStatStatus.Failure || (status === IFormPartyStatStatus.Complete && isLastQuestion(info));

/** True if the question of the day has ended before the user had answered it. */
const isMissed = (form: Form | null, status: string | undefined): boolean =>
  status !== IFormPartyStatStatus.Continue && form?.Stat?.AnswerCount === 0;

/**
 * Returns what follows an event. `status` is that of the run, if the server has sent it. If the user gives a second
 * answer with a lifeline, the step that follows the first one is dropped.
 */
export function nextStep(event: RunEvent, info: RunInfo, status: string | undefined): Step {
  const { formDetail: form } = info;
  const kind = form?.FormUType ?? 'other';
  const verdict = verdicts[status ?? ''] ?? 'undecided';
  const endsByKind = hasRunsLeft(form) ? endsWithRunsLeft : endsOfLastRun;
  const ends = endsByKind[kind] ?? endsByKind.other;
  const hasSummary = kind === IFormUType.Quiz && verdict !== 'undecided';
  const hasFailed = verdict === 'failed';
  const isLast = isLastQuestion(info);

  switch (event) {
    case 'answered':
    case 'confirmed':
    case 'skipped':
      if (kind === IFormUType.RealTime) return hasFailed ? 'endGame' : 'awaitOthers';
      if (event === 'confirmed' && isLast) return 'checkStatus';
      if (kind === IFormUType.DailyQuiz) return 'showDailyResult';
      if (!isLast && !hasFailed) return 'askNext';
      // A skipped question is shown as correct, so the user doesn't know yet that they have failed.
      return event === 'skipped' && isLast && hasFailed ? 'showFailure' : ends[verdict];
    case 'noQuestionLeft':
      if (hasSummary) return 'showSummary';
      if (kind === IFormUType.DailyQuiz) return isMissed(form, status) ? 'sayTimeUp' : 'showDailyResult';
      // A completed survey may already be closed on the server, which leaves its verdict undecided.
      return kind === IFormUType.Survey && !hasFailed ? ends.passed : ends[verdict];
    case 'openedAfterEnd':
      return hasSummary ? 'showSummary' : 'sayFinished';
    case 'summaryClosed':
      return ends[verdict];
  }
}
