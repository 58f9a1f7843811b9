/*
 * Gets the parameters that routes need from the local back end, and names the screens that need no
 * check for stale data. Small loaders send a request and take its first row through `one`, which
 * throws if there is none, so missing data shows up here and not later on a screen. `routeParams`
 * maps routes to these loaders as functions, so nothing is requested until a route's entry is
 * called. The payloads of the mutations use some of the same loaders.
 */
import { myCommunicationAction } from '#/data/communication';
import { myMechanicAction } from '#/data/mechanic';
import type { Form, Topic } from '#/data/records';
import type { ScreenName } from '#/shell/routes/routes';
import type { RouteList } from '#/shell/routes/ScreenProps';
import { sendRequest } from './sendRequest';

export const firstContest = async (): Promise<Topic> => {
  const { Data } = await sendRequest(myCommunicationAction.loadChallengeTopics, { subStatuses: 'CON,CAL' });
  return one(Data);
};

/** Returns the user's first ticket, or creates one. */
export async function firstTicket(): Promise<Topic> {
  const { Data } = await sendRequest(myCommunicationAction.loadTopics);
  // With a ticket in the list, nothing is created. Repeated calls thus don't add more tickets.
  if (Data.length) return one(Data);
  const [category] = await sendRequest(myCommunicationAction.loadCurrentUserCategories, { TopicUType: 'TKT' });
  const answer = await sendRequest(myCommunicationAction.saveTopic, { Name: 'Soru', CategoryId: category?.CategoryId });
  // The message is saved separately and needs the ID from the response, so the ticket has to be
  // saved first.
  const post = { TopicId: answer.Data?.TopicId, Description: 'Merhaba!', PostMedias: [] };
  await sendRequest(myCommunicationAction.savePost, post);
  // Reads the list again instead of returning the response, so callers get a ticket in the same
  // form in both cases. This relies on the new ticket being in the list; otherwise another one
  // would be created.
  return firstTicket();
}

/**
 * Returns a quiz unless the caller asks for another type of form.
 */
export const firstForm = async (formUType = 'QUIZ'): Promise<Form> =>
  one((await sendRequest(myMechanicAction.loadCurrentUserForms, { formUType })).Data);

/** Returns a mission that counts sales. */
const homeMission = async () => (await sendRequest(myMechanicAction.loadMissionParam, 'HomeMission')) ?? undefined;

const firstTitle = async () => one((await sendRequest(myMechanicAction.loadCurrentUserKudos)).Data);

/**
 * The `PartyUId` of this row serves as the user's ID in routes and payloads, under different
 * names.
 */
export const aColleague = async () => one((await sendRequest(myMechanicAction.loadDuelTeammates)).Data);

const firstEvaluation = async () => one(await sendRequest(myMechanicAction.loadCurrentUserEvaluationDashboard));

/**
 * Chapters are requested by story, so this needs two requests in order. Throws if there is no
 * story or if the first one has no chapters.
 */
async function firstChapter() {
  const { StoryId } = one(await sendRequest(myMechanicAction.loadStories, 'missions'));
  return one(await sendRequest(myMechanicAction.loadChapters, StoryId));
}

async function playedDuel(): Promise<Form> {
  const [league] = await sendRequest(myMechanicAction.loadUserCurrentLeague, { id: 801 });
  // Uses the first league only and skips its entries without a form: of an entry without and one
  // with a form, the second is returned. If the league or its list is missing, `one` throws.
  return one(league?.FormLeagues?.flatMap(({ Form }) => Form ?? []));
}

/** Returns the first item, or throws if there is none. */
export function one<T>(list: readonly T[] | null | undefined): T {
  const [first] = list ?? [];
  // Compares with undefined, so that a first item such as 0 or an empty string is still returned.
  // A missing list is treated like an empty one.
  if (first === undefined) throw new Error('The local back end has no such data.');
  return first;
}

/** The parameters of each route, taken from the first row of the screen that opens it. */
export const routeParams: { readonly [R in keyof RouteList]?: () => Promise<RouteList[R]> } = {
  // The type ties each entry to the parameters of its own route. Several routes get the same row
  // under different names, here `topic`, `item` or just its `topicId`, so entries can't be
  // swapped.
  Combination: async () => ({ topic: await firstContest() }),
  CombinationDetail: async () => ({ item: await firstContest() }),
  CombinationSearch: async () => ({ topicId: (await firstContest()).TopicId }),
  DuelResult: async () => ({ Form: await playedDuel() }),
  EvaluationDetail: async () => ({ item: await firstEvaluation() }),
  EvoPieDashboard: async () => ({ evaluationDashboard: await firstEvaluation() }),
  FashionIcons: async () => ({ topicId: (await firstContest()).TopicId }),
  // May create a ticket on the back end if the user has none yet.
  FeedbackDetail: async () => ({ topic: await firstTicket() }),
  FeedbackReply: async () => ({ topic: await firstTicket() }),
  Journey: async () => ({ storyInfo: await firstChapter() }),
  KudosLeaderboard: async () => ({ reward: await firstTitle() }),
  KudosResult: async () => ({ reward: await firstTitle() }),
  // Unlike the rows taken with `one`, the mission may be undefined, and the screen then opens
  // without it.
  LeaderboardMissionDetail: async () => ({ missionInfo: await homeMission() }),
  MissionDetail: async () => ({ missionInfo: await homeMission() }),
  MyVotes: async () => ({ topicId: (await firstContest()).TopicId }),
  QuizInfo: async () => ({ formInfo: await firstForm() }),
  QuizLeaderboard: async () => ({ formDetail: await firstForm() }),
  QuizResult: async () => ({ formDetail: await firstForm() }),
  StartQuiz: async () => ({ formInfo: await firstForm() }),
  UserCompare: async () => ({ PartyUId: (await aColleague()).PartyUId }),
  ViewDuelRequest: async () => ({ Form: await playedDuel() }),
  UserProfile: async () => ({ userUId: (await aColleague()).PartyUId }),
};

/** Screens without data that could become stale, by reason. */
const neverStale: Readonly<Record<string, readonly ScreenName[]>> = {
  'shown before the sign-in': [
    'ForgotPassword',
    'LoginMail',
    'LoginNationalId',
    'LoginPhone',
    'LoginSSO',
    'LoginUsername',
    'LoginVantrel',
    'LumbekWalkthrough',
    'ResetPassword',
    'Splash',
    'Tenant',
    'Walkthrough',
  ],
  'a form': ['ChangePassword', 'CreateStory', 'ShareCombination'],
  'a game without a server': ['Puzzle', 'Wheel'],
  'only shows its route parameters or fixed texts': [
    'CombinationDetailList',
    'PDFView',
    'PrizeList',
    'QuizRewards',
    'Specification',
    'TermsConditions',
    'WebPage',
  ],
  'only opens other screens': ['DuelFriends', 'ElectronicsPolicies', 'Licenses', 'MarketInterlink', 'Settings'],
  'must not change while the user is playing': ['Quiz'],
  'searches the rows of the previous screen': ['LeaderboardSearch'],
};
/**
 * Ignores the reasons and looks through their lists. A screen that is in none of them gives false,
 * so a new screen counts as one that can become stale until it is added with a reason.
 */
export const isNeverStale = (name: ScreenName): boolean =>
  Object.values(neverStale).some((screens) => screens.includes(name));
