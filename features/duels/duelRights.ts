import type { RemainingDuelInfo } from '#/data/records';

/** How many duels somebody may still begin; "-" while nobody knows. */
export function rightsText(info: RemainingDuelInfo | null): string {
  const count = info?.RemainingDuelCount;
  return count == null || count < 0 ? '-' : String(count);
}
