/*
 * Serves the parts around the games: duel requests and statistics, quiz results, leagues,
 * journeys, and also customers. The calls in `api` become actions, and the slices listen to those
 * actions. Rejecting a duel invalidates the tag 'duels', which the open requests and the remaining
 * count carry. The chapters carry the tag 'forms' instead, which `forms.ts` invalidates when a run
 * ends. Two writing calls, `rejectDuel` and `saveCustomer`, come with a lookup that tells from the
 * server's data whether the change is already there.
 */
import { map } from 'rxjs';
import { get, getList, getPage, post, wholePayload } from '../core/calls';
import { defineDomain, setter } from '../core/domain';
import { invalidatesTags, providesTags } from '../core/tags';
import { withDuplicateCheck } from '../core/withDuplicateCheck';
import { withRestartWarning } from '../core/withRestartWarning';
import { isSameId } from '../core/values/isSameId';
import { handle_successPaged, on, reducer } from '../core/reducers';
import type {
  AnswerCount,
  Chapter,
  CorrectionRatio,
  Customer,
  DuelCompetitionStat,
  DuelInvitation,
  DuelStatistics,
  FormDefinition,
  FormStatSummary,
  Id,
  League,
  MostValuablePartyGroup,
  PagedResult,
  Party,
  RemainingDuelInfo,
  Result,
  Story,
} from '../records';
import { formStatisticsNames } from './irregularNames';

/**
 * The server's names start with a small letter, so `searchQuery` maps each field. A new field here
 * has no effect until that string names it too.
 */
interface Search {
  PageNumber?: number;
  PageSize?: number;
  /**
   * Left out for the most valuable parties, whose call sends the page number and the page size
   * alone.
   */
  Query?: string;
}
// `core/calls.ts` explains the notation of query strings.
const searchQuery = 'pageNumber=PageNumber pageSize=PageSize query=Query';

/**
 * `UserUId` fills the path of the calls for teammates. The statistics of a teammate's duels are
 * the exception: that call takes the bare id as its payload.
 */
export interface TeammateQuery {
  UserUId: string;
}
/**
 * For a teammate the question type is a field next to the user's id. The calls for the signed-in
 * user take the type itself as the payload, so the two payloads are not interchangeable.
 */
type QuestionTypeQuery = TeammateQuery & { questionUType: string };

/**
 * Also answers the duplicate check of `rejectDuel`. The check maps the open requests to null while
 * the duel is still among them, which means that the rejection has not happened, and to an empty
 * object once it is gone. For example, with open requests for the forms 4 and 9, rejecting 4 gives
 * null; if only 9 is left, it gives an object. Ids are compared with `isSameId`, so keep that
 * instead of a plain comparison.
 */
const getDuelRequests = providesTags(getList<void, DuelInvitation>('/api/Duel/Requests'), 'duels');
/**
 * Also answers the duplicate check of `saveCustomer`, which searches the first page for the new
 * customer's code. A search may return other customers too, so the check then looks for the entry
 * with the same `Code` and gives null if there is none. The code is turned into a text for the
 * search, but the comparison uses the original value.
 */
const getCustomers = getPage<Search | void, Customer>('/api/Customers', searchQuery);

/** Duels, the statistics of duels and quizzes, the league, and the stories and chapters of journeys. */
export const api = {
  getDuelFormDefinitions: getList<{ Status: string; Expand?: string }, FormDefinition>(
    '/api/FormDefinitions/Duels',
    'status=Status! expand=Expand',
  ),
  getRemainingDuelCount: providesTags(
    get<Id, RemainingDuelInfo>('/api/Users/Current/Duel/Remaining', 'formDefinitionId={}!'),
    'duels',
  ),
  getDuelRequests,
  rejectDuel: invalidatesTags(
    withDuplicateCheck(post<Id, Result>('/api/Duel/Reject', undefined, { query: 'formId={}!' }), (id) =>
      getDuelRequests().pipe(map((open) => (open.some(({ FormId }) => isSameId(FormId, id)) ? null : {}))),
    ),
    'duels',
  ),
  getCurrentUserDailyQuizStatSummaries: getList<void, FormStatSummary>(
    '/api/Users/Current/FormStatSummary',
    'formUType:DLYQ',
  ),
  getCurrentUserDuelStatSummaries: get<void, DuelStatistics>('/api/Users/Current/DuelStatistics'),
  getDuelCompetitionStatistics: getList<string, DuelCompetitionStat>('/api/Users/Current/DuelCompetitionStatistics/{}'),
  getCurrentUserCorrectionRatio: get<string, CorrectionRatio>(
    '/api/Users/Current/CorrectionRatio',
    'questionUType={}!',
  ),
  getCurrentUserAnswerSummaries: get<string, AnswerCount>('/api/Users/Current/AnswerCount', 'questionUType={}!'),
  getStories: getList<string | void, Story>('/api/Users/Current/Stories', 'theme={}'),
  getChapters: providesTags(
    getList<Id, Chapter>('/api/Users/Current/Chapters', 'storyId={}! expand:QuestionCount'),
    'forms',
  ),
  getChapterDetail: get<{ ChapterId: Id; StoryId: Id; Expand?: string }, Chapter>(
    '/api/Users/Current/Chapters/{ChapterId}',
    'storyId=StoryId! expand=Expand',
  ),
  getDuelTeammates: getPage<(Search & { OrderBy?: string }) | void, Party>(
    '/api/Duel/Teammates',
    `${searchQuery} orderBy=OrderBy`,
  ),
  getMostValuableParties: getPage<Omit<Search, 'Query'>, MostValuablePartyGroup>(
    '/api/MostValuableParties',
    'pageNumber=PageNumber pageSize=PageSize',
  ),
  getCustomers,
  saveCustomer: withRestartWarning(
    withDuplicateCheck(post<Customer, unknown>('/api/Customers', wholePayload), ({ Code }) =>
      getCustomers({ Query: String(Code), PageNumber: 1 }).pipe(
        map(({ Data }) => Data.find((known) => isSameId(known.Code, Code)) ?? null),
      ),
    ),
  ),
  getUserCurrentLeague: getList<{ id: Id; usePreview?: boolean }, League>(
    '/api/Users/Current/League/{id}/Leaderboard',
    'usePreview',
  ),
  getTeammateUserDailyQuizStatSummaries: getList<TeammateQuery, FormStatSummary>(
    '/api/Teammates/{UserUId}/FormStatSummary',
    'formUType:DLYQ',
  ),
  getTeammateUserDuelStatSummaries: get<string, DuelStatistics>('/api/Teammates/{}/DuelStatistics'),
  getTeammateUserCorrectionRatio: get<QuestionTypeQuery, CorrectionRatio>(
    '/api/Teammates/{UserUId}/CorrectionRatio',
    'questionUType!',
  ),
  getTeammateUserAnswerSummaries: get<QuestionTypeQuery, AnswerCount>(
    '/api/Teammates/{UserUId}/AnswerCount',
    'questionUType!',
  ),
};

