/** A repeatable source of chance: the same seed gives the same sequence. */
export class SeededRandom {
  private state: number;

  constructor(seed: number) {
    this.state = seed >>> 0;
  }

  /** A number from 0 up to, but not including, 1. */
  next(): number {
    this.state = (this.state + 0x6d2b79f5) >>> 0;
    let mixed = this.state;
    mixed = Math.imul(mixed ^ (mixed >>> 15), mixed | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  }

  /** A whole number from `low` to `high`, both included. */
  whole(low: number, high: number): number {
    return low + Math.floor(this.next() * (high - low + 1));
  }

  chance(share: number): boolean {
    return this.next() < share;
  }

  pick<T>(choices: readonly T[]): T {
    return choices[Math.floor(this.next() * choices.length)] as T;
  }

  /** `count` different entries, in the order that they have in the list. */
  sample<T>(choices: readonly T[], count: number): T[] {
    const chosen: T[] = [];
    let wanted = Math.min(count, choices.length);
    for (let index = 0; wanted > 0; index++) {
      if (this.next() * (choices.length - index) < wanted) {
        chosen.push(choices[index] as T);
        wanted--;
      }
    }
    return chosen;
  }
}
