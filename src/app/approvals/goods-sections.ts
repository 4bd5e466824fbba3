/*
 * Turns goods of the van or of a credit note into sections for display. Both exported functions
 * choose the lists, captions and quantity, then share `sectionOf` for the lines and `hasLines` to
 * drop empty sections.
 */
import type { LabelTable } from '../core/labels/label-table';
import { entries, type Collection, type Value } from '../records/keyed';
import { moneyTextOf } from '../records/money-text';
import type { StoredDataSet } from '../records/stored-data-set';
import type { CreditNote, VanStock } from '../records/van-stock';
import type { SectionLine, ShownSection } from '../sales/record-section';

/** What the van carries: products, then free goods. A part without goods is left out. */
export function stockSections(
  { stock_inventory, merchant_info }: StoredDataSet,
  { sku, offer_scheme }: LabelTable,
): ShownSection[] {
  const money = moneyTextOf({ merchant_info });
  // The van's stock names its goods in the heading and has no column heads. A credit note does it
  // the other way round.
  const section = (heading: string, goods: VanStock['listItems']) =>
    sectionOf({ heading, heads: [] }, goods, ({ qty_balance }) => money(qty_balance));
  return [
    section(sku, stock_inventory?.listItems),
    section(offer_scheme, stock_inventory?.listGratis),
  ].filter(hasLines);
}

/** The same for what a credit note is about. */
export function creditNoteSections(
  { list, listGratis }: CreditNote,
  data: StoredDataSet,
  { sku, offer_scheme, qty }: LabelTable,
): ShownSection[] {
  const money = moneyTextOf(data);
  const section = (head: string, goods: CreditNote['list']) =>
    sectionOf({ heading: '', heads: [head, qty] }, goods, (line) => money(line.qty));
  return [section(sku, list), section(offer_scheme, listGratis)].filter(hasLines);
}

/**
 * What both kinds of goods have in common. Their quantities have different names, so the caller
 * passes a function that reads them.
 */
interface Goods {
  id?: Value;
  code: string;
  name: string;
  unit: string;
}

/** An entry without an id is none. */
function sectionOf<T extends Goods>(
  names: Pick<ShownSection, 'heading' | 'heads'>,
  goods: Collection<T> | undefined,
  quantity: (entry: T) => string,
): ShownSection {
  // An empty list removes the entry, so an id of 0 or empty text is left out like a missing one.
  const lines = entries(goods).flatMap(([key, entry]): SectionLine[] => {
    if (!entry.id) return [];
    const { code, name, unit } = entry;
    return [
      {
        key,
        titles: [{ text: code, note: name }],
        values: [{ text: quantity(entry), note: unit }],
      },
    ];
  });
  return { ...names, lines, totals: [] };
}

/**
 * Applied after the lines are made, so a list whose entries all lack an id disappears too.
 */
const hasLines = ({ lines }: ShownSection) => lines.length > 0;
