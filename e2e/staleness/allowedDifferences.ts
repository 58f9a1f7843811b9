interface Exception {
  /** Without a name, the exception is for all screens. */
  screen?: string;
  /** Names of values in the store. */
  values?: readonly string[];
  /** Fields in these values. Without any, the values may differ completely. */
  fields?: readonly string[];
  /** The only scenario in which they may differ. */
  after?: string;
  why: string;
}

/** Old data that a screen may keep, because users don't see it there. */
export const allowedDifferences: readonly Exception[] = [
  {
    screen: 'Home',
    values: ['failedRequests'],
    fields: ['MYCOMMUNICATION/CURRENTUSERNOTIFICATION'],
    after: 'a time in which nothing could be loaded',
    why: 'the bell tells of new notifications, too',
  },
  {
    screen: 'CombinationSearch',
    values: ['posts'],
    fields: ['FavouriteCount', 'IsFavourite'],
    why: 'nobody can vote on a page above it',
  },
  {
    screen: 'FashionIconsDetail',
    values: ['topicPosts'],
    fields: ['FavouriteCount', 'IsFavourite'],
    why: 'it only names who takes part',
  },
  {
    screen: 'Forms',
    values: ['userForms'],
    fields: ['IsJoin', 'Stat', 'FormPrizePartyStats'],
    why: 'its cards say what a quiz is about, not how somebody stands',
  },
  {
    screen: 'QuizInfo',
    values: ['formDetail'],
    fields: ['IsJoin', 'Stat', 'FormPrizePartyStats'],
    why: 'the rules are the same for everybody',
  },
  {
    screen: 'ScoreTransactions',
    values: ['activePeriodId', 'movements'],
    after: 'a month',
    why: 'it stays with the month that it shows, and says which one that is',
  },
  {
    screen: 'Home',
    values: ['user'],
    fields: ['ImageUrl', 'FieldValues'],
    why: 'it asks by itself for a new photo: see systemConst.imageChanged',
  },
  {
    values: ['authInfo', 'userInfo', 'formDetail', 'kudosPerformance', 'allKudosRewards', 'leaderboard', 'newsFeeds'],
    fields: ['ImageUrl'],
    why: "one's own new photo, small and among those of others",
  },
];
