import { afterEach, expect, it } from 'vitest';
import { managerChoice } from './managerChoice';

afterEach(() => managerChoice.set({ isManagerMode: false }));

it('resets the member with the team, and both with team mode', () => {
  const seen: string[] = [];
  const stop = managerChoice.listen(() => {
    const { team, member } = managerChoice.get();
    seen.push(`${team?.PartyUId ?? '-'} ${member?.PartyUId ?? '-'}`);
  });
  managerChoice.set({ isManagerMode: true });
  managerChoice.set({ team: { PartyUId: 't1' } });
  managerChoice.set({ member: { PartyUId: 'u9' } });
  managerChoice.set({ member: { PartyUId: 'u9' } });
  managerChoice.set({ team: { PartyUId: 't2' } });
  managerChoice.set({ member: { PartyUId: 'u7' } });
  managerChoice.set({ isManagerMode: true });
  stop();
  managerChoice.set({ team: { PartyUId: 't1' } });
  expect(seen).toEqual(['- -', 't1 -', 't1 u9', 't2 -', 't2 u7', '- -']);
});
