/*
 * Checks that three firms each get a mission named and pictured after their own products.
 */
import { expect, test } from 'vitest';
import type { Mission, PagedResult } from '#/data/records';
import { runBackEnd } from './testClient';

const firms = { Demo: runBackEnd(), Velmora: runBackEnd('Velmora'), Solvar: runBackEnd('Solvar') };

test.each([
  ['Demo', 'Telefon Yarışı', 'phone'],
  ['Velmora', 'Mont Yarışı', 'coat'],
  ['Solvar', 'İstasyon Yarışı', 'station'],
] as const)('names and shows the products of %s', async (firm, name, picture) => {
  const { get, signIn } = firms[firm];
  const missions = await get<PagedResult<Mission>>('/api/Users/Current/Missions?groupId=7', await signIn());
  const race = missions.Data.find((mission) => mission.Name === name);
  expect(race?.Media?.[0]?.MediaUrl).toBe(`/pictures/missions/${picture}.svg`);
  // Searches the whole answer as JSON, so a U+2064 character left in any field of any mission
  // fails the test.
  expect(JSON.stringify(missions)).not.toMatch(/\u2064/);
});
