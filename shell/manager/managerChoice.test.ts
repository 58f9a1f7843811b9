import { afterEach, expect, it } from 'vitest';
import { managerChoice } from './managerChoice';

afterEach(() => managerChoice.set({ isManagerMode: false }));

it('a member goes with their team, and both go with team mode', () => {
  const seen: (string | null)[][] = [];
  const stop = managerChoice.listen(() => seen.push([managerChoice.get().teamUId, managerChoice.get().userUId]));
  managerChoice.set({ isManagerMode: true });
  managerChoice.set({ teamUId: 't1' });
  managerChoice.set({ userUId: 'u9' });
  managerChoice.set({ userUId: 'u9' });
  managerChoice.set({ teamUId: 't2' });
  managerChoice.set({ userUId: 'u7' });
  managerChoice.set({ isManagerMode: true });
  stop();
  managerChoice.set({ teamUId: 't1' });
  expect(seen).toEqual([[null, null], ['t1', null], ['t1', 'u9'], ['t2', null], ['t2', 'u7'], [null, null]]);
});
