/** The rows that are in the page: from `first` to the one before `end`. */
export interface RowRange {
  first: number;
  end: number;
}

/** A list longer than this is never in the page whole. */
const MOST_ROWS = 40;
/** Pixels to keep ready above and below the part of the list that is seen. */
const SPARE = 1500;
/** So many rows are made ready at a time, above and below: more would hold up a slow phone's scrolling. */
const STEP = 4;

/** The heights of a list's rows: measured where a row has been in the page, supposed elsewhere. */
export class RowHeights {
  private readonly measured = new Map<unknown, number>();
  private keys: readonly unknown[] = [];
  private heights: number[] = [];
  private supposed = 88;

  get count(): number {
    return this.keys.length;
  }

  indexOf(key: unknown): number {
    return this.keys.indexOf(key);
  }

  /**
   * Takes the list's rows by their keys; a row that was there before keeps its height. Gives the distance at
   * which now lies what lay at `top`: the first row below it that is still in the list tells.
   */
  setRows(keys: readonly unknown[], top = 0): number {
    const first = this.at(top);
    const near = this.keys.slice(first, first + MOST_ROWS);
    const tops = near.map((_, i) => this.topOf(first + i));
    this.keys = keys;
    this.heights = keys.map((key) => this.measured.get(key) ?? 0);
    if (top <= 0) return top;
    const kept = near.findIndex((key) => keys.includes(key));
    return kept < 0 ? top : this.topOf(keys.indexOf(near[kept])) - (tops[kept] ?? 0) + top;
  }

  measure(first: number, heights: readonly number[]): void {
    // The first rows to be seen tell best how high the others will be.
    if (!this.measured.size && heights.length) {
      this.supposed = heights.reduce((sum, height) => sum + height, 0) / heights.length;
    }
    heights.forEach((height, i) => {
      this.heights[first + i] = height;
      this.measured.set(this.keys[first + i], height);
    });
  }

  /** From the list's start to the top of a row; for the number of rows, the whole list's height. */
  topOf(index: number): number {
    let top = 0;
    for (let i = 0; i < index; i++) top += this.heights[i] || this.supposed;
    return top;
  }

  /** The row at a distance from the list's start; the first or last one beyond its ends. */
  at(distance: number): number {
    let index = 0;
    let rest = distance;
    while (index < this.count - 1 && (rest -= this.heights[index] || this.supposed) >= 0) index++;
    return index;
  }

  /** The rows of which a part is seen from `top` to `bottom`. */
  seen(top: number, bottom: number): RowRange {
    return { first: this.at(top), end: Math.min(this.at(bottom) + 1, this.count) };
  }

  /**
   * The rows to have in the page while the list is seen from `top` to `bottom`: those that are seen, and a
   * step more of their neighbours than there were before.
   */
  around(top: number, bottom: number, before: RowRange): RowRange {
    const { first, end } = this.seen(top, bottom);
    const isNear = before.first <= end && before.end >= first;
    const most = Math.max(0, Math.floor((MOST_ROWS - (end - first)) / 2));
    return {
      first: Math.max(
        this.at(top - SPARE),
        first - most,
        (isNear ? Math.min(before.first, first) : first) - STEP,
      ),
      end: Math.min(
        this.at(bottom + SPARE) + 1,
        end + most,
        (isNear ? Math.max(before.end, end) : end) + STEP,
        this.count,
      ),
    };
  }
}
