/** Simulates a bad connection: messages in both directions arrive in order, but late or never. */
export class Connection {
  /** Delays each message. */
  delayMs = 0;
  private freeAt = 0;
  private underway = 0;

  /** Nothing arrives any more, but neither side has noticed. */
  get isDead(): boolean {
    return this.freeAt === Infinity;
  }

  /** Holds all messages back for this long. */
  silence(ms: number): void {
    this.freeAt = Math.max(this.freeAt, Date.now() + ms);
  }

  pass(deliver: () => void): void {
    const now = Date.now();
    this.freeAt = Math.max(this.freeAt, now + this.delayMs);
    if (this.isDead) return;
    if (this.freeAt <= now && !this.underway) return deliver();
    this.underway++;
    setTimeout(() => {
      this.underway--;
      if (!this.isDead) deliver();
    }, this.freeAt - now).unref();
  }
}
