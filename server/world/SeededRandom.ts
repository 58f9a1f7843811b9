/** Chance that falls the same way every time, so that tests meet the same firm as people do. */
export class SeededRandom {
  private state: number;

  constructor(seed: string) {
    this.state = 2166136261;
    for (const letter of seed) {
      this.state = Math.imul(this.state ^ letter.charCodeAt(0), 16777619);
    }
  }

  /** from 0 up to 1 */
  next(): number {
    this.state = (this.state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(this.state ^ (this.state >>> 15), 1 | this.state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  }

  /** a whole number, both ends included */
  between(low: number, high: number): number {
    return low + Math.floor(this.next() * (high - low + 1));
  }

  pick<T>(list: readonly T[]): T {
    return list[this.between(0, list.length - 1)] as T;
  }
}
