import type { ActionRecord } from '../core/actions';
import { handle_successPaged, handle_successPagedList, on, reducer } from '../core/reducers';
import type {
  Category,
  Commessage,
  HashtagEntry,
  Id,
  LeaderboardEntry,
  PagedResult,
  Party,
  Post,
  Topic,
} from '../records';
import { myCommunicationAction as a } from './actions';

type List = Commessage[] | null;
type Page = PagedResult<Commessage> | null;
type Posts = PagedResult<Post> | null;
type Topics = PagedResult<Topic> | null;

/** Keeps only the latest page, whatever its number. */
const latestPage = (_state: Posts, { payload }: ActionRecord<PagedResult<Post>>) => (payload?.Data ? payload : null);

/** Some values hold only the rows of a list. The latest page, with `HasNext`, is then in `…PageInfo`. */
export const myCommunicationReducer = {
  notifications: reducer<List>(null, on(handle_successPagedList, a.loadCurrentUserNofitications)),
  notificationPageInfo: reducer<Page>(null, a.loadCurrentUserNofitications),
  newsFeeds: reducer<List>(
    null,
    on(handle_successPagedList, a.loadCurrentUserLastNewsFeeds, a.loadUserTeamLastNewsFeeds),
  ),
  newsFeedUserPageInfo: reducer<Page>(null, a.loadCurrentUserLastNewsFeeds, a.loadUserTeamLastNewsFeeds),
  allAnnouncements: reducer<List>(
    null,
    on(handle_successPagedList, a.loadCurrentUserAnnouncements, a.loadUserManagerAnnouncements),
    a.loadCurrentManagerUserAnnouncements,
  ),
  allMottos: reducer<List>(
    [],
    on(handle_successPagedList, a.loadCurrentUserMottos, a.loadUserManagerMottos),
    a.loadCurrentManagerUserMottos,
  ),
  faqs: reducer<List>(null, a.loadCurrentUserFaqs),
  tips: reducer<List>(null, on(handle_successPagedList, a.loadCurrentUserTips)),
  tipPageInfo: reducer<Page>(null, a.loadCurrentUserTips),
  commessages: reducer<Page>(null, on(handle_successPaged, a.loadCurrentUserCommessages, a.loadDocuments)),
  hashtags: reducer<HashtagEntry[] | null>(null, a.loadHashtags),
  posts: reducer<Posts>(null, on(handle_successPaged, a.loadCurrentUserPosts)),
  categories: reducer<Category[] | null>(null, a.loadCurrentUserCategories, a.loadUserCurrentCategories),
  allTopics: reducer<Topics>(null, on(handle_successPaged, a.loadTopics)),
  activeCategory: reducer<Category | null>(null, a.setActiveCategory),
  topicPosts: reducer<Posts>(null, on(handle_successPaged, a.loadTopicPosts)),
  favoritePosts: reducer<Posts>(null, on(handle_successPaged, a.loadTopicFavoritePosts, a.loadFavoriteTopic)),
  topicPostsSinglePage: reducer<Posts>(null, on(handle_successPaged, a.loadTopicPosts)),
  lastTopics: reducer<Topics>(null, on(handle_successPaged, a.loadLastTopics, a.loadChallengeTopics)),
  activeIndex: reducer<number | null>(0, a.setActiveIndex),
  challengeLeaderboard: reducer<LeaderboardEntry[] | null>(null, a.loadTopicsChallengeLeaderboard),

  // No screen uses the rest of this list yet.
  newnotifications: reducer<List>(null, a.loadCurrentUserNewNotifications),
  activeNewsFeedType: reducer<{ Owner: boolean } | null>(null, a.setActiveNewsFeedType),
  announcementPageInfo: reducer<Page>(null, a.loadCurrentUserAnnouncements),
  announcementDetail: reducer<Commessage | null>(null, a.loadAnnouncementDetail),
  activeAnnouncementId: reducer<Id | null>('', a.setActiveAnnouncementId),
  activeCommessage: reducer<Commessage | null>(null, a.setActiveCommessage),
  managerUserAnnouncements: reducer<List>(null, a.loadCurrentManagerUserAnnouncements),
  newannouncements: reducer<List>(null, a.loadCurrentUserNewAnnouncements),
  mottoPageInfo: reducer<Page>(null, a.loadCurrentUserMottos),
  managerUserMottos: reducer<List>(null, a.loadCurrentManagerUserMottos),
  setCategoryName: reducer<string | null>(null, a.setCategoryName),
  setAccordionStatus: reducer<boolean | null>(null, a.setAccordionStatus),
  newtips: reducer<List>(null, on(handle_successPagedList, a.loadCurrentUserNewTips)),
  opportunities: reducer<List>(null, on(handle_successPagedList, a.loadCurrentUserOpportunity)),
  opportunityPageInfo: reducer<Page>(null, a.loadCurrentUserOpportunity),
  advices: reducer<List>(null, on(handle_successPagedList, a.loadUserLastAdvices, a.loadCurrentUserAdvices)),
  advicePageInfo: reducer<Page>(null, a.loadUserLastAdvices),
  favCommessages: reducer<Page>(null, on(handle_successPaged, a.loadCurrentUserCommessagesFav)),
  likeCommessages: reducer<Page>(null, on(handle_successPaged, a.loadCurrentUserCommessagesOpinion)),
  userOpinions: reducer<PagedResult<unknown> | null>(null, on(handle_successPaged, a.getUserOpinionByReferenceKey)),
  postFavoritesParty: reducer<PagedResult<Party> | null>(
    null,
    on(handle_successPaged, a.getUserFavoriteByReferenceKey, a.getUserPostsFavoriteByReferenceKey),
  ),
  postByReporter: reducer<Posts>(null, on(handle_successPaged, a.loadCurrentUserPostsByReporter)),
  comments: reducer<PagedResult<unknown> | null>(null, on(handle_successPaged, a.loadPostComments)),
  activeTopic: reducer<Topic | null>(null, a.setActiveTopic),
  activePost: reducer<Partial<Post> | null>(null, a.setActivePost),
  topicPostsPage: reducer<Posts>(null, on(latestPage, a.loadTopicPosts)),
  lastPosts: reducer<Posts>(null, on(handle_successPaged, a.loadLastPosts)),
  popularPosts: reducer<Posts>(null, on(handle_successPaged, a.loadPopularPosts)),
  friendPosts: reducer<Posts>(null, on(handle_successPaged, a.loadFriendPosts)),
  trendTopics: reducer<unknown[] | null>(null, a.loadCurrentUserTrendTopics),
  newtrendTopics: reducer<unknown[] | null>(null, a.loadCurrentUserNewTrendTopics),
  announcements: reducer<List>(null, on(handle_successPagedList, a.loadCurrentUserAnnouncements)),
  mottos: reducer<List>(null, on(handle_successPagedList, a.loadCurrentUserMottos)),
  topics: reducer<Topics>(
    null,
    on(handle_successPaged, a.loadCurrentUserTopics, a.loadTopicsByCategories, a.loadUserTopicsByCategories),
  ),
  ticketTopics: reducer<Topics>(null, on(handle_successPaged, a.loadCurrentUserTicketTopics)),
};
