// No screen uses these yet, but other programs may.
import type { ActionRecord } from '../core/actions';
import { asQuery, del, emptyBody, get, getList, getPage, post, wholePayload } from '../core/calls';
import { actionOnly, defineDomain, setter } from '../core/domain';
import { onSet } from '../core/epics';
import { handle_successPaged, handle_successPagedList, on, reducer } from '../core/reducers';
import type { Category, Commessage, Id, PagedResult, Party, Post, Topic } from '../records';
import type {
  CategoryQuery,
  CategoryTopicQuery,
  CommessageQuery,
  PostListQuery,
  ReferenceQuery,
  SearchQuery,
  TopicQuery,
} from './api';
import { api as usedApi, categoryFilter, messages, pages, search } from './api';
import { actions as used } from './actions';

/**
 * Shared by the last, popular and friends' posts, so a change here alters all three requests. Each
 * pair has the query parameter on the left and the key of the argument on the right: `{
 * CategoryId: 3 }` is sent as categoryId=3. The two differ in case, so a key written as
 * `categoryId` in the argument would not be found.
 */
const postList = `categoryId=CategoryId ${pages} topicUType=TopicUType expand=Expand`;

/**
 * Braces in a path are filled from the argument: `{postId}` from its key of that name, a bare `{}`
 * from the argument itself, so announcement 7 is read from …/Announcements/7. With `wholePayload`
 * the argument becomes the body; with `emptyBody` its values travel in the path or query instead.
 * `getCurrentUserLastTrendTopics` builds its path on each call because the size is part of it. Its
 * `|| 5` replaces a missing size and also 0: 10 gives pageSize=10, but 0 gives pageSize=5.
 */
export const api = {
  getCurrentUserTips: getPage<SearchQuery | void, Commessage>('/api/Users/Current/Tips', search),
  getCurrentUserAdvices: getPage<SearchQuery | void, Commessage>('/api/Users/Current/Advices', search),
  getCurrentUserOpportunity: getPage<SearchQuery | void, Commessage>('/api/Users/Current/Opportunity', search),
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
  deleteCurrentUserCommessage: del<Id, unknown>('/api/Users/Current/Commessages', 'commessageId={}!'),
  saveCurrentUserCommessage: post<Partial<Commessage>, unknown>('/api/Users/Current/Commessages', wholePayload),
  saveCommessageRead: post<Id, unknown>('/api/CommessageRead', emptyBody, { query: 'commessageId={}!' }),
  saveUserOpinion: post<object, unknown>('/api/Commessages/Opinion', wholePayload),
  saveUserFavorite: post<object, unknown>('/api/Commessages/Favourite', wholePayload),
  getCurrentUserTrendTopics: getList<void, unknown>('/api/Users/Current/TrendTopics'),
  getCurrentUserLastTrendTopics: asQuery((pageSize: number | void) =>
    getList<void, unknown>(`/api/Users/Current/TrendTopics?pageSize=${pageSize || 5}`)(),
  ),
  saveApplicationFeedback: post<object, unknown>('/api/Users/Current/ApplicationFeedback', wholePayload),
  getCurrentUserPostsByReporter: getPage<SearchQuery & { reporterPartyUId: string }, Post>(
    '/api/Users/Current/Posts/{reporterPartyUId}',
    search,
  ),
  getPostsComments: getPage<SearchQuery & { postId: Id; relatedCommentId?: Id }, unknown>(
    '/api/Comments',
    `postId relatedCommentId ${search}`,
  ),
  saveCurrentUserPost: post<Partial<Post>, unknown>('/api/Commessages/Posts', wholePayload),
  saveCurrentUserRePost: post<{ postId: Id; reporterPartyUId: string; reporterType: string }, unknown>(
    '/api/Commessages/Posts/{postId}/Repost',
    emptyBody,
    { query: 'reporterPartyUId! reporterType!' },
  ),
  getLastPosts: getPage<PostListQuery | void, Post>('/api/Posts/Last', postList),
  getPopularPosts: getPage<PostListQuery | void, Post>('/api/Posts/Popular', postList),
  getFriendPosts: getPage<PostListQuery | void, Post>('/api/Posts/Friends', postList),
  deletePost: del<string, unknown>('/api/Posts', 'postUId={}!'),
  complainPost: post<object, unknown>('/api/PostFeedBacks/Request', wholePayload),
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
  getCurrentUserCategories: getList<CategoryQuery | void, Category>('/api/Users/Current/Categories', categoryFilter),
};

