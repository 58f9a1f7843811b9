/*
 * Plays through a whole story against a running back end and checks that missions open in order,
 * chapters become complete and a reward arrives.
 */
import { expect, test } from 'vitest';
import type { Chapter, PagedResult, UserReward } from '#/data/records';
import { runBackEnd } from './testClient';

const { get, control, signIn } = runBackEnd();

test('opens each mission of a journey after the previous one', async () => {
  const token = await signIn();
  const chapters = () => get<Chapter[]>('/api/Users/Current/Chapters?storyId=1', token);
  const isOpen = async (chapter: number) => {
    const { PartyMissions } = await get<Chapter>(`/api/Users/Current/Chapters/${chapter}?expand=Nodes`, token);
    // A mission counts as open if it has a `Stat` and its first node has the status CON.
    return PartyMissions?.filter(({ Stat, Nodes }) => Stat && Nodes?.[0]?.Stat?.Status === 'CON').map(
      ({ Name }) => Name,
    );
  };
  expect((await chapters()).map(({ Status }) => Status)).toEqual(['WTG', 'WTG', 'WTG']);
  expect(await isOpen(1)).toEqual(['Başlangıç 1']);
  // Twelve forms, 3003 to 3014, played in order. The first one already has to move the open
  // mission from 1 to 2.
  for (let form = 3003; form < 3015; form++) {
    await control(`play?user=ayse&form=${form}`);
    if (form === 3003) expect(await isOpen(1)).toEqual(['Başlangıç 2']);
  }
  expect((await chapters()).map(({ Status }) => Status)).toEqual(['CMP', 'CMP', 'CMP']);
  const { Data } = await get<PagedResult<UserReward>>('/api/Users/Current/PartyReward/Inventory?pageSize=100', token);
  expect(JSON.stringify(Data)).toContain('Altın Rozet');
});
