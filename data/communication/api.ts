import { map, of } from 'rxjs';
import { parseList } from '../core/parseResponse';
import { del, getList, getPage, getRaw, emptyBody, nullAfter, patch, post, asQuery, wholePayload } from '../core/calls';
import { invalidatesTags, providesTags } from '../core/tags';
import { resultWith, withDuplicateCheck } from '../core/withDuplicateCheck';
import { withRestartWarning } from '../core/withRestartWarning';
import type { Category, Commessage, HashtagEntry, Id, LeaderboardEntry, Party, Post, Result, Topic } from '../records';

export interface SearchQuery {
  Query?: string;
  PageNumber?: number;
  PageSize?: number;
}
export interface NewsFeedQuery extends SearchQuery {
  /** True: messages to this user. False: the general feed. */
  owner: boolean;
}
export interface NotificationQuery extends SearchQuery {
  ReferenceKey?: string;
  /** Misspelled here, but not in the request. */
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
  /** Types of messages, such as "DOC" */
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

// `core/calls.ts` explains the notation of query strings.
export const search = 'query=Query pageNumber=PageNumber pageSize=PageSize';
export const pages = 'pageNumber=PageNumber pageSize=PageSize';
const feed = `owner! ${pages} query=Query`;
const memberQuery = 'query=Query pageNumber=PageNumber managedPartyUId=teamUId pageSize=PageSize';
export const messages = `${search} commessageUTypes reporterPartyUId expand`;
const postsOfTopic = `${pages} orderBy=OrderBy expand=Expand`;
export const categoryFilter =
  'visibilityCode=VisibilityCode categoryStatus=CategoryStatus parentCategoryId=ParentCategoryId topicUType=TopicUType';
// Here the server expects `CategoryId` and `Statuses` with a capital letter.
const topicSearch = `${pages} query=Query topicUType=TopicUType CategoryId Statuses subStatuses expand=Expand`;

const announcements = providesTags(
  getPage<AnnouncementQuery | void, Commessage>('/api/Users/Current/Announcements', `${search} owner~`),
  'stories',
);

const topics = providesTags(
  getPage<TopicQuery | void, Topic>(
    '/api/Users/Current/Topics',
    `${pages} topicUType=TopicUType expand=Expand statuses=Statuses`,
  ),
  'tickets',
);

const newAnnouncements = getRaw<void, Commessage[] | { response: Commessage[] | null } | null>(
  '/api/Users/Current/NewAnnouncements',
);

export const api = {
  getCurrentUserLastNewsFeeds: getPage<NewsFeedQuery, Commessage>('/api/Users/Current/NewsFeeds', feed),
  getCurrentUserNotifications: getPage<NotificationQuery | void, Commessage>(
    '/api/Users/Current/Notifications',
    `${search} referenceKey=ReferenceKey referenceType=ReferanceType`,
  ),
  getCurrentUserNewNotifications: getList<void, Commessage>('/api/Users/Current/NewNotifications'),
  getCurrentUserLastTips: getPage<SearchQuery | void, Commessage>('/api/Users/Current/Tips', search),
  getCurrentUserLastMottos: getPage<SearchQuery | void, Commessage>('/api/Users/Current/Mottos', search),
  /** The payload is the id of a team or of one of its members. */
  getCurrentManagerUserMottos: getList<string, Commessage>('/api/Teams/{}/Mottos'),
  getCurrentUserLastAnnouncements: announcements,
  getCurrentManagerUserAnnouncements: providesTags(
    getList<string, Commessage>('/api/Teams/{}/Announcements'),
    'stories',
  ),
  /** Some servers wrap the list in an object. */
  getCurrentUserNewAnnouncements: asQuery((payload: void) =>
    newAnnouncements(payload).pipe(
      nullAfter(204),
      map((body) => parseList(body && 'response' in body ? body.response : body)),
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
  /** Creates a story, or changes the one with this `CommessageId`. */
  saveUserAnnouncementRequest: invalidatesTags(
    withRestartWarning(
      withDuplicateCheck(
        post<Partial<Commessage>, Result<Commessage>>('/api/Users/Current/Commessages/Announcement', wholePayload),
        ({ CommessageId, Name }, sentAt) =>
          CommessageId
            ? of(null)
            : announcements({ owner: true }).pipe(
                // The server's times have no milliseconds.
                map(({ Data }) =>
                  Data.find((story) => story.Name === Name && Date.parse(story.BeginTime ?? '') > sentAt - 2000),
                ),
                map(resultWith),
              ),
      ),
      ({ CommessageId }) => !CommessageId,
    ),
    'stories',
  ),
  getCurrentUserPosts: providesTags(
    getPage<(SearchQuery & { Expand?: string; TopicUType?: string }) | void, Post>(
      '/api/Users/Current/Posts',
      'query=Query pageNumber=PageNumber expand=Expand topicUType=TopicUType pageSize=PageSize',
    ),
    'outfits',
  ),
  /** The users who have voted for a post. `ReferenceKey` is its `PostUId`. */
  getUserPostsFavoriteByReferenceKey: getPage<ReferenceQuery, Party>(
    '/api/Users/Current/Posts/FavouriteByReferenceKey',
    `${pages} expand=Expand referenceKey=ReferenceKey`,
  ),
  savePostFavorite: invalidatesTags(patch<string, Result<string>>('/api/Posts/{}/Favourite', emptyBody), 'votes'),
  deletePostFavorite: invalidatesTags(del<string, Result<string>>('/api/Posts/{}/Favourite'), 'votes'),
  getPostsByTopic: providesTags(
    getPage<TopicPostQuery & { Query?: string }, Post>('/api/Topics/{TopicId}/Posts', `${postsOfTopic} query=Query`),
    'messages',
  ),
  getFavoriteTopic: providesTags(
    getPage<TopicPostQuery, Post>('/api/Users/Current/Topics/{TopicId}/Posts/Favourite', postsOfTopic),
    'votes',
  ),
  savePost: invalidatesTags(post<Partial<Post>, Result<Post>>('/api/Posts', wholePayload), 'messages', 'outfits'),
  getCategories: getList<CategoryQuery | void, Category>('/api/Categories', categoryFilter),
  getTopics: topics,
  getChallengeTopics: providesTags(
    getPage<TopicSearchQuery | void, Topic>('/api/Users/Current/Topics/Challenge', topicSearch),
    'outfits',
  ),
  /** Creates a ticket, or changes the one with this `TopicId`. */
  saveTopic: invalidatesTags(
    withRestartWarning(
      withDuplicateCheck(
        post<Partial<Topic>, Result<Topic>>('/api/Topics', wholePayload),
        ({ TopicId, Name }) =>
          TopicId
            ? of(null)
            : topics({ Statuses: 'PUB', Expand: 'FirstPost', TopicUType: 'TKT' }).pipe(
                // The app sends the first message once it knows the ticket's id.
                map(({ Data }) => Data.find((ticket) => !ticket.FirstPost && ticket.Name === Name)),
                map(resultWith),
              ),
        ({ Data }, { TopicId }) => !!(TopicId ?? Data?.TopicId),
      ),
      ({ TopicId }) => !TopicId,
    ),
    'tickets',
  ),
  getTopicsChallengeLeaderboard: providesTags(
    getList<Id, LeaderboardEntry>('/api/Topics/{}/ChallengeLeaderboard'),
    'votes',
  ),
  getUserTeamLastNewsFeeds: getPage<NewsFeedQuery & { teamUId: string }, Commessage>(
    '/api/Teams/{teamUId}/NewsFeeds',
    feed,
  ),
  getUserLastMottos: getPage<MemberMessageQuery, Commessage>('/api/Users/{userUId}/Mottos', memberQuery),
  getUserLastAnnouncements: getPage<MemberMessageQuery, Commessage>('/api/Users/{userUId}/Announcements', memberQuery),
  getDocuments: getPage<string, Commessage>('/api/Commessages/Documents/{}'),
  getFavoritePostsByTopic: getPage<TopicPostQuery, Post>('/api/Users/Current/Posts/{TopicId}/Favourite', postsOfTopic),
  getLastTopics: getPage<TopicSearchQuery | void, Topic>('/api/Topics/Last', topicSearch),
};
