import { firstValueFrom } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { createScreenStore } from '../core/createScreenStore';
import { mockFetch } from '../core/mockFetch';
import type { PagedResult, Post } from '../records';
import { myCommunicationAction, myCommunicationApi, myCommunicationEpic, myCommunicationReducer } from '.';

const { setActiveNewsFeedType, loadCurrentUserLastNewsFeeds, loadTopicPosts } = myCommunicationAction;

it('choosing a kind of news loads its feed, and a screen can empty it again', async () => {
  const news = { PageNumber: 1, HasNext: true, Data: [{ CommessageId: 1 }] };
  const sent = mockFetch(200, JSON.stringify(news));
  const { newsFeeds, newsFeedUserPageInfo, activeNewsFeedType } = myCommunicationReducer;
  const store = createScreenStore({ currentInfo: { newsFeeds, newsFeedUserPageInfo, activeNewsFeedType } }, [
    myCommunicationEpic.setActiveNewsFeedType,
  ]);

  store.dispatch(setActiveNewsFeedType.triggerWithName('currentInfo', { Owner: false }));
  expect(sent.map(({ url }) => url)).toEqual([expect.stringMatching(/\/NewsFeeds\?owner=false$/)]);
  await vi.waitFor(() => expect(store.getState().currentInfo.newsFeeds).toEqual(news.Data));
  expect(store.getState().currentInfo.newsFeedUserPageInfo).toMatchObject(news);

  // An object instead of a list clears the feed.
  const emptied = { PageNumber: 1, Data: {} } as never;
  store.dispatch(loadCurrentUserLastNewsFeeds.successWithName('currentInfo', emptied));
  expect(store.getState().currentInfo.newsFeeds).toEqual([]);
});

it.each([
  ['a list', [{ CommessageId: 1 }], [{ CommessageId: 1 }]],
  ['a record with one', { response: [{ CommessageId: 1 }] }, [{ CommessageId: 1 }]],
  ['a record without one', { response: null }, []],
])('new announcements come as %s', async (_how, answer, announcements) => {
  mockFetch(200, JSON.stringify(answer));
  expect(await firstValueFrom(myCommunicationApi.getCurrentUserNewAnnouncements())).toEqual(announcements);
});

it('posts of a topic are kept both as a growing list and as the page that came last', () => {
  const page = (PageNumber: number, ...ids: string[]): PagedResult<Post> => ({
    PageNumber,
    Data: ids.map((PostUId) => ({ PostUId })),
  });
  const { topicPosts, topicPostsPage } = myCommunicationReducer;
  const store = createScreenStore({ currentInfo: { topicPosts, topicPostsPage } });
  for (const answer of [page(1, 'a'), page(2, 'b')]) {
    store.dispatch(loadTopicPosts.successWithName('currentInfo', answer));
  }
  expect(store.getState().currentInfo).toMatchObject({ topicPosts: page(2, 'a', 'b'), topicPostsPage: page(2, 'b') });
});
