/** Random numbers that are the same at every start, so that tests and developers see the same data. */
export class SeededRandom {
  private state: number;

  constructor(seed: string) {
    this.state = 2166136261;
    for (const letter of seed) {
      this.state = Math.imul(this.state ^ letter.charCodeAt(0), 16777619);
    }
  }

  /** From 0 up to 1, like `Math.random`. */
  next(): number {
    this.state = (this.state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(this.state ^ (this.state >>> 15), 1 | this.state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  }

  /** Returns a whole number from `low` to `high`. */
  between(low: number, high: number): number {
    return low + Math.floor(this.next() * (high - low + 1));
  }

  pick<T>(list: readonly T[]): T {
    return list[this.between(0, list.length - 1)] as T;
  }
}
