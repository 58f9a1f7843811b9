/*
 * Runs one story against the back end as two users: the first opens a ticket and adds a post, then
 * the clock moves on and a post by the system is there.
 */
import { expect, test } from 'vitest';
import type { PagedResult, Post, Result, Topic } from '#/data/records';
import { runBackEnd } from './testClient';

const { get, control, signIn, send } = runBackEnd();

test('answers a ticket after a while, visible only to its owner', async () => {
  await control('reset');
  const [ayse, can] = await Promise.all([signIn(), signIn('can')]);
  const post = async (path: string, body: unknown) =>
    (await send('POST', path, { token: ayse, body })).body as Result<Topic>;
  const { Data } = await post('/api/Topics', { CategoryId: 61, TopicUType: 'TKT', Status: 'PUB', Name: 'Öneri' });
  await post('/api/Posts', { TopicId: Data?.TopicId, Description: 'Daha çok görev!', PostMedias: [] });

  const statusNow = async () =>
    (await get<PagedResult<Topic>>('/api/Users/Current/Topics?topicUType=TKT', ayse)).Data[0]?.Status;
  expect(await statusNow()).toBe('PUB');
  // The first status has to be read before this step, which replaces a real wait of three minutes.
  await control('clock?minutes=3');
  expect(await statusNow()).toBe('ANS');
  const posts = await get<PagedResult<Post>>(`/api/Topics/${Data?.TopicId}/Posts`, ayse);
  expect(posts.Data.map(({ ReporterType }) => ReporterType)).toEqual(['USR', 'SYS']);
  // A 404 doesn't tell other users that the topic exists.
  expect((await send('GET', `/api/Topics/${Data?.TopicId}/Posts`, { token: can })).status).toBe(404);
});
