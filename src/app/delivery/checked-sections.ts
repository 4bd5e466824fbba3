import { amountOf } from '../core/text/numbers';
import type { Checked, CheckedOrder } from '../records/checked-order';
import type { DeliveredPlace } from '../records/delivered-goods';
import type { OrderedGoods } from '../records/delivery';
import { isOpen } from '../records/goods-of-order';
import type { Value } from '../records/keyed';
import type {
  LinePart,
  RecordSection,
  RecordSectionName,
  SectionLine,
  Titled,
} from '../sales/record-section';
import { codesOf } from './ordered-sections';

type Line = OrderedGoods & { ean_code?: string; unit?: string };

/** How the parts of an order are called, and what is shown of their numbers. */
export interface CheckTerms {
  /** Above the lines: the goods, what was ordered of them, what is handed over and what that leaves, or the first two. */
  heads: readonly string[];
  /** In place of the first above all else. */
  sku: string;
  offer_scheme: string;
  offer_scheme_cross_sku: string;
  r_o?: string;
  /** The ordered quantity, where it is not always the one that is to be delivered. */
  quantity?: (goods: Checked) => string;
  /** The same for returns. */
  returned?: (goods: Checked) => string;
}

/** An order beside its delivery, as it is shown: the lines with their free goods, those of sets, and the returns. */
export function checkedSections(
  { lines, sets, returns }: CheckedOrder<Line>,
  terms: CheckTerms,
): RecordSection[] {
  const { heads, sku, offer_scheme, r_o = '' } = terms;
  const { quantity = ({ qty_f }: Checked) => qty_f, returned = quantity } = terms;
  const numbers = ({ unit, qty_check_f, balance_f }: Checked<Line>, qty: string): Titled[] => {
    const texts = [qty, qty_check_f, balance_f].slice(0, heads.length - 1);
    return texts.map((text) => ({ text, note: text && unit }));
  };
  const below = (caption: string, goods: readonly Checked[], qtyOf = quantity): LinePart[] => [
    { kind: 'caption', text: `${caption}:` },
    ...goods.map((entry) => ({
      kind: 'item' as const,
      text: entry.name,
      note: entry.code,
      values: numbers(entry, qtyOf(entry)),
      tapKey: keyOf(entry),
    })),
  ];
  const section = (
    name: RecordSectionName,
    heading: string,
    lines: SectionLine[],
  ): RecordSection => ({
    name,
    heading,
    heads: heading ? [sku, ...heads.slice(1)] : [...heads],
    lines,
    totals: [],
  });

  const sections = [
    section(
      'order',
      '',
      lines
        .filter(({ isShown }) => isShown)
        .map(({ line, free, open }) => ({
          key: keyOf(line),
          titles: [{ text: line.name, note: codesOf(line) }],
          values: numbers(line, amountOf(line.qty) > 0 ? quantity(line) : ''),
          isTappable: isOpen(line),
          parts: free.length ? below(offer_scheme, open) : [],
        })),
    ),
    section(
      'gratis_item_cross_sku',
      terms.offer_scheme_cross_sku,
      sets.map((set) => ({
        key: keyOf(set),
        titles: set.products.map(({ name, code }) => ({ text: name, note: code })),
        values: [],
        parts: below(offer_scheme, set.open),
      })),
    ),
    section(
      'r_and_o',
      r_o,
      returns.map((product) => ({
        key: keyOf(product),
        titles: [{ text: product.name, note: product.code }],
        values: [],
        parts: below(r_o, product.open, returned),
      })),
    ),
  ];
  const isAnyOpen = [lines.length, ...[sets, returns].map((groups) => groups.some(hasOpen))];
  return sections.filter((_, index) => isAnyOpen[index]);
}

/** The goods of such a section that were tapped: a line, or an item below it. */
export function tappedGoods(
  { lines, sets, returns }: CheckedOrder<Line>,
  section: RecordSectionName,
  { line: key, item }: { line: string; item?: string },
): DeliveredPlace | undefined {
  if (section === 'order') {
    const entry = lines.find(({ line }) => keyOf(line) === key);
    const data = entry?.open.find((free) => keyOf(free) === item);
    if (data) return { status: 'gratis', data };
    return entry && { status: 'product', data: entry.line };
  }
  const isTapped = (entry: { id: Value }) => keyOf(entry) === key;
  const set = section === 'gratis_item_cross_sku' ? sets.find(isTapped) : undefined;
  const product = section === 'r_and_o' ? returns.find(isTapped) : undefined;
  const data = (set ?? product)?.open.find((goods) => keyOf(goods) === item);
  if (data && set) return { status: 'gratis_cross_sku', data, list_sku: set.products };
  if (data && product) return { status: 'r_and_o', data, sku_info: product };
  return undefined;
}

const hasOpen = ({ open }: { open: readonly unknown[] }) => open.length > 0;
const keyOf = ({ id }: { id: Value }) => `_${id}`;
