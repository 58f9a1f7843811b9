import type { DateTimeText } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import { isExternalLink } from '#/shell/links/isExternalLink';

const duelLastsMs = 5 * 60_000;

/** Returns what a notification's link opens. A duel expires after five minutes. */
export function linkTarget(
  link: string,
  begin: DateTimeText | undefined,
  now = serverNow(),
): 'duel' | 'expired' | 'profile' | 'other' {
  const name = link.toLowerCase();
  if (isExternalLink(name)) return 'other';
  if (name.includes('duels')) {
    const started = begin ? new Date(begin).getTime() : NaN;
    return now - started < duelLastsMs ? 'duel' : 'expired';
  }
  return name.includes('profile') ? 'profile' : 'other';
}
