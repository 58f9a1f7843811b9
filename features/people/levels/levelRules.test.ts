import { expect, it } from 'vitest';
import type { MissionNode } from '#/data/records';
import { levelInProgress, levelPicture } from './levelRules';

const level = (MissionNodeId: number, Status?: string): MissionNode => ({
  MissionNodeId,
  Stat: Status ? { Status } : null,
});

it('returns the first level in progress, or the highest once all are completed', () => {
  expect(levelInProgress({ Nodes: [level(1, 'CMP'), level(2, 'CON'), level(3, 'CON')] })?.MissionNodeId).toBe(2);
  expect(levelInProgress({ Nodes: [level(1, 'CMP'), level(2, 'CMP')] })?.MissionNodeId).toBe(2);
  expect(levelInProgress({ Nodes: [level(1, 'CMP'), level(2)] })).toBeUndefined();
  expect(levelInProgress({})).toBeUndefined();
});

it('shows the picture of the first reward', () => {
  const prize = (PrizeType: string, ImageUrl: string) => ({
    MissionPrizeId: 1,
    PrizeType,
    Reward: { RewardUId: 'r', ImageUrl },
  });
  expect(levelPicture({ Prizes: [prize('SCR', 'a'), prize('RWD', 'b'), prize('RWD', 'c')] })).toBe('b');
  expect(levelPicture({ Prizes: null })).toBeUndefined();
});
