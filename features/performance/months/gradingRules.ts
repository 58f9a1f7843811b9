import type { Mission, MissionNode, RewardDefinition } from '#/data/records';
import { byPriority, isDone } from './monthRules';

type WonReward = RewardDefinition | null;

/** Returns the reward won with a level. Without one it's null for levels with partitions, and undefined for others. */
function rewardWonIn({ Prizes, Partitions }: MissionNode): WonReward | undefined {
  if (Prizes?.length) return Prizes.find(({ Stat }) => Stat?.EarnedWinState)?.Reward ?? undefined;
  if (Partitions?.length) return Partitions.findLast(isDone)?.Prizes?.[0]?.Reward ?? null;
  return undefined;
}

export interface Standing {
  text: string;
  imageUrl?: string;
}

/** Returns whether the user moves up or down, as the name and the picture of the reward that stands for it. */
export function standingOf(mission: Mission, isOwn = true): Standing {
  const levels = byPriority(mission.Nodes);
  const won = levels.map(rewardWonIn).filter((reward) => reward !== undefined);
  const same: Standing = { text: isOwn ? 'Aynı Seviyedesin' : 'Aynı Seviyede' };
  if (won.length !== 2) return same;
  const [first, second] = won;
  const isEqual = !!first && !!second && first.RewardUId === second.RewardUId;
  const stays = levels[0]?.Prizes?.find(({ Reward }) => Reward?.Name?.toLowerCase().includes('aynı'))?.Reward;
  const reward = isEqual ? first : stays;
  return reward ? { text: reward.Name ?? '', imageUrl: reward.ImageUrl } : same;
}

/** Returns the prize of the current level. */
export function levelPrize(mission: Mission | undefined): (Standing & { level?: string }) | null {
  const nodes = mission?.Nodes ?? [];
  const node = nodes.find(({ Tasks }) => Tasks?.some(isDone)) ?? nodes[0];
  const part = node?.Partitions?.findLast(isDone) ?? node?.Partitions?.[0];
  // Prizes that pay points have no `Reward`, and aren't shown.
  const reward = part?.Prizes?.[0]?.Reward;
  return reward ? { text: reward.Name ?? '', imageUrl: reward.ImageUrl, level: part?.Name } : null;
}
