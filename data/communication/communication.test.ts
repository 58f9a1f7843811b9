/*
 * Runs the domain's public actions, epics and reducers against a small store and a fake fetch.
 * Tests with a store pick just the slices they check and mount them under `currentInfo`, so the
 * `…WithName` actions must carry that same name to reach them. The cases cover a request started
 * by a setter, the response shapes that one api call accepts, and the joining of pages.
 */
import { firstValueFrom } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { createScreenStore } from '../core/store/createScreenStore';
import { mockFetch } from '../core/mockFetch';
import type { PagedResult, Post } from '../records';
import { myCommunicationAction, myCommunicationApi, myCommunicationEpic, myCommunicationReducer } from '.';

const { setActiveNewsFeedType, loadCurrentUserLastNewsFeeds, loadTopicPosts } = myCommunicationAction;

it('loads the feed of the selected type', async () => {
  const news = { PageNumber: 1, HasNext: true, Data: [{ CommessageId: 1 }] };
  const sent = mockFetch(200, JSON.stringify(news));
  const { newsFeeds, newsFeedUserPageInfo, activeNewsFeedType } = myCommunicationReducer;
  // Only this epic is registered, so the request below comes from the setter alone, without an
  // epic for the load action.
  const store = createScreenStore({ currentInfo: { newsFeeds, newsFeedUserPageInfo, activeNewsFeedType } }, [
    myCommunicationEpic.setActiveNewsFeedType,
  ]);

  store.dispatch(setActiveNewsFeedType.triggerWithName('currentInfo', { Owner: false }));
  expect(sent.map(({ url }) => url)).toEqual([expect.stringMatching(/\/NewsFeeds\?owner=false$/)]);
  // The request leaves during the dispatch, but its response is handled later, so the state has to
  // be polled.
  await vi.waitFor(() => expect(store.getState().currentInfo.newsFeeds).toEqual(news.Data));
  expect(store.getState().currentInfo.newsFeedUserPageInfo).toMatchObject(news);

  // An object instead of a list clears the feed.
  const emptied = { PageNumber: 1, Data: {} } as never;
  store.dispatch(loadCurrentUserLastNewsFeeds.successWithName('currentInfo', emptied));
  expect(store.getState().currentInfo.newsFeeds).toEqual([]);
});

it.each([
  ['a list', [{ CommessageId: 1 }], [{ CommessageId: 1 }]],
  ['an object with a list', { response: [{ CommessageId: 1 }] }, [{ CommessageId: 1 }]],
  ['an object without a list', { response: null }, []],
  ['null', null, []],
])('reads new announcements from %s', async (_how, response, announcements) => {
  mockFetch(200, JSON.stringify(response));
  // A wrapped list is unwrapped and a missing one becomes [], not null, so callers get a list in
  // all four cases.
  expect(await firstValueFrom(myCommunicationApi.getCurrentUserNewAnnouncements())).toEqual(announcements);
});

it('stores all loaded posts of a topic, and separately the latest page', () => {
  const page = (PageNumber: number, ...ids: string[]): PagedResult<Post> => ({
    PageNumber,
    Data: ids.map((PostUId) => ({ PostUId })),
  });
  const { topicPosts, topicPostsPage } = myCommunicationReducer;
  const store = createScreenStore({ currentInfo: { topicPosts, topicPostsPage } });
  for (const response of [page(1, 'a'), page(2, 'b')]) {
    store.dispatch(loadTopicPosts.successWithName('currentInfo', response));
  }
  // Page 2 brings only b: `topicPosts` joins it to a and takes over PageNumber 2, while
  // `topicPostsPage` drops a.
  expect(store.getState().currentInfo).toMatchObject({ topicPosts: page(2, 'a', 'b'), topicPostsPage: page(2, 'b') });
});