/**
 * The first group ties actions to requests, the second only sets values, and the third holds names
 * that don't follow from the action's. Those names chain: `loadUserLastAdvices` gets the constant
 * `LoadUserAdvices`, and `types` is then keyed by that constant, not by the action. Epic names are
 * keyed by the action and must stay distinct: without the entry for `loadCurrentUserTrendTopics`,
 * its epic would claim the same name as that of `loadCurrentUserNewTrendTopics`. The latter wraps
 * its call to drop the payload, so it asks for the default 5 topics whatever it is triggered with.
 */
const domain = defineDomain(
  'MYCOMMUNICATION',
  {
    getUserPostsFavoriteByReferenceKey: usedApi.getUserPostsFavoriteByReferenceKey,
    loadCurrentUserNewTips: api.getCurrentUserTips,
    loadCurrentUserOpportunity: api.getCurrentUserOpportunity,
    loadCurrentUserAdvices: api.getCurrentUserAdvices,
    loadUserLastAdvices: actionOnly<SearchQuery | void, PagedResult<Commessage>>(),
    loadAnnouncementDetail: api.getAnnouncementDetail,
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
    loadLastPosts: api.getLastPosts,
    loadPopularPosts: api.getPopularPosts,
    loadFriendPosts: api.getFriendPosts,
    deletePost: api.deletePost,
    complainPost: api.complainPost,
    loadCurrentUserTopics: usedApi.getTopics,
    loadTopicsByCategories: api.getTopicsByCategory,
    loadUserTopicsByCategories: api.getUserTopicsByCategory,
    loadCurrentUserTicketTopics: api.getUserTicketTopics,
  },
  {
    setActiveAnnouncementId: setter<Id>(),
    setActiveCommessage: setter<Commessage | null>(),
    setCategoryName: setter<string | null>(),
    /** Whether a contest post has been saved. */
    setAccordionStatus: setter<boolean>(),
    setActiveTopic: setter<Topic | null>(),
    setActivePost: setter<Partial<Post> | null>(),
    setActiveNewsFeedType: setter<{ Owner: boolean }>(),
  },
  {
    constants: {
      loadUserLastAdvices: 'LoadUserAdvices',
      getUserOpinionByReferenceKey: 'GetUserOpinion',
      getUserFavoriteByReferenceKey: 'GetPostFavorite',
      getUserPostsFavoriteByReferenceKey: 'GetDBSPostFavorite',
      setCategoryName: 'setCategoryName',
      setAccordionStatus: 'setAccordionStatus',
    },
    types: {
      LoadAnnouncementDetail: 'MYCOMMUNNICATION/LOADANNOUNCEMENTDETAIL',
      SetActiveAnnouncementId: 'MYCOMMUNNICATION/SETACTIVEANNOUNCEMENTID',
      LoadCurrentUserNewTips: 'MYCOMMUNICATION/LOADCURRENTUSERTIPS',
      LoadUserAdvices: 'MYCOMMUNICATION/LOADUSERLASTADVICES',
      setAccordionStatus: 'MYCOMMUNICATION/SETCACCORDIONSTATUS',
    },
    epicNames: {
      // For tips and trend topics, the epic of one action is named like the other action.
      loadCurrentUserNewTips: 'loadCurrentUserTips',
      loadCurrentUserNewTrendTopics: 'loadCurrentUserTrendTopics',
      loadCurrentUserTrendTopics: 'loadCurrentUserLastTrendTopics',
      deleteCurrentUserCommessage: 'deleteCurrentUserCommessages',
    },
  },
);
/**
 * The epic and the slices below are built from these action objects while the module loads, so
 * this line has to come before them.
 */
export const { actions } = domain;
/**
 * `LoadUserOpportunity` is added by hand because no action in the domain above produces it.
 * `loadCurrentUserOpportunity` has a constant of its own, so dispatching this type doesn't start
 * that request.
 */
export const consts = { ...domain.consts, LoadUserOpportunity: 'MYCOMMUNICATION/LOADUSEROPPORTUNITY' };
/**
 * The setter has no request of its own, so this entry turns it into a trigger of the feed's load
 * action, which belongs to `used`. The key changes from `Owner` to `owner` on the way: `{ Owner:
 * false }` ends up as ?owner=false. Passing `meta` on when it has a name keeps the result in the
 * same named part of the state, such as `currentInfo`; without it, the feed of another screen part
 * would be addressed. An unnamed action passes undefined.
 */
