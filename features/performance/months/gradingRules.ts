import type { Mission, MissionNode, RewardDefinition } from '#/data/records';
import { byPriority, isDone } from './monthRules';

type Won = RewardDefinition | null;

/** What a level has brought; undefined where it has nothing to bring. */
function wonAt({ Prizes, Partitions }: MissionNode): Won | undefined {
  if (Prizes?.length) return Prizes.find(({ Stat }) => Stat?.EarnedWinState)?.Reward ?? undefined;
  if (Partitions?.length) return Partitions.findLast(isDone)?.Prizes?.[0]?.Reward ?? null;
  return undefined;
}

export interface Standing {
  text: string;
  imageUrl?: string;
}

/** Whether somebody has moved up or down, in the words of the prize that stands for it. */
export function standingOf(mission: Mission, isOwn = true): Standing {
  const levels = byPriority(mission.Nodes);
  const won = levels.map(wonAt).filter((reward) => reward !== undefined);
  const same: Standing = { text: isOwn ? 'Aynı Seviyedesin' : 'Aynı Seviyede' };
  if (won.length !== 2) return same;
  const [first, second] = won;
  const isEqual = !!first && !!second && first.RewardUId === second.RewardUId;
  const stays = levels[0]?.Prizes?.find(({ Reward }) => Reward?.Name?.toLowerCase().includes('aynı'))?.Reward;
  const reward = isEqual ? first : stays;
  return reward ? { text: reward.Name ?? '', imageUrl: reward.ImageUrl } : same;
}

/** The prize of the level that somebody stands at. */
export function levelPrize(mission: Mission | undefined): (Standing & { level?: string }) | null {
  const nodes = mission?.Nodes ?? [];
  const node = nodes.find(({ Tasks }) => Tasks?.some(isDone)) ?? nodes[0];
  const part = node?.Partitions?.findLast(isDone) ?? node?.Partitions?.[0];
  // Points are no picture to hang up.
  const reward = part?.Prizes?.[0]?.Reward;
  return reward ? { text: reward.Name ?? '', imageUrl: reward.ImageUrl, level: part?.Name } : null;
}
