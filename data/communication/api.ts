import { map, of } from 'rxjs';
import { listed } from '../core/admitted';
import { ajax } from '../core/ajax';
import { del, get, getList, getPage, nothing, patch, post, reading, whole } from '../core/calls';
import { changing, telling } from '../core/facts';
import { findable } from '../core/findable';
import type { Category, Commessage, HashtagEntry, Id, LeaderboardEntry, Party, Post, Result, Topic } from '../records';

export interface SearchQuery {
  Query?: string;
  PageNumber?: number;
  PageSize?: number;
}
export interface NewsFeedQuery extends SearchQuery {
  /** true: what is addressed to the user personally; false: the general feed */
  owner: boolean;
}
export interface NotificationQuery extends SearchQuery {
  ReferenceKey?: string;
  /** The callers' spelling. */
  ReferanceType?: string;
}
export interface AnnouncementQuery extends SearchQuery {
  owner?: boolean;
}
export interface MemberMessageQuery extends SearchQuery {
  userUId: string;
  teamUId?: string;
}
export interface CommessageQuery extends SearchQuery {
  /** Kinds of message, such as "DOC" */
  commessageUTypes?: string;
  reporterPartyUId?: string;
  expand?: string;
}
export interface ReferenceQuery {
  ReferenceKey: string;
  PageNumber?: number;
  PageSize?: number;
  Expand?: string;
}
export interface PostListQuery {
  CategoryId?: Id;
  PageNumber?: number;
  PageSize?: number;
  TopicUType?: string;
  Expand?: string;
}
export interface TopicPostQuery {
  TopicId: Id;
  PageNumber?: number;
  PageSize?: number;
  /** "CreateTimeUtc desc", "like asc" … */
  OrderBy?: string;
  Expand?: string;
}
export interface CategoryQuery {
  VisibilityCode?: string;
  CategoryStatus?: string;
  ParentCategoryId?: Id;
  TopicUType?: string;
}
export interface TopicQuery {
  PageNumber?: number;
  PageSize?: number;
  TopicUType?: string;
  Expand?: string;
  Statuses?: string;
}
export interface TopicSearchQuery extends TopicQuery {
  Query?: string;
  CategoryId?: Id;
  subStatuses?: string;
}
export interface CategoryTopicQuery {
  CategoryId: Id;
  PageNumber?: number;
  PageSize?: number;
  Expand?: string;
}

const search = 'query=Query pageNumber=PageNumber pageSize=PageSize';
const pages = 'pageNumber=PageNumber pageSize=PageSize';
const feed = `owner! ${pages} query=Query`;
const ofMember = 'query=Query pageNumber=PageNumber managedPartyUId=teamUId pageSize=PageSize';
const messages = `${search} commessageUTypes reporterPartyUId expand`;
const postsOfTopic = `${pages} orderBy=OrderBy expand=Expand`;
const postList = `categoryId=CategoryId ${pages} topicUType=TopicUType expand=Expand`;
const categoryFilter =
  'visibilityCode=VisibilityCode categoryStatus=CategoryStatus parentCategoryId=ParentCategoryId topicUType=TopicUType';
// Two keys begin with a capital here, and only here.
const topicSearch = `${pages} query=Query topicUType=TopicUType CategoryId Statuses subStatuses expand=Expand`;

const announcements = telling(
  getPage<AnnouncementQuery | void, Commessage>('/api/Users/Current/Announcements', `${search} owner~`),
  'stories',
);

const newAnnouncements = get<void, Commessage[] | { response?: Commessage[] | null }>(
  '/api/Users/Current/NewAnnouncements',
);

