/** What goes over a device's connection, in both directions: in order, but maybe late, or never. */
export class Connection {
  /** So much later everything arrives. */
  lateMs = 0;
  private freeAt = 0;
  private underway = 0;

  /** Nothing gets through any more, and nobody has been told. */
  get isDead(): boolean {
    return this.freeAt === Infinity;
  }

  /** Nothing gets through for so long. What is said meanwhile arrives then. */
  silence(ms: number): void {
    this.freeAt = Math.max(this.freeAt, Date.now() + ms);
  }

  pass(deliver: () => void): void {
    const now = Date.now();
    this.freeAt = Math.max(this.freeAt, now + this.lateMs);
    if (this.isDead) return;
    if (this.freeAt <= now && !this.underway) return deliver();
    this.underway++;
    setTimeout(() => {
      this.underway--;
      if (!this.isDead) deliver();
    }, this.freeAt - now).unref();
  }
}
