/*
 * Loads forms with their questions, groups, scores and leaderboards, and carries a run from
 * joining through answers and lifelines to its completion. Requests are defined in `api` and
 * turned into actions by `defineDomain`; setters hold what a screen knows about the current run,
 * such as deadlines and the marked answers. Answers take one of two routes: in a duel the action
 * is replaced by one of the form domain, otherwise it is posted. Calls that end a run or cost
 * points invalidate 'balance' and 'forms', and the list of forms carries the latter.
 */
import { withOptions, get, getList, getOrNull, getPage, post, asQuery, wholePayload } from '../core/calls';
import { defineDomain, setter } from '../core/domain';
import { invalidatesTags, invalidatesTagsWhen, providesTags } from '../core/tags';
import { reducer } from '../core/reducers';
import { myFormAction } from '../form';
import { IFormPartyStatStatus, IFormUType } from '../form/typeCodes';
import type {
  DateTimeText,
  Form,
  FormAggregate,
  FormAnswer,
  FormAnswerResult,
  FormGroup,
  FormJoinRequest,
  FormLifelineUsage,
  FormPartyStat,
  FormPrizeScore,
  FormQuestion,
  FormQuestionPrizePartyStat,
  Id,
  LeaderboardEntry,
  LifelineUseRequest,
  PagedResult,
  QuestionUserAnswer,
  Result,
} from '../records';
import { formNames } from './irregularNames';

/**
 * Describes what screens pass in. `withGroups` reshapes it before the request, so the group and
 * page fields may reach the server differently.
 */
interface FormsQuery {
  formUType: string;
  /**
   * Wins over a list with one entry: 12 together with [5] requests group 12.
   */
  formGroupId?: Id | null;
  formGroupIds?: Id[];
  /** Codes joined by commas. */
  status?: string | null;
  formPartyStatus?: string;
  /**
   * Page 0 is not sent, as the tests show, so it requests the same as no page number.
   */
  pageNumber?: number;
  /** Added by `fetchNextPage`. */
  PageNumber?: number;
  pageSize?: number;
  userUId?: string;
  orderBy?: string;
}

/**
 * Both ends are required, and they are written in camel case here, unlike the `Period` used for
 * activities.
 */
interface PeriodQuery {
  beginTime: DateTimeText;
  endTime: DateTimeText;
}
/**
 * The id goes into the path, so the calls for another user share their query strings with the
 * calls for the signed-in user.
 */
interface UserQuery {
  UserUId: string;
}
/** The initial value is an empty array, so every field may be missing. */
export type PrizeScores = Partial<PagedResult<FormPrizeScore>>;
// `core/calls.ts` explains the notation of query strings.
const periodQuery = 'beginTime! endTime!';

const getForms = getPage<FormsQuery | undefined, Form>(
  '/api/Users/Current/Forms',
  '? formUType! formGroupId formGroupIds status formPartyStatus pageNumber pageSize userUId orderBy',
);

/** The server expects a single group in `formGroupId`, and only several groups in `formGroupIds`. */
function withGroups(query: FormsQuery): FormsQuery {
  // The default lets the length checks below work when no list is given.
  const { formGroupIds = [], formGroupId } = query;
  // The spread must come first, because the fields after it replace the caller's values. A list
  // [5] becomes `formGroupId` 5 and no `formGroupIds`; [5, 7] stays a list with `formGroupId`
  // null; an empty list yields neither. `PageNumber` takes precedence, so the next page is
  // requested even if the original query still holds an older `pageNumber`.
  return {
    ...query,
    pageNumber: query.PageNumber ?? query.pageNumber,
    formGroupId: formGroupId || (formGroupIds.length === 1 ? formGroupIds[0] : null),
    formGroupIds: formGroupIds.length > 1 ? formGroupIds : undefined,
  };
}

/** The end of a run changes the balance and the list of open forms. */
const endsRun = ({ Data }: Result<FormAnswerResult>) => Data?.FormPartyStatStatus !== IFormPartyStatStatus.Continue;

/**
 * `answerQuestion` invalidates its tags just when `endsRun` holds. The status 'CON' keeps them;
 * any other status, and also an answer without `Data`, counts as an end. Lifelines and
 * `completeForm` invalidate without a condition. For `joinUserForm` and `useFormLifelines` the
 * body is a single field of the request, the power-ups or the option ids, while the form's id
 * fills the path. `getCurrentUserForms` passes a missing query on untouched, which requests the
 * forms without a filter.
 */
