import { expect, it, vi } from 'vitest';
import { createScreenStore } from '#/data/core';
import { sendMessage } from './drafts';

const words = 'Hâlâ görünmüyor.';
const support = { Description: 'Bakıyoruz.', ReporterType: 'SYS' };
const aPost = (minutesAgo: number, post = { Description: words, ReporterType: 'USR' }) => ({
  ...post,
  BeginTime: new Date(Date.now() - minutesAgo * 60_000).toISOString(),
});

it.each([
  ['finds the latest message of a ticket', true, [aPost(0), aPost(1, support)]],
  ['ignores an older message with the same text', false, [aPost(5)]],
  ['ignores a message that support has answered', false, [aPost(0, support), aPost(0)]],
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