export const myCommunicationApi = {
  getCurrentUserLastNewsFeeds: getPage<NewsFeedQuery, Commessage>('/api/Users/Current/NewsFeeds', feed),
  getCurrentUserNotifications: getPage<NotificationQuery | void, Commessage>(
    '/api/Users/Current/Notifications',
    `${search} referenceKey=ReferenceKey referenceType=ReferanceType`,
  ),
  getCurrentUserNewNotifications: getList<void, Commessage>('/api/Users/Current/NewNotifications'),
  getCurrentUserLastTips: getPage<SearchQuery | void, Commessage>('/api/Users/Current/Tips', search),
  getCurrentUserLastMottos: getPage<SearchQuery | void, Commessage>('/api/Users/Current/Mottos', search),
  /** Of a team, or of one of its members. */
  getCurrentManagerUserMottos: getList<string, Commessage>('/api/Teams/{}/Mottos'),
  getCurrentUserLastAnnouncements: announcements,
  getCurrentManagerUserAnnouncements: telling(getList<string, Commessage>('/api/Teams/{}/Announcements'), 'stories'),
  /** Some servers put the list into a record. */
  getCurrentUserNewAnnouncements: reading((nothing: void) =>
    newAnnouncements(nothing).pipe(
      map((answer) => (answer && !Array.isArray(answer) ? (answer.response ?? []) : answer)),
      map(listed),
    ),
  ),
  getCurrentUserFaqs: getList<void, Commessage>('/api/Users/Current/Faqs'),
  getCurrentUserCommessages: getPage<(CommessageQuery & { hashtags?: string; orderBy?: string }) | void, Commessage>(
    '/api/Users/Current/Commessages',
    `${messages} hashtags orderBy`,
  ),
  getHashtags: getList<{ status?: string; commessageUTypes?: string }, HashtagEntry>(
    '/api/Commessages/Hashtags',
    'status commessageUType=commessageUTypes',
  ),
  /** A new story, or a changed copy of a received one. */
  saveUserAnnouncementRequest: changing(
    findable(
      post<Partial<Commessage>, Result<Commessage>>('/api/Users/Current/Commessages/Announcement', whole),
      ({ CommessageId, Name }, sentAt) =>
        CommessageId
          ? of(null)
          : announcements({ owner: true }).pipe(
              // The server names whole seconds.
              map(({ Data }) =>
                Data.find((one) => one.Name === Name && Date.parse(one.BeginTime ?? '') > sentAt - 2000),
              ),
              map((found) => (found ? { Data: found } : null)),
            ),
    ),
    'stories',
  ),
  getCurrentUserPosts: telling(
    getPage<(SearchQuery & { Expand?: string; TopicUType?: string }) | void, Post>(
      '/api/Users/Current/Posts',
      'query=Query pageNumber=PageNumber expand=Expand topicUType=TopicUType pageSize=PageSize',
    ),
    'outfits',
  ),
  /** The people who favoured a post; the key is its `PostUId`. */
  getUserPostsFavoriteByReferenceKey: getPage<ReferenceQuery, Party>(
    '/api/Users/Current/Posts/FavouriteByReferenceKey',
    `${pages} expand=Expand referenceKey=ReferenceKey`,
  ),
  savePostFavorite: changing(patch<string, Result<string>>('/api/Posts/{}/Favourite', nothing), 'votes'),
  deletePostFavorite: changing(del<string, Result<string>>('/api/Posts/{}/Favourite'), 'votes'),
  getPostsByTopic: telling(
    getPage<TopicPostQuery & { Query?: string }, Post>('/api/Topics/{TopicId}/Posts', `${postsOfTopic} query=Query`),
    'messages',
  ),
  getFavoriteTopic: telling(
    getPage<TopicPostQuery, Post>('/api/Users/Current/Topics/{TopicId}/Posts/Favourite', postsOfTopic),
    'votes',
  ),
  savePost: changing(post<Partial<Post>, Result<Post>>('/api/Posts', whole), 'messages', 'outfits'),
  getCategories: getList<CategoryQuery | void, Category>('/api/Categories', categoryFilter),
  getCurrentUserCategories: getList<CategoryQuery | void, Category>('/api/Users/Current/Categories', categoryFilter),
  getTopics: telling(
    getPage<TopicQuery | void, Topic>(
      '/api/Users/Current/Topics',
      `${pages} topicUType=TopicUType expand=Expand statuses=Statuses`,
    ),
    'tickets',
  ),
  getChallengeTopics: telling(
    getPage<TopicSearchQuery | void, Topic>('/api/Users/Current/Topics/Challenge', topicSearch),
    'outfits',
  ),
  saveTopic: changing(post<Partial<Topic>, Result<Topic>>('/api/Topics', whole), 'tickets'),
  getTopicsChallengeLeaderboard: telling(getList<Id, LeaderboardEntry>('/api/Topics/{}/ChallengeLeaderboard'), 'votes'),

  // Offered, but used by no page yet.
  getUserTeamLastNewsFeeds: getPage<NewsFeedQuery & { teamUId: string }, Commessage>(
    '/api/Teams/{teamUId}/NewsFeeds',
    feed,
  ),
  getCurrentUserTips: getPage<SearchQuery | void, Commessage>('/api/Users/Current/Tips', search),
  getCurrentUserAdvices: getPage<SearchQuery | void, Commessage>('/api/Users/Current/Advices', search),
  getCurrentUserOpportunity: getPage<SearchQuery | void, Commessage>('/api/Users/Current/Opportunity', search),
  getUserLastMottos: getPage<MemberMessageQuery, Commessage>('/api/Users/{userUId}/Mottos', ofMember),
  getUserLastAnnouncements: getPage<MemberMessageQuery, Commessage>('/api/Users/{userUId}/Announcements', ofMember),
  getAnnouncementDetail: get<Id, Commessage>('/api/Users/Current/Announcements/{}'),
  getCurrentUserCommessagesFav: getPage<CommessageQuery | void, Commessage>(
    '/api/Users/Current/Commessages/Favourite',
    messages,
  ),
  getCurrentUserCommessagesOpinion: getPage<CommessageQuery | void, Commessage>(
    '/api/Users/Current/Commessages/Opinion',
    `opinionType:LIK ${messages}`,
  ),
  getUserOpinionByReferenceKey: getPage<ReferenceQuery & { OpinionType?: string }, unknown>(
    '/api/Users/Current/Commessages/OpinionByReferenceKey',
    `${pages} expand=Expand referenceKey=ReferenceKey opinionType=OpinionType`,
  ),
  getUserFavoriteByReferenceKey: getPage<ReferenceQuery, Party>(
    '/api/Users/Current/Commessages/FavouriteByReferenceKey',
    `${pages} expand=Expand referenceKey=ReferenceKey`,
  ),
  getDocuments: getPage<string, Commessage>('/api/Commessages/Documents/{}'),
  deleteCurrentUserCommessage: del<Id, unknown>('/api/Users/Current/Commessages', 'commessageId!={}'),
  saveCurrentUserCommessage: post<Partial<Commessage>, unknown>('/api/Users/Current/Commessages', whole),
  saveCommessageRead: post<Id, unknown>('/api/CommessageRead', nothing, { query: 'commessageId!={}' }),
  saveUserOpinion: post<object, unknown>('/api/Commessages/Opinion', whole),
  saveUserFavorite: post<object, unknown>('/api/Commessages/Favourite', whole),
  getCurrentUserTrendTopics: getList<void, unknown>('/api/Users/Current/TrendTopics'),
  getCurrentUserLastTrendTopics: reading((pageSize: number | void) =>
    ajax.get<unknown[]>(`/api/Users/Current/TrendTopics?pageSize=${pageSize || 5}`),
  ),
  saveApplicationFeedback: post<object, unknown>('/api/Users/Current/ApplicationFeedback', whole),
  getCurrentUserPostsByReporter: getPage<SearchQuery & { reporterPartyUId: string }, Post>(
    '/api/Users/Current/Posts/{reporterPartyUId}',
    search,
  ),
  getPostsComments: getPage<SearchQuery & { postId: Id; relatedCommentId?: Id }, unknown>(
    '/api/Comments',
    `postId relatedCommentId ${search}`,
  ),
  saveCurrentUserPost: post<Partial<Post>, unknown>('/api/Commessages/Posts', whole),
  saveCurrentUserRePost: post<{ postId: Id; reporterPartyUId: string; reporterType: string }, unknown>(
    '/api/Commessages/Posts/{postId}/Repost',
    nothing,
    { query: 'reporterPartyUId! reporterType!' },
  ),
  getFavoritePostsByTopic: getPage<TopicPostQuery, Post>('/api/Users/Current/Posts/{TopicId}/Favourite', postsOfTopic),
  getLastPosts: getPage<PostListQuery | void, Post>('/api/Posts/Last', postList),
  getPopularPosts: getPage<PostListQuery | void, Post>('/api/Posts/Popular', postList),
  getFriendPosts: getPage<PostListQuery | void, Post>('/api/Posts/Friends', postList),
  deletePost: del<string, unknown>('/api/Posts', 'postUId!={}'),
  complainPost: post<object, unknown>('/api/PostFeedBacks/Request', whole),
  getTopicsByCategory: getPage<CategoryTopicQuery & { Statuses?: string }, Topic>(
    '/api/Categories/{CategoryId}/Topics',
    `${pages} statuses=Statuses expand=Expand`,
  ),
  getUserTopicsByCategory: getPage<CategoryTopicQuery, Topic>(
    '/api/Users/Current/Categories/{CategoryId}/Topics',
    `${pages} expand=Expand`,
  ),
  getUserTicketTopics: getPage<Omit<TopicQuery, 'Statuses'> | void, Topic>(
    '/api/Users/Current/Topics/Ticket',
    `${pages} topicUType=TopicUType expand=Expand`,
  ),
  getLastTopics: getPage<TopicSearchQuery | void, Topic>('/api/Topics/Last', topicSearch),
};
