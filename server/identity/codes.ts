import { randomInt } from 'node:crypto';
import type { World } from '../world/World';

interface SentCode {
  code: string;
  sentAt: number;
  wrongTries: number;
}

const validFor = 30 * 60_000;
const pauseBetween = 30_000;
const triesAllowed = 5;

/** The one-time codes that are still valid, by phone number or e-mail address. */
export class Codes {
  readonly sent = new Map<string, SentCode>();
  last: { to: string; code: string } | null = null;

  /** Prints a code instead of sending it. Returns false if the last one is too recent. */
  send(world: World, to: string): boolean {
    const now = world.clock.now();
    const earlier = this.sent.get(to);
    if (earlier && now - earlier.sentAt < pauseBetween) return false;
    const code = String(randomInt(1_000_000)).padStart(6, '0');
    this.sent.set(to, { code, sentAt: now, wrongTries: 0 });
    this.last = { to, code };
    console.log(`${world.key}: one-time code for ${to}: ${code}`);
    return true;
  }

  /** Whether the code is valid. It works only once. */
  use(world: World, to: string, code: string): boolean {
    const sent = this.sent.get(to);
    if (!sent || world.clock.now() - sent.sentAt > validFor) return false;
    if (sent.code !== code) {
      if (++sent.wrongTries >= triesAllowed) this.sent.delete(to);
      return false;
    }
    this.sent.delete(to);
    return true;
  }
}
