import { IFormPartyStatStatus, IFormUType } from '#/data/form';
import { hasRunsLeft, isLastQuestion, type RunInfo } from './runRules';

/** What can follow in a run. `epics/stepEpics.ts` carries the steps out. For duels, see `duel/game.ts`. */
export type Step =
  | 'askNext'
  /** In a live quiz, the hub sends the next question and the end to all players at the same time. */
  | 'awaitOthers'
  | 'endGame'
  | 'showDailyResult'
  /** Opens the result, where the user can start the next run. */
  | 'showResult'
  /** Completes the form on the server, congratulates the user, and opens the ranking. */
  | 'celebrate'
  /** Completes the form on the server, and closes the screen. */
  | 'complete'
  /** Says that the user has failed, and opens the ranking. */
  | 'showFailure'
  /** Says that all questions are answered, and closes the screen. */
  | 'confirm'
  | 'confirmSurvey'
  | 'thankForSurvey'
  /** The last two are for users who open a form that they have finished before. */
  | 'showSummary'
  | 'sayFinished';

export type RunEvent =
  | 'answered'
  /** With a lifeline. */
  | 'skipped'
  /** The server has no question for the user, for example because they have answered the last one on another phone. */
  | 'noQuestionLeft'
  | 'summaryClosed';

/** Undecided: the server hasn't said whether the user has passed. */
type Ends = Record<'passed' | 'failed' | 'undecided', Step>;
type EndsByKind = Record<string, Ends> & { other: Ends };

const endsOfLastRun: EndsByKind = {
  [IFormUType.Quiz]: { passed: 'celebrate', failed: 'complete', undecided: 'showResult' },
  [IFormUType.Survey]: { passed: 'confirmSurvey', failed: 'confirmSurvey', undecided: 'confirm' },
  other: { passed: 'celebrate', failed: 'complete', undecided: 'confirm' },
};

const endsWithRunsLeft: EndsByKind = {
  [IFormUType.Quiz]: { passed: 'showResult', failed: 'showResult', undecided: 'showResult' },
  [IFormUType.Survey]: { passed: 'thankForSurvey', failed: 'showResult', undecided: 'confirm' },
  other: { passed: 'showResult', failed: 'showResult', undecided: 'confirm' },
};

const verdicts: Record<string, keyof Ends> = {
  [IFormPartyStatStatus.Complete]: 'passed',
  [IFormPartyStatStatus.Failure]: 'failed',
};

/** Returns what follows an event. `status` is that of the run, if the server has sent it. */
export function nextStep(event: RunEvent, info: RunInfo, status: string | undefined): Step {
  const { formDetail: form } = info;
  const kind = form?.FormUType ?? 'other';
  const verdict = verdicts[status ?? ''] ?? 'undecided';
  const hasFailed = verdict === 'failed';
  const isLast = isLastQuestion(info);
  const ends = hasRunsLeft(form) ? endsWithRunsLeft : endsOfLastRun;
  const end = (ends[kind] ?? ends.other)[verdict];

  if (event === 'summaryClosed') return end;
  if (event === 'noQuestionLeft') {
    return kind === IFormUType.Quiz && verdict !== 'undecided' ? 'showSummary' : 'sayFinished';
  }
  if (kind === IFormUType.DailyQuiz) return 'showDailyResult';
  if (kind === IFormUType.RealTime) return hasFailed ? 'endGame' : 'awaitOthers';
  if (!isLast && !hasFailed) return 'askNext';
  // A skipped question is shown as correct, so the user doesn't know yet that they have failed.
  return event === 'skipped' && isLast && hasFailed ? 'showFailure' : end;
}
