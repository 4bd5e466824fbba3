import { english } from './english';
import type { LabelKey, LabelTable } from './label-table';

/** Khmer and Thai have another word order. */
export function isEnglish(value_label: LabelTable): boolean {
  return value_label === english;
}

/** A title of two lines, given in English order; Khmer and Thai turn the lines round. */
export function twoLines(value_label: LabelTable, a: LabelKey, b: LabelKey): [string, string] {
  const [first, second] = isEnglish(value_label) ? [a, b] : [b, a];
  return [value_label[first], value_label[second]];
}

/** The title of a route's list, with the number of its stops. */
export function routeTitle(value_label: LabelTable, count: number): [string, string] {
  const { route, plan, list } = value_label;
  const name = `${route} ${plan}`;
  const [first, second] = isEnglish(value_label) ? [name, list] : [list, name];
  return [first, `${second} ${count || ''}`];
}

/** "owner's thing" in the word order of the language. */
export function owned(value_label: LabelTable, owner: string, thing: string): string {
  return isEnglish(value_label)
    ? `${owner}${value_label._s} ${thing}`
    : `${thing}${value_label._s} ${owner}`;
}
