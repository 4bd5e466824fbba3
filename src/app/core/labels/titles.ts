import type { LabelTable } from './label-table';
import type { LanguageCode } from './language-service';

/** A title of two lines, given in English order; Khmer and Thai turn the lines round. */
export function twoLines(code: LanguageCode, a: string, b: string): [string, string] {
  return code === 'en' ? [a, b] : [b, a];
}

/** The title of a route's list, with the number of its stops. */
export function routeTitle(
  code: LanguageCode,
  { route, plan, list }: LabelTable,
  count: number,
): [string, string] {
  const [first, second] = twoLines(code, `${route} ${plan}`, list);
  return [first, `${second} ${count || ''}`];
}

/** "owner's thing" in the word order of the language. */
export function owned(
  code: LanguageCode,
  value_label: LabelTable,
  owner: string,
  thing: string,
): string {
  return code === 'en'
    ? `${owner}${value_label._s} ${thing}`
    : `${thing}${value_label._s} ${owner}`;
}
