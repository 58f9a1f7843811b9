/** Parameters for routes that need some: the first item of a list from the server. */
const paramSources: Record<string, { param: string; from: RegExp; field?: string }> = {
  Combination: { param: 'topic', from: /Topics\?.*subStatuses/ },
  CombinationDetail: { param: 'item', from: /Topics\?.*subStatuses/ },
  CombinationSearch: { param: 'topicId', from: /Topics\?.*subStatuses/, field: 'TopicId' },
  EvaluationDetail: { param: 'item', from: /Evaluations\/Dashboards/ },
  EvoPieDashboard: { param: 'evaluationDashboard', from: /Evaluations\/Dashboards/ },
  FashionIcons: { param: 'topicId', from: /Topics\?.*subStatuses/, field: 'TopicId' },
  FeedbackDetail: { param: 'topic', from: /Topics\?topicUType=TKT/ },
  FeedbackReply: { param: 'topic', from: /Topics\?topicUType=TKT/ },
  Journey: { param: 'storyInfo', from: /Chapters\?/ },
  KudosLeaderboard: { param: 'reward', from: /Users\/Current\/Kudos\?/ },
  KudosResult: { param: 'reward', from: /Users\/Current\/Kudos\?/ },
  LeaderboardMissionDetail: { param: 'missionInfo', from: /Param\/HomeMission/ },
  MissionDetail: { param: 'missionInfo', from: /Param\/HomeMission/ },
  MyVotes: { param: 'topicId', from: /Topics\?.*subStatuses/, field: 'TopicId' },
  QuizInfo: { param: 'formInfo', from: /Forms\?formUType=QUIZ/ },
  QuizLeaderboard: { param: 'formDetail', from: /Forms\?formUType=QUIZ/ },
  QuizResult: { param: 'formDetail', from: /Forms\?formUType=QUIZ/ },
  StartQuiz: { param: 'formInfo', from: /Forms\?formUType=QUIZ/ },
  UserCompare: { param: 'PartyUId', from: /Duel\/Teammates/, field: 'PartyUId' },
  UserProfile: { param: 'userUId', from: /Duel\/Teammates/, field: 'PartyUId' },
};

/** Returns undefined if the route needs no parameters, or the tenant has no data for them. */
export function routeParamsOf(route: string, responses: ReadonlyMap<string, string>): object | undefined {
  const source = paramSources[route];
  const address = [...responses.keys()].find((one) => source?.from.test(one));
  if (!source || !address) return undefined;
  const answer = JSON.parse(responses.get(address) ?? 'null') as { Data?: unknown } | null;
  const [first] = [answer?.Data ?? answer].flat() as Record<string, unknown>[];
  return first && { [source.param]: source.field ? first[source.field] : first };
}
