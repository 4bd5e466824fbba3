import type { AmountRow } from '../core/ui/amount-rows';
import type { StoredFile } from '../platform/files';

/** The parts of a visit's record in the order in which they are shown. */
export type RecordSectionName =
  | 'stock'
  | 'order'
  | 'consignment'
  | 'sale_consignment'
  | 'return_consignment'
  | 'consumer_info'
  | 'gratis_item_cross_sku'
  | 'survey'
  | 'posm'
  | 'feedback'
  | 'r_and_o'
  | 'promotion';

/** One part of a visit's record, ready to be shown. */
export interface RecordSection extends ShownSection {
  name: RecordSectionName;
}

/** Lines of goods or answers below their heading. */
export interface ShownSection {
  /** Empty where the names of the columns say enough. */
  heading: string;
  /** The names of the columns; the first is that of the lines. Some sections have none. */
  heads: string[];
  /** The columns hold words, not numbers. */
  isText?: boolean;
  lines: SectionLine[];
  totals: AmountRow[];
}

/** A name or a number with what tells more about it, which may take several lines. */
export interface Titled {
  text: string;
  note?: string;
}

export interface SectionLine {
  key: string;
  /** Mostly one; a set has several products. */
  titles: Titled[];
  /** One below each column head after the first. */
  values: Titled[];
  /** Must not be overlooked. */
  alerts?: string[];
  rating?: number;
  /** A tap on the line means something where the screen listens. */
  isTappable?: boolean;
  photo?: StoredFile;
  /** Address of a picture; the line of a consumer has an empty one when there is none. */
  picture?: string;
  parts?: LinePart[];
}

/** What belongs to a line and is shown below it: its discount, a reason, or goods that come with it. */
export interface LinePart extends Titled {
  kind: 'amount' | 'caption' | 'item';
  value?: string;
  /** In place of one value: a number below each of those of the line. */
  values?: Titled[];
  /** Of a free item that can be tapped: its key among the line's free goods. */
  tapKey?: string;
}

/** Where a free item is: the key of its order line, or of its set of products, and its own key there. */
export interface FreeItemPlace {
  line: string;
  item: string;
}