export const api = {
  getCurrentUserFormGroups: getList<string, FormGroup>('/api/Users/Current/FormGroups', 'formUType={}!'),
  getCurrentUserForms: providesTags(
    asQuery((query: FormsQuery | undefined) => getForms(query && withGroups(query))),
    'forms',
  ),
  getCurrentUserFormDetail: get<{ FormId: Id; Expand?: string }, Form>(
    '/api/Users/Current/Forms/{FormId}',
    'expand=Expand',
  ),
  getFormQuestions: getList<Id, FormQuestion>('/api/Users/Current/FormQuestions', 'formId={}!'),
  joinUserForm: post<FormJoinRequest, Result>('/api/Forms/{FormId}/Join', (request) => request.PowerUps),
  getLastForm: getOrNull<Id, Form>('/api/FormDefinitions/{}/LastForm'),
  answerQuestion: invalidatesTagsWhen(
    endsRun,
    post<FormAnswer, Result<FormAnswerResult>>('/api/FormQuestions/{FormId}/Answer', wholePayload),
    'balance',
    'forms',
  ),
  getFormLeaderboard: getList<{ FormId: Id; CalcType: string; UsePreview?: boolean }, LeaderboardEntry>(
    '/api/Users/Current/Forms/{FormId}/Leaderboard',
    'calcType=CalcType! expand:FormPrizes usePreview=UsePreview',
  ),
  getDailyForms: getList<void, Form>('/api/Users/Current/Forms/DailyQuiz'),
  getFormLifelines: get<Id, FormLifelineUsage>('/api/Users/Current/Forms/{}/Lifelines'),
  // Lifelines cost points and may end the run.
  useFormLifelines: invalidatesTags(
    post<LifelineUseRequest, Result<FormAnswerResult>>(
      '/api/Users/Current/Forms/{FormId}/Lifelines',
      (request) => request.FormOptionIds,
      { query: 'formLifeLineId=FormLifeLineId questionId=QuestionId' },
    ),
    'balance',
    'forms',
  ),
  getFormPartyStats: getList<Id, FormPartyStat>('/api/Users/Current/Forms/{}/Stats'),
  completeForm: invalidatesTags(post<Id, unknown>('/api/Users/Current/Forms/{}/Complete'), 'balance', 'forms'),
  getCurrentUserFormsAggregated: getList<PeriodQuery, FormAggregate>(
    '/api/Users/Current/Forms/Aggregated',
    periodQuery,
  ),
  getUserFormsAggregated: getList<PeriodQuery & UserQuery, FormAggregate>(
    '/api/Users/{UserUId}/Forms/Aggregated',
    periodQuery,
  ),
  getCurrentUserFormsPrizeScores: getPage<PeriodQuery & { formUType?: string }, FormPrizeScore>(
    '/api/Users/Current/Forms/PrizeScores',
    `${periodQuery} formUType`,
  ),
  getUserFormsPrizeScores: getPage<PeriodQuery & UserQuery & { formUType?: string }, FormPrizeScore>(
    '/api/Users/{UserUId}/Forms/PrizeScores',
    `${periodQuery} formUType`,
  ),
};

/**
 * The part of a screen's state that `answerOverHub` reads. Each level may be missing; the form's
 * type is then undefined, the function returns null, and the answer is posted as usual.
 */
type RunState = { currentInfo?: { formDetail?: Form | null } } | null;

/** Answers in a duel go over the real-time connection instead. */
const answerOverHub = (answer: FormAnswer, state: unknown) =>
  (state as RunState)?.currentInfo?.formDetail?.FormUType === IFormUType.Duello
    ? myFormAction.sendUserAnswer.trigger(answer)
    : null;

/**
 * `replaceWith` gets the answer and the state when `answerQuestion` is triggered. For a form of
 * type 'DUEL' the result is `sendUserAnswer` with the same payload, and no request is sent; null
 * lets the request go ahead. This depends on the form's detail being in the state, so a screen for
 * duels has to load or set it before the first answer.
 */
