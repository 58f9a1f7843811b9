import { ajax } from '../core/ajax';
import { del, get, getList, nothing, patch, post, reading, whole } from '../core/calls';
import { changing, telling } from '../core/facts';
import type {
  Category,
  Commessage,
  HashtagEntry,
  Id,
  LeaderboardEntry,
  PagedResult,
  Party,
  Post,
  Result,
  Topic,
} from '../records';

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

type Messages = PagedResult<Commessage>;
type Posts = PagedResult<Post>;
type Topics = PagedResult<Topic>;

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

export const myCommunicationApi = {
  getCurrentUserLastNewsFeeds: get<NewsFeedQuery, Messages>('/api/Users/Current/NewsFeeds', feed),
  getUserTeamLastNewsFeeds: get<NewsFeedQuery & { teamUId: string }, Messages>('/api/Teams/{teamUId}/NewsFeeds', feed),
  getCurrentUserNotifications: get<NotificationQuery | void, Messages>(
    '/api/Users/Current/Notifications',
    `${search} referenceKey=ReferenceKey referenceType=ReferanceType`,
  ),
  getCurrentUserNewNotifications: getList<void, Commessage>('/api/Users/Current/NewNotifications'),
  getCurrentUserTips: get<SearchQuery | void, Messages>('/api/Users/Current/Tips', search),
  getCurrentUserLastTips: get<SearchQuery | void, Messages>('/api/Users/Current/Tips', search),
  getCurrentUserAdvices: get<SearchQuery | void, Messages>('/api/Users/Current/Advices', search),
  getCurrentUserOpportunity: get<SearchQuery | void, Messages>('/api/Users/Current/Opportunity', search),

  getCurrentUserLastMottos: get<SearchQuery | void, Messages>('/api/Users/Current/Mottos', search),
  getUserLastMottos: get<MemberMessageQuery, Messages>('/api/Users/{userUId}/Mottos', ofMember),
  /** Of a team, or of one of its members. */
  getCurrentManagerUserMottos: getList<string, Commessage>('/api/Teams/{}/Mottos'),
  getCurrentUserLastAnnouncements: telling(
    get<AnnouncementQuery | void, Messages>('/api/Users/Current/Announcements', `${search} owner~`),
    'stories',
  ),
  getUserLastAnnouncements: get<MemberMessageQuery, Messages>('/api/Users/{userUId}/Announcements', ofMember),
  getCurrentManagerUserAnnouncements: telling(getList<string, Commessage>('/api/Teams/{}/Announcements'), 'stories'),
  getCurrentUserNewAnnouncements: getList<void, Commessage>('/api/Users/Current/NewAnnouncements'),
  getAnnouncementDetail: get<Id, Commessage>('/api/Users/Current/Announcements/{}'),

  getCurrentUserFaqs: getList<void, Commessage>('/api/Users/Current/Faqs'),
  getCurrentUserCommessages: get<(CommessageQuery & { hashtags?: string; orderBy?: string }) | void, Messages>(
    '/api/Users/Current/Commessages',
    `${messages} hashtags orderBy`,
  ),
  getCurrentUserCommessagesFav: get<CommessageQuery | void, Messages>(
    '/api/Users/Current/Commessages/Favourite',
    messages,
  ),
  getCurrentUserCommessagesOpinion: get<CommessageQuery | void, Messages>(
    '/api/Users/Current/Commessages/Opinion',
    `opinionType:LIK ${messages}`,
  ),
  getUserOpinionByReferenceKey: get<ReferenceQuery & { OpinionType?: string }, PagedResult<unknown>>(
    '/api/Users/Current/Commessages/OpinionByReferenceKey',
    `${pages} expand=Expand referenceKey=ReferenceKey opinionType=OpinionType`,
  ),
  getUserFavoriteByReferenceKey: get<ReferenceQuery, PagedResult<Party>>(
    '/api/Users/Current/Commessages/FavouriteByReferenceKey',
    `${pages} expand=Expand referenceKey=ReferenceKey`,
  ),
  getDocuments: get<string, Messages>('/api/Commessages/Documents/{}'),
  getHashtags: getList<{ status?: string; commessageUTypes?: string }, HashtagEntry>(
    '/api/Commessages/Hashtags',
    'status commessageUType=commessageUTypes',
  ),
  deleteCurrentUserCommessage: del<Id, unknown>('/api/Users/Current/Commessages', 'commessageId!={}'),
  saveCurrentUserCommessage: post<Partial<Commessage>, unknown>('/api/Users/Current/Commessages', whole),
  /** A new story, or a changed copy of a received one. */
  saveUserAnnouncementRequest: changing(
    post<Partial<Commessage>, Result<Commessage>>('/api/Users/Current/Commessages/Announcement', whole),
    'stories',
  ),
  saveCommessageRead: post<Id, unknown>('/api/CommessageRead', nothing, { query: 'commessageId!={}' }),
  saveUserOpinion: post<object, unknown>('/api/Commessages/Opinion', whole),
  saveUserFavorite: post<object, unknown>('/api/Commessages/Favourite', whole),
  getCurrentUserTrendTopics: getList<void, unknown>('/api/Users/Current/TrendTopics'),
  getCurrentUserLastTrendTopics: reading((pageSize: number | void) =>
    ajax.get<unknown[]>(`/api/Users/Current/TrendTopics?pageSize=${pageSize || 5}`),
  ),
  saveApplicationFeedback: post<object, unknown>('/api/Users/Current/ApplicationFeedback', whole),

  getCurrentUserPosts: get<(SearchQuery & { Expand?: string; TopicUType?: string }) | void, Posts>(
    '/api/Users/Current/Posts',
    'query=Query pageNumber=PageNumber expand=Expand topicUType=TopicUType pageSize=PageSize',
  ),
  getCurrentUserPostsByReporter: get<SearchQuery & { reporterPartyUId: string }, Posts>(
    '/api/Users/Current/Posts/{reporterPartyUId}',
    search,
  ),
  getPostsComments: get<SearchQuery & { postId: Id; relatedCommentId?: Id }, PagedResult<unknown>>(
    '/api/Comments',
    `postId relatedCommentId ${search}`,
  ),
  saveCurrentUserPost: post<Partial<Post>, unknown>('/api/Commessages/Posts', whole),
  saveCurrentUserRePost: post<{ postId: Id; reporterPartyUId: string; reporterType: string }, unknown>(
    '/api/Commessages/Posts/{postId}/Repost',
    nothing,
    { query: 'reporterPartyUId! reporterType!' },
  ),
  /** The people who favoured a post; the key is its `PostUId`. */
  getUserPostsFavoriteByReferenceKey: get<ReferenceQuery, PagedResult<Party>>(
    '/api/Users/Current/Posts/FavouriteByReferenceKey',
    `${pages} expand=Expand referenceKey=ReferenceKey`,
  ),
  savePostFavorite: patch<string, Result<string>>('/api/Posts/{}/Favourite', nothing),
  deletePostFavorite: del<string, Result<string>>('/api/Posts/{}/Favourite'),
  getPostsByTopic: telling(
    get<TopicPostQuery & { Query?: string }, Posts>('/api/Topics/{TopicId}/Posts', `${postsOfTopic} query=Query`),
    'messages',
  ),
  getFavoritePostsByTopic: get<TopicPostQuery, Posts>('/api/Users/Current/Posts/{TopicId}/Favourite', postsOfTopic),
  getFavoriteTopic: get<TopicPostQuery, Posts>('/api/Users/Current/Topics/{TopicId}/Posts/Favourite', postsOfTopic),
  getLastPosts: get<PostListQuery | void, Posts>('/api/Posts/Last', postList),
  getPopularPosts: get<PostListQuery | void, Posts>('/api/Posts/Popular', postList),
  getFriendPosts: get<PostListQuery | void, Posts>('/api/Posts/Friends', postList),
  savePost: changing(post<Partial<Post>, Result<Post>>('/api/Posts', whole), 'messages'),
  deletePost: del<string, unknown>('/api/Posts', 'postUId!={}'),
  complainPost: post<object, unknown>('/api/PostFeedBacks/Request', whole),

  getCategories: getList<CategoryQuery | void, Category>('/api/Categories', categoryFilter),
  getCurrentUserCategories: getList<CategoryQuery | void, Category>('/api/Users/Current/Categories', categoryFilter),
  getTopicsByCategory: get<CategoryTopicQuery & { Statuses?: string }, Topics>(
    '/api/Categories/{CategoryId}/Topics',
    `${pages} statuses=Statuses expand=Expand`,
  ),
  getUserTopicsByCategory: get<CategoryTopicQuery, Topics>(
    '/api/Users/Current/Categories/{CategoryId}/Topics',
    `${pages} expand=Expand`,
  ),
  getUserTicketTopics: get<Omit<TopicQuery, 'Statuses'> | void, Topics>(
    '/api/Users/Current/Topics/Ticket',
    `${pages} topicUType=TopicUType expand=Expand`,
  ),
  getTopics: telling(
    get<TopicQuery | void, Topics>(
      '/api/Users/Current/Topics',
      `${pages} topicUType=TopicUType expand=Expand statuses=Statuses`,
    ),
    'tickets',
  ),
  getLastTopics: get<TopicSearchQuery | void, Topics>('/api/Topics/Last', topicSearch),
  getChallengeTopics: get<TopicSearchQuery | void, Topics>('/api/Users/Current/Topics/Challenge', topicSearch),
  saveTopic: changing(post<Partial<Topic>, Result<Topic>>('/api/Topics', whole), 'tickets'),
  getTopicsChallengeLeaderboard: getList<Id, LeaderboardEntry>('/api/Topics/{}/ChallengeLeaderboard'),
};