export const epics = {
  ...domain.epics,
  /** Loads the feed of the selected type. */
  setActiveNewsFeedType: onSet(actions.setActiveNewsFeedType, ({ Owner }, { meta }) =>
    used.loadCurrentUserLastNewsFeeds.trigger({ owner: Owner }, meta.name ? meta : undefined),
  ),
};

/**
 * In the slices, `a` marks actions defined in this module and `used` those from `actions.ts`.
 * Several slices here listen to the latter, so one load fills values in both modules.
 */
const a = actions;
/**
 * Rows only. Where the action delivers a page, the slice needs `handle_successPagedList` to take
 * the rows out; where it delivers a plain list, as for new announcements, the action is listed
 * directly.
 */
type List = Commessage[] | null;
/**
 * For the `…PageInfo` slices the action is listed directly, since the page itself is wanted.
 * `favCommessages` and `likeCommessages` use `handle_successPaged`, because they keep the rows
 * too.
 */
type Page = PagedResult<Commessage> | null;
/**
 * Of the slices with this type, `topicPostsPage` alone uses `latestPage`; the others use
 * `handle_successPaged`.
 */
type Posts = PagedResult<Post> | null;
/**
 * `topics` is shared by three loads, with and without a category, so the result of one is also
 * seen by screens that started another.
 */
type Topics = PagedResult<Topic> | null;

/** Each page replaces the one before, instead of adding its rows. */
const latestPage = (_state: Posts, { payload }: ActionRecord<PagedResult<Post>>) => (payload?.Data ? payload : null);

/**
 * These join the slices of `reducers.ts` in one object, so a name used in both would replace the
 * one there. Loading topic posts shows how they complement each other: after page 1 with a and
 * page 2 with b, `topicPosts` there holds a and b, while `topicPostsPage` here holds page 2 with b
 * only. A payload without `Data` sets it back to null. `activeNewsFeedType` listens to the same
 * action as the epic above, so one dispatch both records the selection and loads its feed.
 */
export const slices = {
  newnotifications: reducer<List>(null, used.loadCurrentUserNewNotifications),
  activeNewsFeedType: reducer<{ Owner: boolean } | null>(null, a.setActiveNewsFeedType),
  announcementPageInfo: reducer<Page>(null, used.loadCurrentUserAnnouncements),
  announcementDetail: reducer<Commessage | null>(null, a.loadAnnouncementDetail),
  activeAnnouncementId: reducer<Id | null>('', a.setActiveAnnouncementId),
  activeCommessage: reducer<Commessage | null>(null, a.setActiveCommessage),
  managerUserAnnouncements: reducer<List>(null, used.loadCurrentManagerUserAnnouncements),
  newannouncements: reducer<List>(null, used.loadCurrentUserNewAnnouncements),
  mottoPageInfo: reducer<Page>(null, used.loadCurrentUserMottos),
  managerUserMottos: reducer<List>(null, used.loadCurrentManagerUserMottos),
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
  topicPostsPage: reducer<Posts>(null, on(latestPage, used.loadTopicPosts)),
  lastPosts: reducer<Posts>(null, on(handle_successPaged, a.loadLastPosts)),
  popularPosts: reducer<Posts>(null, on(handle_successPaged, a.loadPopularPosts)),
  friendPosts: reducer<Posts>(null, on(handle_successPaged, a.loadFriendPosts)),
  trendTopics: reducer<unknown[] | null>(null, a.loadCurrentUserTrendTopics),
  newtrendTopics: reducer<unknown[] | null>(null, a.loadCurrentUserNewTrendTopics),
  announcements: reducer<List>(null, on(handle_successPagedList, used.loadCurrentUserAnnouncements)),
  mottos: reducer<List>(null, on(handle_successPagedList, used.loadCurrentUserMottos)),
  topics: reducer<Topics>(
    null,
    on(handle_successPaged, a.loadCurrentUserTopics, a.loadTopicsByCategories, a.loadUserTopicsByCategories),
  ),
  ticketTopics: reducer<Topics>(null, on(handle_successPaged, a.loadCurrentUserTicketTopics)),
};
