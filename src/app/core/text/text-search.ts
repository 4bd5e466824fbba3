/** Finds records by some of their texts, whatever the case. Each record's texts are read once. */
export class TextSearch<T extends object> {
  private readonly known = new WeakMap<T, string>();

  constructor(private readonly textsOf: (record: T) => readonly unknown[]) {}

  /** Readies all records, so that the first letter need not wait for thousands of texts. */
  prepare(records: Iterable<T>): void {
    for (const record of records) this.textOf(record);
  }

  /** The test for a term as it was typed, with its blanks. Blanks alone find everything. */
  finds(term: string): (record: T) => boolean {
    const text = term.trim() && term.toLowerCase();
    return (record) => !text || this.textOf(record).includes(text);
  }

  private textOf(record: T): string {
    let text = this.known.get(record);
    if (text === undefined) {
      // Joined by a character that no term can hold, so that none is found across two texts.
      text = this.textsOf(record).join('\n').toLowerCase();
      this.known.set(record, text);
    }
    return text;
  }
}
