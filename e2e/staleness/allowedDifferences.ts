interface Exception {
  /** Without a name, the exception is for all screens. */
  screen?: string;
  /** Names of values in the store. */
  values?: readonly string[];
  /** Fields in these values. Without any, the values may differ completely. */
  fields?: readonly string[];
  /** The only scenario in which they may differ. */
  after?: string;
  reason: string;
}

/** Old data that a screen may keep, because users don't see it there. */
export const allowedDifferences: readonly Exception[] = [
  {
    screen: 'Home',
    values: ['failedRequests'],
    fields: ['MYCOMMUNICATION/CURRENTUSERNOTIFICATION'],
    after: 'an outage',
    reason: 'the bell also shows that there are new notifications',
  },
  {
    screen: 'CombinationSearch',
    values: ['posts'],
    fields: ['FavouriteCount', 'IsFavourite'],
    reason: "users can't vote on a screen above it",
  },
  {
    screen: 'FashionIconsDetail',
    values: ['topicPosts'],
    fields: ['FavouriteCount', 'IsFavourite'],
    reason: 'it only shows who takes part',
  },
  {
    screen: 'Forms',
    values: ['userForms'],
    fields: ['IsJoin', 'Stat', 'FormPrizePartyStats'],
    reason: 'its cards show no results',
  },
  {
    screen: 'QuizInfo',
    values: ['formDetail'],
    fields: ['IsJoin', 'Stat', 'FormPrizePartyStats'],
    reason: 'it only shows the rules, which are the same for all users',
  },
  {
    screen: 'ScoreTransactions',
    values: ['activePeriodId', 'movements'],
    after: 'a month',
    reason: 'it keeps the selected month, and shows which one it is',
  },
  {
    screen: 'Home',
    values: ['user'],
    fields: ['ImageUrl', 'FieldValues'],
    reason: 'it loads a new photo itself, see systemConst.imageChanged',
  },
  {
    values: ['authInfo', 'userInfo', 'formDetail', 'kudosPerformance', 'allKudosRewards', 'leaderboard', 'newsFeeds'],
    fields: ['ImageUrl'],
    reason: "the user's own new photo is only a small one among others there",
  },
];
