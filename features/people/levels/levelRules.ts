import type { Mission, MissionNode } from '#/data/records';

/** Returns the level in progress, or the highest one once all are completed. */
export function levelInProgress(mission: Pick<Mission, 'Nodes'> | null | undefined): MissionNode | undefined {
  const levels = mission?.Nodes ?? [];
  const isAtTop = levels.every(({ Stat }) => Stat?.Status === 'CMP');
  return isAtTop ? levels.at(-1) : levels.find(({ Stat }) => Stat?.Status === 'CON');
}

/** Returns the picture of the level's first reward, which stands for the level. */
export function levelPicture(level: Pick<MissionNode, 'Prizes'> | undefined): string | undefined {
  return level?.Prizes?.find(({ PrizeType }) => PrizeType === 'RWD')?.Reward?.ImageUrl;
}
