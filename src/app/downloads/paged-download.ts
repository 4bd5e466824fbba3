import { entries, type Keyed } from '../records/keyed';

export interface Page<T> {
  records: Keyed<T> | T[] | undefined;
  /** How many pages there are, as the server writes it: a number or a text. Nothing: as many as before. */
  pages: unknown;
}

/**
 * Gets a long list page by page, one after another. A record that comes again replaces the earlier one. When
 * a page does not come (undefined), there is no list either: a part of it must not pass for the whole.
 */
export async function downloadPages<T>(
  load: (page: number) => Promise<Page<T> | undefined>,
  keyOf: (record: T, key: string) => string,
  progress: (part: number) => void = () => undefined,
): Promise<Keyed<T> | undefined> {
  const all: Keyed<T> = {};
  let pages = 1;
  for (let number = 1; number <= pages; number++) {
    const page = await load(number);
    if (!page) return undefined;
    for (const [key, record] of entries(page.records)) all[keyOf(record, key)] = record;
    pages = Number.parseInt(String(page.pages), 10) || pages;
    progress(number / pages);
  }
  return all;
}
