import type { Topic } from '#/data/records';
import { daysAndHours } from '#/features/missions/missionTimes';
import { serverNow } from '#/platform/serverClock';
import { dateText, t } from '#/ui-kit/texts';
import { hasJoined, isClosedForOutfits, isFuture, isPast } from '../votingRules';

/** Returns the time left, such as "5 gün 2 saat", or the date if `time` has passed. Empty in the last hour. */
function timeTo(time: string | null | undefined, now: number): string {
  if (!time) return '';
  if (isPast(time, now)) return dateText(time, 'DD MMM YYYY');
  const { days, hours } = daysAndHours(time, new Date(now));
  return [days && `${days} ${t('days')}`, hours && `${hours} ${t('hours')}`].filter(Boolean).join(' ');
}

export function timeOnCard({ EndTime, CompletionTime }: Topic, now = serverNow()): { title: string; time: string } {
  const isRunning = isFuture(CompletionTime, now);
  const isOver = isPast(EndTime, now);
  return {
    title: isRunning ? 'Yarışmanın Sonlanmasına' : isOver ? 'Yarışmanın Bittiği Tarih' : 'Yarışmaya Kalan Süre',
    time: timeTo(isOver && !isRunning ? EndTime : CompletionTime, now),
  };
}

/** Returns the title of the card's button, or null if it has none. */
export function buttonOnCard(topic: Topic, now = serverNow()): string | null {
  if (isClosedForOutfits(topic, now)) return 'Podyumu İzle';
  if (topic.CanShare === false) return null;
  return hasJoined(topic) ? 'Katıldın' : 'Yarışmaya Katıl';
}

/** Returns what the card's button opens. New participants accept the terms before they see the form. */
export function cardTarget(topic: Topic, hasAccepted: boolean, now = serverNow()): 'outfits' | 'form' | 'terms' {
  if (isClosedForOutfits(topic, now) || hasJoined(topic)) return 'outfits';
  return hasAccepted ? 'form' : 'terms';
}
