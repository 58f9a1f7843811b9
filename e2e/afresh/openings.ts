import { myCommunicationAction } from '#/data/communication';
import { myMechanicAction } from '#/data/mechanic';
import type { Form, Topic } from '#/data/records';
import type { PageName } from '#/shell/routes/routes';
import type { RouteList } from '#/shell/routes/ScreenProps';
import { answerTo } from './answerTo';

export const firstContest = async (): Promise<Topic> => {
  const { Data } = await answerTo(myCommunicationAction.loadChallengeTopics, { subStatuses: 'CON,CAL' });
  return one(Data);
};

export const firstTicket = async (): Promise<Topic> => one((await answerTo(myCommunicationAction.loadTopics)).Data);

export const firstForm = async (formUType = 'QUIZ'): Promise<Form> =>
  one((await answerTo(myMechanicAction.loadCurrentUserForms, { formUType })).Data);

/** It counts what people sell. */
const homeMission = async () => (await answerTo(myMechanicAction.loadMissionParam, 'HomeMission')) ?? undefined;

const firstTitle = async () => one((await answerTo(myMechanicAction.loadCurrentUserKudos)).Data);

export const aColleague = async () => one((await answerTo(myMechanicAction.loadDuelTeammates)).Data);

const firstEvaluation = async () => one(await answerTo(myMechanicAction.loadCurrentUserEvaluationDashboard));

async function firstChapter() {
  const { StoryId } = one(await answerTo(myMechanicAction.loadStories, 'missions'));
  return one(await answerTo(myMechanicAction.loadChapters, StoryId));
}

async function playedDuel() {
  const [league] = await answerTo(myMechanicAction.loadUserCurrentLeague, { id: 801 });
  return { FormId: one(league?.FormLeagues).Form?.FormId };
}

/** The first of what the firm has. */
export function one<T>(list: readonly T[] | null | undefined): T {
  const [first] = list ?? [];
  if (first === undefined) throw new Error('The seeded firm has none of these.');
  return first;
}

/** What pages about one thing are opened with, by route: whatever the page that leads there has first. */
export const openings: { readonly [R in keyof RouteList]?: () => Promise<RouteList[R]> } = {
  Combination: async () => ({ topic: await firstContest() }),
  CombinationDetail: async () => ({ item: await firstContest() }),
  CombinationSearch: async () => ({ topicId: (await firstContest()).TopicId }),
  DuelResult: async () => ({ Form: await playedDuel() }),
  EvaluationDetail: async () => ({ item: await firstEvaluation() }),
  EvoPieDashboard: async () => ({ evaluationDashboard: await firstEvaluation() }),
  FashionIcons: async () => ({ topicId: (await firstContest()).TopicId }),
  FeedbackDetail: async () => ({ topic: await firstTicket() }),
  FeedbackReply: async () => ({ topic: await firstTicket() }),
  Journey: async () => ({ storyInfo: await firstChapter() }),
  KudosLeaderboard: async () => ({ reward: await firstTitle() }),
  KudosResult: async () => ({ reward: await firstTitle() }),
  LeaderboardMissionDetail: async () => ({ missionInfo: await homeMission() }),
  MissionDetail: async () => ({ missionInfo: await homeMission() }),
  MyVotes: async () => ({ topicId: (await firstContest()).TopicId }),
  QuizInfo: async () => ({ formInfo: await firstForm() }),
  QuizLeaderboard: async () => ({ formDetail: await firstForm() }),
  QuizResult: async () => ({ formDetail: await firstForm() }),
  StartQuiz: async () => ({ formInfo: await firstForm() }),
  UserCompare: async () => ({ PartyUId: (await aColleague()).PartyUId }),
  UserProfile: async () => ({ userUId: (await aColleague()).PartyUId }),
};

/** Pages whose store holds nothing of the server's, each with the reason. */
export const untriedPages: { readonly [P in PageName]?: string } = {
  CombinationDetailList: 'draws what it is opened with',
  LeaderboardSearch: 'draws what it is opened with',
  Puzzle: 'a game without a server',
  ShareCombination: 'a form',
  Specification: 'draws what it is opened with',
  Splash: 'signs somebody in and leads on',
  Tenant: 'leads on by itself',
  TermsConditions: 'draws what it is opened with',
  Wheel: 'a game without a server',
};
