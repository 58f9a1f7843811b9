import type { DateTimeText } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import { isExternalLink } from '#/shell/links/isExternalLink';

const duelLastsMs = 5 * 60_000;

/** Where the link of a notification leads. A duel only waits for some minutes. */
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
