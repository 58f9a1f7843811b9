import { expect, test } from 'vitest';
import type { Commessage, PagedResult, Result } from '#/data/records';
import { runBackEnd } from './testClient';

const { get, send, signIn } = runBackEnd();

test('shows a story to colleagues until its author withdraws it', async () => {
  const [ayse, kemal] = [await signIn('ayse'), await signIn('kemal')];
  const names = async () => {
    const { Data } = await get<PagedResult<Commessage>>('/api/Users/Current/Announcements', kemal);
    return Data.map(({ Name }) => Name);
  };
  const save = async (body: Partial<Commessage>, token = ayse) =>
    (await send('POST', '/api/Users/Current/Commessages/Announcement', { token, body })).body as Result<Commessage>;

  const { Data: story } = await save({
    Name: 'İlk hikayem',
    ShortId: 'p1',
    MediaUrl: 'p1',
    MediaType: 'IMG',
    Status: 'PUB',
  });
  expect(story?.MediaUrl).toMatch(/\/uploads\/p1$/);
  expect(await names()).toContain('İlk hikayem');
  expect(await save({ ...story, Name: 'Başkasının' }, kemal)).toMatchObject({ IsError: true });
  await save({ ...story, Status: 'CNL' });
  expect(await names()).not.toContain('İlk hikayem');
});
