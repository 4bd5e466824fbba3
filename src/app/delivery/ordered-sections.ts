import type { Value } from '../records/keyed';
import type { LinePart, RecordSection } from '../sales/record-section';

interface Named {
  name: string;
  code: string;
}

interface OrderedLine extends Named {
  id: Value;
  ean_code?: string;
  unit?: string;
  format_price: string;
  format_sub_amount: string;
}

interface Ordered<Line, Free> {
  lines: readonly { line: Line; free: readonly Free[] }[];
  sets: readonly { products: readonly Named[]; free: readonly Free[] }[];
  returns: readonly (Named & { lines: readonly Free[] })[];
}

/** An amount of a line, with the percentage that has led to it. */
export type AmountPart = (caption: string, amount: string, percent?: string) => LinePart;

interface OrderTerms<Line, Free> {
  /** Of the lines: what it is, how much, its price and its amount. */
  heads: string[];
  currency_symbol?: string;
  quantity: (goods: Line | Free) => string;
  /** What leads from the amount of a line to what is due for it. */
  amountsOf: (line: Line, part: AmountPart) => LinePart[];
}

/** A purchase order as an outlet or a depot has ordered it: lines, free goods of sets, and returns. */
export function orderedSections<Line extends OrderedLine, Free extends Named>(
  { lines, sets, returns }: Ordered<Line, Free>,
  { heads, currency_symbol = '', quantity, amountsOf }: OrderTerms<Line, Free>,
): RecordSection[] {
  const itemPart = (goods: Free): LinePart => ({
    kind: 'item',
    text: goods.name,
    note: goods.code,
    value: quantity(goods),
  });
  const freeGoods = (goods: readonly Free[]): LinePart[] =>
    goods.length ? [{ kind: 'caption', text: 'OFFER SCHEME:' }, ...goods.map(itemPart)] : [];
  const amountPart: AmountPart = (text, amount, percent) => ({
    kind: 'amount',
    text,
    note: percent === undefined ? '' : `(${percent}%)`,
    value: currency_symbol + amount,
  });
  const withoutPrices = heads.slice(0, 2);
  const sections: RecordSection[] = [
    {
      name: 'order',
      heading: '',
      heads: lines.some(({ line }) => line.id) ? heads : [],
      lines: lines.map(({ line, free }, i) => ({
        key: String(i),
        titles: [{ text: line.name, note: codesOf(line) }],
        values: [
          { text: quantity(line), note: line.unit },
          { text: currency_symbol + line.format_price },
          { text: currency_symbol + line.format_sub_amount },
        ],
        parts: [...amountsOf(line, amountPart), ...freeGoods(free)],
      })),
      totals: [],
    },
    {
      name: 'gratis_item_cross_sku',
      heading: 'OFFER SCHEME CROSS SKU',
      heads: withoutPrices,
      lines: sets.map(({ products, free }, i) => ({
        key: String(i),
        titles: products.map(({ name, code }) => ({ text: name, note: code })),
        values: [],
        parts: freeGoods(free),
      })),
      totals: [],
    },
    {
      name: 'r_and_o',
      heading: 'R&O',
      heads: withoutPrices,
      lines: returns.map((product, i) => ({
        key: String(i),
        titles: [{ text: product.name, note: product.code }],
        values: [],
        parts: [{ kind: 'caption', text: 'R&O:' }, ...product.lines.map(itemPart)],
      })),
      totals: [],
    },
  ];
  return sections.filter(({ lines }) => lines.length);
}

/** The product's own code and the one on its package. */
export function codesOf({ code, ean_code }: { code: string; ean_code?: string }): string {
  return [code, ean_code].filter(Boolean).join('\n');
}
