/*
 * Builds the domain's state from small slices, each with an initial value and the actions it
 * listens to. Actions given directly use the slice's default handling, and those inside `on` go
 * through the named handler, so moving an action in or out of `on` changes the shape of what is
 * stored. Many actions feed several slices at once: loaded topic posts reach `topicPosts`,
 * `topicPostsSinglePage` and `topicPostsPage`. Other slices take several actions, so the latest
 * result is written to the same value whichever action brought it.
 */
import type { ActionRecord } from '../core/actions';
import { handle_successPaged, handle_successPagedList, on, slice } from '../core/slices';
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

/**
 * Holds bare rows, without a page number or `HasNext`. Paged actions therefore need
 * `handle_successPagedList` here, whereas actions such as `loadCurrentUserFaqs` are listed
 * directly. Null stands for not loaded yet, except in `allMottos`, which starts as [] and so looks
 * the same before a load and after an empty one.
 */
type List = Commessage[] | null;
/**
 * Used in two ways. A `…PageInfo` slice sits beside a list and takes the action directly, so that
 * a screen can read `HasNext` for the rows in the list. `commessages`, `favCommessages` and
 * `likeCommessages` have no such partner: they go through `handle_successPaged` and hold rows and
 * page data in one value.
 */
type Page = PagedResult<Commessage> | null;
/**
 * The handler decides what a second page does. With page 1 holding a and page 2 holding b,
 * `latestPage` ignores the old state and leaves page 2 with b alone, while `handle_successPaged`
 * is there for values that grow as the user scrolls. A payload without `Data` makes `latestPage`
 * return null, so readers of `topicPostsPage` must expect null after a load too, not just before
 * the first one.
 */
type Posts = PagedResult<Post> | null;
/**
 * `topics` takes three different loads and `lastTopics` two, so a screen that starts one of them
 * also changes what the others' screens read. `allTopics` and `ticketTopics` have one source each.
 */
type Topics = PagedResult<Topic> | null;

/** Keeps only the latest page, whatever its number. */
const latestPage = (_state: Posts, { payload }: ActionRecord<PagedResult<Post>>) => (payload?.Data ? payload : null);

