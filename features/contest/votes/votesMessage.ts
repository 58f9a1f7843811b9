import type { Topic } from '#/data/records';
import { daysAndHours } from '#/features/missions/missionTimes';
import { serverNow } from '#/platform/serverClock';
import { isClosedForOutfits } from '../votingRules';

/** Returns how long outfits can still be submitted, such as "2 gün 5 saat". Empty in the last hour and afterwards. */
export function timeToEnd(topic: Topic | null | undefined, now = serverNow()): string {
  if (!topic?.EndTime) return '';
  const { days, hours } = daysAndHours(topic.EndTime, new Date(now));
  return [days && `${days} gün`, hours && `${hours} saat`].filter(Boolean).join(' ');
}

export function votesMessage(topic: Topic | null | undefined, hasFreeVotes: boolean, now = serverNow()): string {
  if (isClosedForOutfits(topic, now)) return '';
  if (hasFreeVotes) return timeToEnd(topic, now) && 'Yarışmanın bitimine kalan süre';
  return 'Bu moda haftası için oy haklarını kullandın.\nSonuçların açıklanması için sabırsızlanıyoruz🙂';
}
