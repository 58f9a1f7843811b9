import { expect, it, vi } from 'vitest';
import { createScreenStore } from '#/data/core';
import { sendMessage } from './drafts';

const words = 'Hâlâ görünmüyor.';
const aPost = (minutesAgo: number, post = { Description: words, ReporterType: 'USR' }) => ({
  ...post,
  BeginTime: new Date(Date.now() - minutesAgo * 60_000).toISOString(),
});

it.each([
  ['finds a message in a long ticket', true, [aPost(0, { Description: 'Bakıyoruz.', ReporterType: 'SYS' }), aPost(0)]],
  ['ignores an older message with the same text', false, [aPost(5)]],
])('%s after a lost response', async (_case, isSent, posts) => {
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
  vi.stubGlobal('fetch', async (_url: string, { method }: RequestInit) => {
    if (method === 'POST') throw new TypeError('Connection lost');
    const page = JSON.stringify({ Data: posts, HasNext: true, PageNumber: 1 });
    return { status: 200, headers: new Headers(), text: async () => page };
  });
  const result = await createScreenStore({ currentInfo: {} }).sendSilently(sendMessage, {
    TopicId: 1,
    Description: words,
  });
  expect(result.isSuccess).toBe(isSent);
});
