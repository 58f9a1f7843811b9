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

/** The one-time codes under way, by phone number or e-mail address. */
export class Codes {
  readonly sent = new Map<string, SentCode>();
  last: { to: string; code: string } | null = null;

  /** Shows the code on the terminal instead of sending it. False: one is on its way already. */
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

  /** A code works once. */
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
