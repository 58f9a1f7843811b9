import { withOptions, asQuery } from '../core/calls';
import { defineDomain, actionOnly, setter } from '../core/domain';
import type { Epic } from '../core/epics';
import { onSet } from '../core/epics';
import type { Category, Commessage, Id, PagedResult, Post, Result, Topic } from '../records';
import type { SearchQuery } from './api';
import { myCommunicationApi as api } from './api';

/** The response to a vote doesn't contain the post's id. */
const withPostId = {
  transformResponse: (response: Result<string>, PostUId: string) => response && { ...response, Data: PostUId },
};

/** The response to a story may lack its new status. */
const withStatus = {
  transformResponse: (response: Result<Commessage> | null, { Status }: Partial<Commessage>) => ({
    ...response,
    Data: { ...response?.Data, Status } as Commessage,
  }),
};

const domain = defineDomain(
  'MYCOMMUNICATION',
  {
    loadCurrentUserNewNotifications: api.getCurrentUserNewNotifications,
    // Misspelled, but its name is part of the action type.
    loadCurrentUserNofitications: api.getCurrentUserNotifications,
    loadCurrentUserLastNewsFeeds: api.getCurrentUserLastNewsFeeds,
    loadCurrentUserTips: api.getCurrentUserLastTips,
    loadCurrentUserAnnouncements: api.getCurrentUserLastAnnouncements,
    loadCurrentUserNewAnnouncements: api.getCurrentUserNewAnnouncements,
    loadCurrentManagerUserAnnouncements: api.getCurrentManagerUserAnnouncements,
    loadCurrentUserMottos: api.getCurrentUserLastMottos,
    loadCurrentManagerUserMottos: api.getCurrentManagerUserMottos,
    loadCurrentUserFaqs: api.getCurrentUserFaqs,
    loadCurrentUserCommessages: api.getCurrentUserCommessages,
    saveUserAnnouncementRequest: withOptions(api.saveUserAnnouncementRequest, withStatus),
    loadHashtags: api.getHashtags,
    loadCurrentUserPosts: api.getCurrentUserPosts,
    getUserPostsFavoriteByReferenceKey: api.getUserPostsFavoriteByReferenceKey,
    savePostFavorite: withOptions(api.savePostFavorite, withPostId),
    deletePostFavorite: withOptions(api.deletePostFavorite, withPostId),
    loadTopicPosts: api.getPostsByTopic,
    loadFavoriteTopic: api.getFavoriteTopic,
    savePost: api.savePost,
    loadCurrentUserCategories: api.getCategories,
    loadUserCurrentCategories: api.getCategories,
    loadTopics: api.getTopics,
    loadChallengeTopics: api.getChallengeTopics,
    saveTopic: api.saveTopic,
    loadTopicsChallengeLeaderboard: api.getTopicsChallengeLeaderboard,

    // No screen uses the rest of this list yet.
    loadUserTeamLastNewsFeeds: api.getUserTeamLastNewsFeeds,
    loadCurrentUserNewTips: api.getCurrentUserTips,
    loadCurrentUserOpportunity: api.getCurrentUserOpportunity,
    loadCurrentUserAdvices: api.getCurrentUserAdvices,
    loadUserLastAdvices: actionOnly<SearchQuery | void, PagedResult<Commessage>>(),
    loadUserManagerAnnouncements: api.getUserLastAnnouncements,
    loadAnnouncementDetail: api.getAnnouncementDetail,
    loadUserManagerMottos: api.getUserLastMottos,
    loadDocuments: api.getDocuments,
    loadCurrentUserCommessagesFav: api.getCurrentUserCommessagesFav,
    loadCurrentUserCommessagesOpinion: api.getCurrentUserCommessagesOpinion,
    deleteCurrentUserCommessage: api.deleteCurrentUserCommessage,
    saveCurrentUserCommessage: api.saveCurrentUserCommessage,
    saveCommessageRead: api.saveCommessageRead,
    getUserOpinionByReferenceKey: api.getUserOpinionByReferenceKey,
    getUserFavoriteByReferenceKey: api.getUserFavoriteByReferenceKey,
    saveUserOpinion: api.saveUserOpinion,
    saveUserFavorite: api.saveUserFavorite,
    loadCurrentUserTrendTopics: api.getCurrentUserLastTrendTopics,
    loadCurrentUserNewTrendTopics: asQuery(() => api.getCurrentUserLastTrendTopics()),
    saveApplicationFeedback: api.saveApplicationFeedback,
    loadCurrentUserPostsByReporter: api.getCurrentUserPostsByReporter,
    loadPostComments: api.getPostsComments,
    saveCurrentUserPost: api.saveCurrentUserPost,
    saveCurrentUserRepost: api.saveCurrentUserRePost,
    loadTopicFavoritePosts: api.getFavoritePostsByTopic,
    loadLastPosts: api.getLastPosts,
    loadPopularPosts: api.getPopularPosts,
    loadFriendPosts: api.getFriendPosts,
    deletePost: api.deletePost,
    complainPost: api.complainPost,
    loadCurrentUserTopics: api.getTopics,
    loadTopicsByCategories: api.getTopicsByCategory,
    loadUserTopicsByCategories: api.getUserTopicsByCategory,
    loadCurrentUserTicketTopics: api.getUserTicketTopics,
    loadLastTopics: api.getLastTopics,
  },
  {
    setActiveCategory: setter<Category | null>(),
    setActiveIndex: setter<number>(),

    // No screen uses the rest of this list yet.
    setActiveAnnouncementId: setter<Id>(),
    setActiveCommessage: setter<Commessage | null>(),
    setCategoryName: setter<string | null>(),
    /** Whether a contest post has been saved. */
    setAccordionStatus: setter<boolean>(),
    setActiveTopic: setter<Topic | null>(),
    setActivePost: setter<Partial<Post> | null>(),
    setActiveNewsFeedType: setter<{ Owner: boolean }>(),
  },
  // These constants, types and epics have names that don't follow from those above. Keep them, typos included.
  {
    constants: {
      loadUserLastAdvices: 'LoadUserAdvices',
      loadUserTeamLastNewsFeeds: 'LoadUserTeamNewsFeeds',
      loadCurrentUserLastNewsFeeds: 'LoadCurrentUserNewsFeeds',
      getUserOpinionByReferenceKey: 'GetUserOpinion',
      getUserFavoriteByReferenceKey: 'GetPostFavorite',
      getUserPostsFavoriteByReferenceKey: 'GetDBSPostFavorite',
      loadTopics: 'Topics',
      loadDocuments: 'loadDocuments',
      loadChallengeTopics: 'loadChallengeTopics',
      setCategoryName: 'setCategoryName',
      setAccordionStatus: 'setAccordionStatus',
    },
    types: {
      LoadUserManagerMottos: 'MYCOMMUNICATION/USERMANAGERMOTTOS',
      LoadCurrentUserNewAnnouncements: 'MYCOMMUNICATION/CURRENTUSERANNOUNCEMENTS',
      LoadCurrentUserNewNotifications: 'MYCOMMUNICATION/CURRENTUSERNOTIFICATION',
      LoadCurrentUserNofitications: 'MYCOMMUNICATION/CURRENTUSERLASTNOTIFICATION',
      LoadCurrentUserMottos: 'MYCOMMUNICATION/LOADCURRENTUSERLASTMOTTOS',
      LoadCurrentUserAnnouncements: 'MYCOMMUNNICATION/LOADCURRENTUSERLASTANNOUNCEMENTS',
      LoadAnnouncementDetail: 'MYCOMMUNNICATION/LOADANNOUNCEMENTDETAIL',
      SetActiveAnnouncementId: 'MYCOMMUNNICATION/SETACTIVEANNOUNCEMENTID',
      LoadCurrentUserNewsFeeds: 'MYCOMMUNICATION/LOADCURRENTUSERLASTNEWSFEEDS',
      LoadUserTeamNewsFeeds: 'MYCOMMUNICATION/LOADUSERTEAMLASTNEWSFEEDS',
      LoadCurrentUserTips: 'MYCOMMUNICATION/LOADCURRENTUSERLASTTIPS',
      LoadCurrentUserNewTips: 'MYCOMMUNICATION/LOADCURRENTUSERTIPS',
      LoadUserAdvices: 'MYCOMMUNICATION/LOADUSERLASTADVICES',
      setAccordionStatus: 'MYCOMMUNICATION/SETCACCORDIONSTATUS',
      LoadFavoriteTopic: 'MYCOMMUNICATION/LOADFAVORITETOPICS',
      SetActiveIndex: 'MYCOMMUNICATION/ACTIVEINDEX',
      LoadTopicsChallengeLeaderboard: 'MYCOMMON/LOADTOPICSCHALLENGELEADERBOARD',
    },
    epicNames: {
      loadCurrentUserNofitications: 'loadCurrentUserNotifications',
      // For tips and trend topics, the epic of one action is named like the other action.
      loadCurrentUserNewTips: 'loadCurrentUserTips',
      loadCurrentUserTips: 'loadCurrentUserLastTips',
      loadCurrentUserNewTrendTopics: 'loadCurrentUserTrendTopics',
      loadCurrentUserTrendTopics: 'loadCurrentUserLastTrendTopics',
      loadCurrentUserMottos: 'loadCurrentUserLastMottos',
      deleteCurrentUserCommessage: 'deleteCurrentUserCommessages',
    },
  },
);

export const myCommunicationConst = {
  ...domain.consts,
  LoadUserOpportunity: 'MYCOMMUNICATION/LOADUSEROPPORTUNITY',
};
export const myCommunicationAction = domain.actions;

/** Loads the feed of the selected type. */
const setActiveNewsFeedType: Epic = onSet(myCommunicationAction.setActiveNewsFeedType, ({ Owner }, { meta }) =>
  myCommunicationAction.loadCurrentUserLastNewsFeeds.trigger({ owner: Owner }, meta.name ? meta : undefined),
);

export const myCommunicationEpic = { ...domain.epics, setActiveNewsFeedType };
