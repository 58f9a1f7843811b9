/*
 * Maps each state value of the domain to its initial value and to the actions whose results it
 * takes. An action passed directly has its payload stored as it is, while `on` pairs actions with
 * a handler that works on pages. The same action can feed two values: a loaded news feed page puts
 * its rows in `newsFeeds` and the page itself in `newsFeedUserPageInfo`. Such pairs must list the
 * same paged actions, or the page info would describe other rows than those shown.
 */
import { handle_successPaged, handle_successPagedList, on, reducer } from '../core/reducers';
import type { Category, Commessage, HashtagEntry, LeaderboardEntry, PagedResult, Post, Topic } from '../records';
import { actions as a } from './actions';

/**
 * Null means that nothing has been loaded yet. `allMottos` starts as [] instead, so there an empty
 * list doesn't tell whether a load has finished.
 */
type List = Commessage[] | null;
/**
 * Serves both the `…PageInfo` values and `commessages`, which keeps its rows and page data
 * together.
 */
type Page = PagedResult<Commessage> | null;
type Posts = PagedResult<Post> | null;
type Topics = PagedResult<Topic> | null;

/** Some values hold only the rows of a list. The latest page, with `HasNext`, is then in `…PageInfo`. */
export const slices = {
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
};
