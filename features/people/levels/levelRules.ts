import type { Mission, MissionNode } from '#/data/records';

/** The level that somebody is working on; none once all are done. */
export function currentLevel(mission: Pick<Mission, 'Nodes'> | null | undefined): MissionNode | undefined {
  return mission?.Nodes?.find(({ Stat }) => Stat?.Status === 'CON');
}

/** What a level is known by: the first reward that it brings. */
export function levelPicture(level: Pick<MissionNode, 'Prizes'> | undefined): string | undefined {
  return level?.Prizes?.find(({ PrizeType }) => PrizeType === 'RWD')?.Reward?.ImageUrl;
}
