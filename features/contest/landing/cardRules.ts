import type { Topic } from '#/data/records';
import { daysAndHours } from '#/features/missions/missionTimes';
import { serverNow } from '#/platform/serverClock';
import { dateText, t } from '#/ui-kit/texts';
import { hasJoined, isAhead, isFinished, isPast } from '../votingRules';

/** "5 gün 2 saat" until a time, and its date once it has passed. Empty in the last hour. */
function timeTo(time: string | null | undefined, now: number): string {
  if (!time) return '';
  if (isPast(time, now)) return dateText(time, 'DD MMM YYYY');
  const { days, hours } = daysAndHours(time, new Date(now));
  return [days && `${days} ${t('days')}`, hours && `${hours} ${t('hours')}`].filter(Boolean).join(' ');
}

/** What a card says about the time of its contest. */
export function timeOnCard({ EndTime, CompletionTime }: Topic, now = serverNow()): { title: string; time: string } {
  const isRunning = isAhead(CompletionTime, now);
  const isOver = isPast(EndTime, now);
  return {
    title: isRunning ? 'Yarışmanın Sonlanmasına' : isOver ? 'Yarışmanın Bittiği Tarih' : 'Yarışmaya Kalan Süre',
    time: timeTo(isOver && !isRunning ? EndTime : CompletionTime, now),
  };
}

/** What the button of a card says; null where there is none. */
export function buttonOnCard(topic: Topic, now = serverNow()): string | null {
  if (isFinished(topic, now)) return 'Podyumu İzle';
  if (topic.CanShare === false) return null;
  return hasJoined(topic) ? 'Katıldın' : 'Yarışmaya Katıl';
}

/** Where that button leads: to the outfits, or for newcomers to the form, whose way lies through the terms. */
export function wayInto(topic: Topic, hasAccepted: boolean, now = serverNow()): 'outfits' | 'form' | 'terms' {
  if (isFinished(topic, now) || hasJoined(topic)) return 'outfits';
  return hasAccepted ? 'form' : 'terms';
}
