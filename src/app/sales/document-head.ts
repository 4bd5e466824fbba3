/** A label and what it names; the label is empty where there is nothing to name. */
export interface Fact {
  label: string;
  text: string;
}

export interface Party {
  name: string;
  address: string;
  /** Only there when it is known. */
  phone?: Fact;
  /** Their lines stay when they are empty. */
  facts: Fact[];
}

/** What is shown above the lines of a document: its title, its number and dates, and who deals with whom. */
export interface DocumentHead {
  /** Without one the logo stands at its place. */
  title: string;
  number: string;
  dates: Fact[];
  parties: Party[];
}

/** The label goes without the first value, whatever the second is. Some labels bring their own colon. */
export function fact(label: string, value: unknown, more: unknown = ''): Fact {
  return {
    label: value ? label.replace(/[:៖\s]+$/, '') : '',
    text: [value, more].filter(Boolean).join(' '),
  };
}

export function joined(...parts: unknown[]): string {
  return parts.filter(Boolean).join(', ');
}

/** Where an outlet or a store lies. */
export function addressOf(place: {
  s_address?: unknown;
  commune_name?: unknown;
  district_name?: unknown;
  city?: unknown;
}): string {
  return joined(place.s_address, place.commune_name, place.district_name, place.city);
}

/** A document's number in groups that can be read aloud: four of four, and the rest. */
export function groupedNumber(code: string): string {
  const groups = [0, 4, 8, 12].map((start) => code.slice(start, start + 4));
  return [...groups, code.slice(16)].join(' ');
}
