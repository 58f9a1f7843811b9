import type { Mission, MissionNode } from '#/data/records';

/** The level that somebody is working on, or the highest once all are done. */
export function currentLevel(mission: Pick<Mission, 'Nodes'> | null | undefined): MissionNode | undefined {
  const levels = mission?.Nodes ?? [];
  const isAtTop = levels.every(({ Stat }) => Stat?.Status === 'CMP');
  return isAtTop ? levels.at(-1) : levels.find(({ Stat }) => Stat?.Status === 'CON');
}

/** What a level is known by: the first reward that it brings. */
export function levelPicture(level: Pick<MissionNode, 'Prizes'> | undefined): string | undefined {
  return level?.Prizes?.find(({ PrizeType }) => PrizeType === 'RWD')?.Reward?.ImageUrl;
}