/** Some values hold only the rows of a list. The latest page, with `HasNext`, is then in `…PageInfo`. */
export const myCommunicationReducer = {
  notifications: slice<List>(null, on(handle_successPagedList, a.loadCurrentUserNofitications)),
  notificationPageInfo: slice<Page>(null, a.loadCurrentUserNofitications),
  newsFeeds: slice<List>(
    null,
    on(handle_successPagedList, a.loadCurrentUserLastNewsFeeds, a.loadUserTeamLastNewsFeeds),
  ),
  newsFeedUserPageInfo: slice<Page>(null, a.loadCurrentUserLastNewsFeeds, a.loadUserTeamLastNewsFeeds),
  allAnnouncements: slice<List>(
    null,
    on(handle_successPagedList, a.loadCurrentUserAnnouncements, a.loadUserManagerAnnouncements),
    a.loadCurrentManagerUserAnnouncements,
  ),
  allMottos: slice<List>(
    [],
    on(handle_successPagedList, a.loadCurrentUserMottos, a.loadUserManagerMottos),
    a.loadCurrentManagerUserMottos,
  ),
  faqs: slice<List>(null, a.loadCurrentUserFaqs),
  tips: slice<List>(null, on(handle_successPagedList, a.loadCurrentUserTips)),
  tipPageInfo: slice<Page>(null, a.loadCurrentUserTips),
  commessages: slice<Page>(null, on(handle_successPaged, a.loadCurrentUserCommessages, a.loadDocuments)),
  hashtags: slice<HashtagEntry[] | null>(null, a.loadHashtags),
  posts: slice<Posts>(null, on(handle_successPaged, a.loadCurrentUserPosts)),
  categories: slice<Category[] | null>(null, a.loadCurrentUserCategories, a.loadUserCurrentCategories),
  allTopics: slice<Topics>(null, on(handle_successPaged, a.loadTopics)),
  activeCategory: slice<Category | null>(null, a.setActiveCategory),
  topicPosts: slice<Posts>(null, on(handle_successPaged, a.loadTopicPosts)),
  favoritePosts: slice<Posts>(null, on(handle_successPaged, a.loadTopicFavoritePosts, a.loadFavoriteTopic)),
  topicPostsSinglePage: slice<Posts>(null, on(handle_successPaged, a.loadTopicPosts)),
  lastTopics: slice<Topics>(null, on(handle_successPaged, a.loadLastTopics, a.loadChallengeTopics)),
  activeIndex: slice<number | null>(0, a.setActiveIndex),
  challengeLeaderboard: slice<LeaderboardEntry[] | null>(null, a.loadTopicsChallengeLeaderboard),

  // No screen uses the rest of this list yet.
  newnotifications: slice<List>(null, a.loadCurrentUserNewNotifications),
  activeNewsFeedType: slice<{ Owner: boolean } | null>(null, a.setActiveNewsFeedType),
  announcementPageInfo: slice<Page>(null, a.loadCurrentUserAnnouncements),
  announcementDetail: slice<Commessage | null>(null, a.loadAnnouncementDetail),
  activeAnnouncementId: slice<Id | null>('', a.setActiveAnnouncementId),
  activeCommessage: slice<Commessage | null>(null, a.setActiveCommessage),
  managerUserAnnouncements: slice<List>(null, a.loadCurrentManagerUserAnnouncements),
  newannouncements: slice<List>(null, a.loadCurrentUserNewAnnouncements),
  mottoPageInfo: slice<Page>(null, a.loadCurrentUserMottos),
  managerUserMottos: slice<List>(null, a.loadCurrentManagerUserMottos),
  setCategoryName: slice<string | null>(null, a.setCategoryName),
  setAccordionStatus: slice<boolean | null>(null, a.setAccordionStatus),
  newtips: slice<List>(null, on(handle_successPagedList, a.loadCurrentUserNewTips)),
  opportunities: slice<List>(null, on(handle_successPagedList, a.loadCurrentUserOpportunity)),
  opportunityPageInfo: slice<Page>(null, a.loadCurrentUserOpportunity),
  advices: slice<List>(null, on(handle_successPagedList, a.loadUserLastAdvices, a.loadCurrentUserAdvices)),
  advicePageInfo: slice<Page>(null, a.loadUserLastAdvices),
  favCommessages: slice<Page>(null, on(handle_successPaged, a.loadCurrentUserCommessagesFav)),
  likeCommessages: slice<Page>(null, on(handle_successPaged, a.loadCurrentUserCommessagesOpinion)),
  userOpinions: slice<PagedResult<unknown> | null>(null, on(handle_successPaged, a.getUserOpinionByReferenceKey)),
  postFavoritesParty: slice<PagedResult<Party> | null>(
    null,
    on(handle_successPaged, a.getUserFavoriteByReferenceKey, a.getUserPostsFavoriteByReferenceKey),
  ),
  postByReporter: slice<Posts>(null, on(handle_successPaged, a.loadCurrentUserPostsByReporter)),
  comments: slice<PagedResult<unknown> | null>(null, on(handle_successPaged, a.loadPostComments)),
  activeTopic: slice<Topic | null>(null, a.setActiveTopic),
  activePost: slice<Partial<Post> | null>(null, a.setActivePost),
  topicPostsPage: slice<Posts>(null, on(latestPage, a.loadTopicPosts)),
  lastPosts: slice<Posts>(null, on(handle_successPaged, a.loadLastPosts)),
  popularPosts: slice<Posts>(null, on(handle_successPaged, a.loadPopularPosts)),
  friendPosts: slice<Posts>(null, on(handle_successPaged, a.loadFriendPosts)),
  trendTopics: slice<unknown[] | null>(null, a.loadCurrentUserTrendTopics),
  newtrendTopics: slice<unknown[] | null>(null, a.loadCurrentUserNewTrendTopics),
  announcements: slice<List>(null, on(handle_successPagedList, a.loadCurrentUserAnnouncements)),
  mottos: slice<List>(null, on(handle_successPagedList, a.loadCurrentUserMottos)),
  topics: slice<Topics>(
    null,
    on(handle_successPaged, a.loadCurrentUserTopics, a.loadTopicsByCategories, a.loadUserTopicsByCategories),
  ),
  ticketTopics: slice<Topics>(null, on(handle_successPaged, a.loadCurrentUserTicketTopics)),
};