/**
 * Some names hide whose data they load: `loadUserAnswerSummaries` runs the call for the signed-in
 * user, and the teammate's version has Teammate in its name. `setActiveStoryId` is the one action
 * here that sends no request; it just records which story is open, and null means none. Loading
 * the chapters of that story is a separate step, with the story's id as the payload of
 * `loadChapters`.
 */
const domain = defineDomain(
  'MYMECHANIC',
  {
    loadFormDefinitionDuels: api.getDuelFormDefinitions,
    loadRemainingDuels: api.getRemainingDuelCount,
    rejectDuel: api.rejectDuel,
    loadCurrentUserDuelStatSummaries: api.getCurrentUserDuelStatSummaries,
    loadDuelCompetitionStatistics: api.getDuelCompetitionStatistics,
    loadUserAnswerSummaries: api.getCurrentUserAnswerSummaries,
    loadCurrentUserCorrectionRatio: api.getCurrentUserCorrectionRatio,
    loadStories: api.getStories,
    loadChapters: api.getChapters,
    loadChapterDetail: api.getChapterDetail,
    loadDuelTeammates: api.getDuelTeammates,
    loadMostValuableParties: api.getMostValuableParties,
    loadCustomers: api.getCustomers,
    saveCustomer: api.saveCustomer,
    loadUserCurrentLeague: api.getUserCurrentLeague,
    loadCurrentUserDailyQuizStatSummaries: api.getCurrentUserDailyQuizStatSummaries,

    // No screen sends the rest yet, but some of the screens' values listen to it.
    loadTeammateUserDuelStatSummaries: api.getTeammateUserDuelStatSummaries,
    loadTeammateUserDailyQuizStatSummaries: api.getTeammateUserDailyQuizStatSummaries,
    loadTeammateUserAnswerSummaries: api.getTeammateUserAnswerSummaries,
    loadTeammateUserCorrectionRatio: api.getTeammateUserCorrectionRatio,
  },
  {
    setActiveStoryId: setter<Id | null>(),
  },
  formStatisticsNames,
);
/**
 * The slices below are built from these actions, so the domain has to be defined before them.
 */
export const { consts, actions, epics } = domain;

/**
 * Teammates and customers go through `handle_successPaged`, while the most valuable parties use
 * the default handling although they are paged too. Keep this difference in mind when a screen is
 * to load further pages.
 */
const a = actions;

// A teammate's statistics replace the user's own.
export const slices = {
  formDefinitions: reducer<FormDefinition[] | null>(null, a.loadFormDefinitionDuels),
  remainingDuelCount: reducer<RemainingDuelInfo | null>(null, a.loadRemainingDuels),
  userDuelStatSum: reducer<DuelStatistics | null>(
    null,
    a.loadCurrentUserDuelStatSummaries,
    a.loadTeammateUserDuelStatSummaries,
  ),
  duelCompetitionStatistics: reducer<DuelCompetitionStat[] | null>(null, a.loadDuelCompetitionStatistics),
  correctionRatio: reducer<CorrectionRatio | null>(
    null,
    a.loadCurrentUserCorrectionRatio,
    a.loadTeammateUserCorrectionRatio,
  ),
  answerCount: reducer<AnswerCount | null>(null, a.loadUserAnswerSummaries, a.loadTeammateUserAnswerSummaries),
  stories: reducer<Story[] | null>(null, a.loadStories),
  activeStoryId: reducer<Id | null>(null, a.setActiveStoryId),
  chapters: reducer<Chapter[] | null>(null, a.loadChapters),
  chapterDetail: reducer<Chapter | null>(null, a.loadChapterDetail),
  teammates: reducer<PagedResult<Party> | null>(null, on(handle_successPaged, a.loadDuelTeammates)),
  mostValuableParties: reducer<PagedResult<MostValuablePartyGroup> | null>(null, a.loadMostValuableParties),
  customers: reducer<PagedResult<Customer> | null>(null, on(handle_successPaged, a.loadCustomers)),
  league: reducer<League[] | null>(null, a.loadUserCurrentLeague),
  userDailyQuizStatSum: reducer<FormStatSummary[] | null>(
    null,
    a.loadCurrentUserDailyQuizStatSummaries,
    a.loadTeammateUserDailyQuizStatSummaries,
  ),
};
