import { map } from 'rxjs';
import { get, getList, getPage, post, wholePayload } from '../core/calls';
import { defineDomain, setter } from '../core/domain';
import { invalidatesTags, providesTags } from '../core/tags';
import { withDuplicateCheck } from '../core/withDuplicateCheck';
import { isSameId } from '../core/isSameId';
import { handle_successPaged, on, reducer } from '../core/reducers';
import type { AnswerCount, Chapter, CorrectionRatio, Customer, DuelCompetitionStat } from '../records';
import type { DuelInvitation, DuelStatistics, FormDefinition, FormPartyStat } from '../records';
import type { FormStatSummary, Id, League, MostValuablePartyGroup, PagedResult, Party } from '../records';
import type { RemainingDuelInfo, Result, Story } from '../records';
import { orEmpty } from './orEmpty';

interface Search {
  PageNumber?: number;
  PageSize?: number;
  Query?: string;
}
// `core/calls.ts` explains the notation of query strings.
const searchQuery = 'pageNumber=PageNumber pageSize=PageSize query=Query';

interface TeammateQuery {
  UserUId: string;
}
type QuestionTypeQuery = TeammateQuery & { questionUType: string };

const getDuelRequests = providesTags(getList<void, DuelInvitation>('/api/Duel/Requests'), 'duels');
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
  saveCustomer: withDuplicateCheck(post<Customer, unknown>('/api/Customers', wholePayload), ({ Code }) =>
    getCustomers({ Query: String(Code), PageNumber: 1 }).pipe(
      map(({ Data }) => Data.find((known) => isSameId(known.Code, Code)) ?? null),
    ),
  ),
  getUserCurrentLeague: orEmpty(
    getList<{ id: Id; usePreview?: boolean }, League>('/api/Users/Current/League/{id}/Leaderboard', 'usePreview'),
  ),

  // No screen uses the rest of this list yet.
  getDuelInvitations: providesTags(getList<void, DuelInvitation>('/api/Duel/Invitations'), 'duels'),
  createDuelForm: post<object, Result>('/api/Duel/Invitations', wholePayload),
  joinDuelPool: post<object, Result<FormPartyStat[]>>('/api/Duel/Pools/Join', wholePayload),
  getCurrentUserFormStatSummaries: getList<{ FormUType?: string } | void, FormStatSummary>(
    '/api/Users/Current/FormStatSummary',
    'formUType=FormUType',
  ),
  getCurrentUserLevelFormStatAverage: get<Id, unknown>('/api/Users/Current/AverageLevelFormStat', 'scoreTypeId={}!'),
  getTeammateUserFormStatSummaries: getList<TeammateQuery & { FormUType?: string }, FormStatSummary>(
    '/api/Teammates/{UserUId}/FormStatSummary',
    'formUType=FormUType',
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
  getCurrentUserChapterSummaries: get<Id, unknown>('/api/Users/Current/Chapters/CompletionStats', 'storyId={}!'),
  getTeammateUserChapterSummaries: get<TeammateQuery & { storyId: Id }, unknown>(
    '/api/Teammates/{UserUId}/Chapters/CompletionStats',
    'storyId!',
  ),
};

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
    loadDuelRequests: api.getDuelRequests,
    loadCurrentUserDailyQuizStatSummaries: api.getCurrentUserDailyQuizStatSummaries,

    // No screen uses the rest of this list yet.
    loadDuelInvitations: api.getDuelInvitations,
    createDuelForm: api.createDuelForm,
    joinDuelPool: api.joinDuelPool,
    loadCurrentUserFormStatSummaries: api.getCurrentUserFormStatSummaries,
    loadTeammateUserFormStatSummaries: api.getTeammateUserFormStatSummaries,
    loadTeammateUserDuelStatSummaries: api.getTeammateUserDuelStatSummaries,
    loadCurrentUserLevelFormStatAverage: api.getCurrentUserLevelFormStatAverage,
    loadTeammateUserDailyQuizStatSummaries: api.getTeammateUserDailyQuizStatSummaries,
    loadTeammateUserAnswerSummaries: api.getTeammateUserAnswerSummaries,
    loadTeammateUserCorrectionRatio: api.getTeammateUserCorrectionRatio,
    loadCurrentUserChapterSummaries: api.getCurrentUserChapterSummaries,
    loadTeammateUserChapterSummaries: api.getTeammateUserChapterSummaries,
  },
  {
    setActiveStoryId: setter<Id | null>(),

    // No screen uses the rest of this list yet.
    setActiveChapterId: setter<Id | null>(),
  },
  // These constants, types and epics have names that don't follow from those above. Keep them, typos included.
  {
    constants: {
      loadTeammateUserDailyQuizStatSummaries: 'loadTeammateUserDailyQuizStatSummaries',
      loadMostValuableParties: 'loadMostValuableParties',
    },
    types: { LoadFormDefinitionDuels: 'MYMECHANCIC/LOADFORMDEFINITIONDUELS' },
  },
);
export const { consts, actions, epics } = domain;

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
  duelRequests: reducer<DuelInvitation[] | null>(null, a.loadDuelRequests),
  userDailyQuizStatSum: reducer<FormStatSummary[] | null>(
    null,
    a.loadCurrentUserDailyQuizStatSummaries,
    a.loadTeammateUserDailyQuizStatSummaries,
  ),

  // No screen uses the rest of this list yet.
  duelInvitations: reducer<DuelInvitation[] | null>(null, a.loadDuelInvitations),
  userFormStatSum: reducer<FormStatSummary[] | null>(
    null,
    a.loadCurrentUserFormStatSummaries,
    a.loadTeammateUserFormStatSummaries,
  ),
  activeChapterId: reducer<Id | null>(null, a.setActiveChapterId),
  userAverageLevelFormStat: reducer<unknown>(null, a.loadCurrentUserLevelFormStatAverage),
  chapterSummary: reducer<unknown>(null, a.loadCurrentUserChapterSummaries, a.loadTeammateUserChapterSummaries),
};
