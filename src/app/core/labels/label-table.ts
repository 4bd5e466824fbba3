import type { english } from './english';

/** The name under which a screen asks for a text. */
export type LabelKey = keyof typeof english;

/** The texts of one language; every language has a text for every key. */
export type LabelTable = Readonly<Record<LabelKey, string>>;
