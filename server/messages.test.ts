/*
 * Checks who may see and change a story, and which pictures a message may refer to. Both tests go
 * through the HTTP interface, and refusals show as `IsError` in the body.
 */
import { expect, test } from 'vitest';
import type { Commessage, PagedResult, Result, Topic } from '#/data/records';
import { runBackEnd } from './testClient';

const { get, send, signIn } = runBackEnd();

/**
 * Uploads a tiny file and returns the response body, which serves as the picture's `ShortId`.
 */
async function upload(token: string) {
  const form = new FormData();
  form.append('image', new File(['photo'], 'photo.png', { type: 'image/png' }));
  return String((await send('POST', '/api/Upload?rt=announcement', { token, body: form })).body);
}

test('shows a story to colleagues until its author withdraws it', async () => {
  const [ayse, kemal] = [await signIn('ayse'), await signIn('kemal')];
  // Reads the list as kemal, so it shows what a colleague sees rather than the author.
  const names = async () => {
    const { Data } = await get<PagedResult<Commessage>>('/api/Users/Current/Announcements', kemal);
    return Data.map(({ Name }) => Name);
  };
  // Creates a story, or changes one if the body includes a saved story's fields. It acts as the
  // author unless given another token.
  const save = async (body: Partial<Commessage>, token = ayse) =>
    (await send('POST', '/api/Users/Current/Commessages/Announcement', { token, body })).body as Result<Commessage>;

  const ShortId = await upload(ayse);
  const { Data: story } = await save({
    Name: 'İlk hikayem',
    ShortId,
    MediaUrl: ShortId,
    MediaType: 'IMG',
    Status: 'PUB',
  });
  expect(story?.MediaUrl).toMatch(/\/uploads\/p/);
  expect(await names()).toContain('İlk hikayem');
  // Sends the complete saved story under the other user's token, so the only things that differ
  // are the name and the sender.
  expect(await save({ ...story, Name: 'Başkasının' }, kemal)).toMatchObject({ IsError: true });
  await save({ ...story, Status: 'CNL' });
  expect(await names()).not.toContain('İlk hikayem');
});

test('refuses pictures that were not uploaded', async () => {
  const token = await signIn();
  const post = async (path: string, body: object) => (await send('POST', path, { token, body })).body as Result;
  // Shaped like a path that climbs out of a folder to another API address, rather than an id
  // returned by an upload.
  const ShortId = '/../api/Users/Current/Revoke';
  const story = await post('/api/Users/Current/Commessages/Announcement', { Name: 'Merhaba', ShortId });
  const { Data: ticket } = (await post('/api/Topics', { Name: 'Soru', TopicUType: 'TKT' })) as Result<Topic>;
  const message = { TopicId: ticket?.TopicId, Description: 'Merhaba' };
  const reply = await post('/api/Posts', { ...message, PostMedias: [{ ShortId }] });
  // The same value as `MediaUrl`, so that a check of `ShortId` alone wouldn't pass the test.
  const linked = await post('/api/Posts', { ...message, PostMedias: [{ MediaUrl: ShortId }] });
  expect([story, reply, linked].map(({ IsError }) => IsError)).toEqual([true, true, true]);
});