const domain = defineDomain(
  'MYMECHANIC',
  {
    loadCurrentUserFormGroups: api.getCurrentUserFormGroups,
    loadCurrentUserForms: api.getCurrentUserForms,
    loadCurrentUserFormDetail: api.getCurrentUserFormDetail,
    loadFormQuestions: api.getFormQuestions,
    loadDailyForms: api.getDailyForms,
    loadFormLifelines: api.getFormLifelines,
    useFormLifelines: api.useFormLifelines,
    answerQuestion: withOptions(api.answerQuestion, { replaceWith: answerOverHub }),
    joinUserForm: api.joinUserForm,
    loadLastForm: api.getLastForm,
    completeForm: api.completeForm,
    formLeaderboard: api.getFormLeaderboard,
    loadFormPartyStats: api.getFormPartyStats,
    loadCurrentUserFormsAggregated: api.getCurrentUserFormsAggregated,
    loadUserFormsAggregated: api.getUserFormsAggregated,
    loadCurrentUserFormsPrizeScores: api.getCurrentUserFormsPrizeScores,
    loadUserFormsPrizeScores: api.getUserFormsPrizeScores,
  },
  {
    setFormStatus: setter<string | null>(),
    setFormQuestions: setter<FormQuestion[] | null>(),
    setActiveFormGroupId: setter<Id | null>(),
    setActiveQuestionIndex: setter<number>(),
    setQuestionDeadline: setter<Date | null>(),
    setFormDeadline: setter<Date | null>(),
    setFormDetail: setter<Form | null>(),
    setCorrectAnswerIndexes: setter<number[]>(),
    setWrongAnswerIndexes: setter<number[]>(),
    setCorrectAnswerIds: setter<Id[] | null>(),
    setActiveFormQuestionPrizes: setter<FormQuestionPrizePartyStat[] | null>(),
    setSequenceAnswerCount: setter<number>(),
    setActiveFormPartyStats: setter<FormPartyStat[] | null>(),
    setQuestionUsers: setter<QuestionUserAnswer[]>(),
  },
  formNames,
);
export const { consts, actions } = domain;

/**
 * The epic that handles `answerQuestion` is reached under another name, `answerFormQuestion`, so
 * look there when following an answer.
 */
export const { epics } = domain;

const a = actions;

/**
 * `formDetail` has two sources, the load and `setFormDetail`, and decides the route of answers, so
 * a screen must keep it at `currentInfo.formDetail`, where `answerOverHub` looks. `answerResult`
 * follows posted answers; a duel's answer sends no request and so brings no result here. Some
 * names differ from their setters: `userAnswers` is filled by `setQuestionUsers`, and
 * `formStatuses` holds a single status. The aggregated forms of the signed-in user and of another
 * user share one slice.
 */
export const slices = {
  answerResult: reducer<Result<FormAnswerResult> | null>(null, a.answerQuestion),
  userAnswers: reducer<QuestionUserAnswer[] | null>([], a.setQuestionUsers),
  formStatuses: reducer<string | null>(null, a.setFormStatus),
  activeFormGroupId: reducer<Id | null>(null, a.setActiveFormGroupId),
  formDetail: reducer<Form | null>(null, a.loadCurrentUserFormDetail, a.setFormDetail),
  activeQuestionDeadline: reducer<Date | null>(null, a.setQuestionDeadline),
  formDeadline: reducer<Date | null>(null, a.setFormDeadline),
  formLeaderboard: reducer<LeaderboardEntry[] | null>(null, a.formLeaderboard),
  correctAnswerIndexes: reducer<number[]>([], a.setCorrectAnswerIndexes),
  wrongAnswerIndexes: reducer<number[]>([], a.setWrongAnswerIndexes),
  correctAnswerIds: reducer<Id[] | null>(null, a.setCorrectAnswerIds),
  activeFormPartyStats: reducer<FormPartyStat[] | null>(null, a.setActiveFormPartyStats),
  dailyForms: reducer<Form[] | null>(null, a.loadDailyForms),
  formLifelines: reducer<FormLifelineUsage | null>(null, a.loadFormLifelines),
  activeQuestionPrizes: reducer<FormQuestionPrizePartyStat[] | null>(null, a.setActiveFormQuestionPrizes),
  sequenceAnswerCount: reducer(0, a.setSequenceAnswerCount),
  userFormsAggregated: reducer<FormAggregate[] | null>([], a.loadCurrentUserFormsAggregated, a.loadUserFormsAggregated),
};
