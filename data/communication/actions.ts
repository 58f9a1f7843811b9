import { withOptions } from '../core/calls';
import { defineDomain, setter } from '../core/domain';
import type { Category, Commessage, Result } from '../records';
import { api } from './api';
import { irregularNames } from './irregularNames';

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

export const { consts, actions, epics } = defineDomain(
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
    savePostFavorite: withOptions(api.savePostFavorite, withPostId),
    deletePostFavorite: withOptions(api.deletePostFavorite, withPostId),
    loadTopicPosts: api.getPostsByTopic,
    loadFavoriteTopic: api.getFavoriteTopic,
    savePost: api.savePost,
    loadCurrentUserCategories: api.getCategories,
    loadTopics: api.getTopics,
    loadChallengeTopics: api.getChallengeTopics,
    saveTopic: api.saveTopic,
    loadTopicsChallengeLeaderboard: api.getTopicsChallengeLeaderboard,

    // No screen sends the rest yet, but some of the screens' values listen to it.
    loadUserCurrentCategories: api.getCategories,
    loadUserTeamLastNewsFeeds: api.getUserTeamLastNewsFeeds,
    loadUserManagerAnnouncements: api.getUserLastAnnouncements,
    loadUserManagerMottos: api.getUserLastMottos,
    loadDocuments: api.getDocuments,
    loadTopicFavoritePosts: api.getFavoritePostsByTopic,
    loadLastTopics: api.getLastTopics,
  },
  {
    setActiveCategory: setter<Category | null>(),
    setActiveIndex: setter<number>(),
  },
  irregularNames,
);
