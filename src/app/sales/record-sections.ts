/*
 * Turns the record of a visit into a list of sections ready to be shown, with all numbers already
 * written as text. `recordSections` first adds the ways of writing money to the caller's terms,
 * then runs each function of the `sections` table on the whole record and drops the results
 * without lines. The functions share small helpers: `product` begins a line, `withId` skips
 * emptied entries, `freeGoods` and `amountParts` make what stands below a line, and `consigned`
 * adds up two of the sections. Nothing here changes the record.
 */
import type { LabelTable } from '../core/labels/label-table';
import { photoOf } from '../core/media/file-names';
import { sumOf } from '../core/text/numbers';
import type { AmountRow } from '../core/ui/amount-rows';
import { consignedAmount } from '../records/consignment-amounts';
import { hasMembers, type Keyed, type Value, valuesOf } from '../records/keyed';
import { lineAmounts } from '../records/line-amounts';
import { moneyTextOf, type MoneyText } from '../records/money-text';
import type { FreeItem } from '../records/schemes';
import type { StoredDataSet } from '../records/stored-data-set';
import type {
  ConsignmentLine,
  ConsignmentSaleLine,
  ConsumerInfo,
  VisitRecord,
  VisitSections,
} from '../records/visit';
import { isLine, type OrderLine } from '../records/visit-order';
import { localRows } from './local-rows';
import type { LinePart, RecordSection, SectionLine, RecordSectionName } from './record-section';

/** What differs between the places that show a visit. */
export interface SectionTerms {
  value_label: LabelTable;
  /**
   * Gives the merchant's currency, and the tables in which brands, age ranks and consumer groups
   * are looked up by id.
   */
  data: StoredDataSet;
  /** How the quantities of stock, order, survey and returns are written. */
  quantity: MoneyText;
  /** "sale" or "order". */
  title_order: string;
  /** What free goods are called, and those of a set of products. */
  offer_scheme: string;
  /**
   * The heading of the section of sets; the free goods below each set still get `offer_scheme` as
   * their caption.
   */
  offer_scheme_cross_sku: string;
  /** The names of the columns where they are not the usual ones. */
  heads?: Partial<Record<RecordSectionName, string[]>>;
  /** The photos of counted stock are shown, too. */
  hasStockPhotos?: boolean;
  /** The invoice below the order. */
  totals: AmountRow[];
  /** To the local currency, in which the totals of consigned goods are shown as well; 0 is none. */
  exchange_rate?: number;
}

type Terms = SectionTerms & { money: MoneyText; currency_symbol: string; price: MoneyText };
/**
 * A section has to give its heading and lines; `recordSections` fills in the rest.
 */
type Shown = Pick<RecordSection, 'heading' | 'lines'> & Partial<RecordSection>;
type SectionOf = (record: ShownRecord, terms: Terms) => Shown;
/** The report of a closed shop lacks some sections. */
type ShownRecord = Partial<VisitSections & Pick<VisitRecord, 'consumer_info'>>;

/** A record's sections that hold anything. */
export function recordSections(record: ShownRecord, given: SectionTerms): RecordSection[] {
  const money = moneyTextOf(given.data);
  const { currency_symbol = '' } = given.data.merchant_info ?? {};
  // Puts the symbol before the written amount: 2.5 becomes `$2.50` with a dollar sign.
  const price = (amount: Value) => currency_symbol + money(amount);
  const terms = { ...given, money, currency_symbol, price };
  // `Object.entries` keeps the order in which the table is written, so moving a member there moves
  // its section on the screen. Each function runs even when the record lacks its part, and so has
  // to cope with undefined.
  return (Object.entries(sections) as [RecordSectionName, SectionOf][])
    .map(([name, sectionOf]) => {
      // The defaults come before the spread so that a section's own `heads` and `totals` win over
      // the empty ones.
      const section = { name, heads: [], totals: [], ...sectionOf(record, terms) };
      // The caller's column names replace the whole list, so they must match the number of values
      // in a line.
      return { ...section, heads: given.heads?.[name] ?? section.heads };
    })
    .filter(({ lines }) => lines.length);
}

const sections: Record<RecordSectionName, SectionOf> = {
  stock: ({ stock }, { value_label, quantity, hasStockPhotos }) => ({
    heading: value_label.stock,
    heads: [value_label.sku, value_label.qty],
    lines: withId(stock).map(([key, line]) => ({
      ...product(key, line),
      values: [{ text: quantity(line.qty), note: line.unit }],
      alerts: [line.status, line.expiration_date && `exp : ${line.expiration_date}`].filter(
        Boolean,
      ),
      photo: hasStockPhotos ? photoOf(line.url_image_stock, line.image_stock_name) : undefined,
    })),
  }),

  // `isLine` decides here what counts as a line, not `withId`. The sub-amount is shown as stored,
  // with the symbol before it, and is not worked out again from price and quantity.
  order: ({ order, gratis_item }, terms) => ({
    heading: terms.title_order,
    heads: amountHeads(terms),
    lines: Object.entries(order ?? {}).flatMap(([key, line]) =>
      isLine(line)
        ? {
            ...product(key, line),
            values: [
              { text: terms.quantity(line.qty), note: line.unit },
              { text: terms.price(line.price) },
              { text: terms.currency_symbol + line.sub_amount_format },
            ],
            parts: [
              ...amountParts(line, terms),
              ...freeGoods(gratis_item?.[`_${line.id}`]?.item, terms),
            ],
          }
        : [],
    ),
    totals: terms.totals,
  }),

  consignment: ({ consignment }, terms) => ({
    heading: terms.value_label.consignment,
    ...consigned(withId(consignment), terms),
  }),

  // Entries are taken without a check of their id, unlike those of `consignment`, so each one
  // makes a line and enters the total.
  sale_consignment: ({ sale_consignment }, terms) => ({
    heading: terms.value_label.sale_consignment,
    ...consigned(Object.entries(sale_consignment ?? {}), terms),
  }),

  return_consignment: ({ return_consignment }, { value_label, money }) => ({
    heading: value_label.return_consignment,
    heads: [value_label.sku, value_label.qty],
    lines: Object.entries(return_consignment ?? {}).map(([key, line]) => ({
      ...product(key, line),
      values: [{ text: money(line.qty), note: line.unit }],
    })),
  }),

  // One line at most; an empty consumer gives none, and the section is then dropped.
  consumer_info: ({ consumer_info }, { value_label, data }) => ({
    heading: value_label.consumer,
    lines: hasMembers<ConsumerInfo>(consumer_info)
      ? [consumerLine(consumer_info, value_label, data)]
      : [],
  }),

  gratis_item_cross_sku: ({ gratis_item_cross_sku }, terms) => ({
    heading: terms.offer_scheme_cross_sku,
    heads: [terms.value_label.sku, terms.value_label.qty],
    lines: Object.entries(gratis_item_cross_sku ?? {}).map(([key, set]) => {
      // A set is one line with a title for each product. Its total quantity takes the unit of the
      // last product.
      const products = valuesOf(set.list_items);
      return {
        key,
        titles: products.map(({ name = '', code }) => ({ text: name, note: code })),
        values: [{ text: set.total_qty_format, note: products.at(-1)?.unit }],
        parts: freeGoods(set.list_gratis, terms),
      };
    }),
  }),

  survey: ({ survey }, { value_label, quantity, price }) => ({
    heading: value_label.survey,
    heads: [value_label.sku, value_label.price, value_label.qty],
    lines: withId(survey).map(([key, line]) => ({
      ...product(key, line),
      values: [{ text: price(line.price) }, { text: quantity(line.qty), note: line.unit }],
    })),
  }),

  posm: ({ posm }, { value_label, data }) => ({
    heading: value_label.posm,
    heads: [value_label.brand, value_label.material],
    isText: true,
    lines: withId(posm).map(([key, { id, material }]) => {
      // The brand may be gone from the data; the line then stays, with an empty name.
      const brand = data.data_brand_audit?.[`brand_${id}`];
      // Materials without a `brand_id` are left out of the list of names.
      const checked = Object.values(material ?? {}).filter(({ brand_id }) => brand_id);
      return {
        ...product(key, { name: brand?.s_name_brand_audit, code: brand?.key_code_brand_audit }),
        values: [{ text: checked.map(({ material_name }) => `${material_name},`).join(' ') }],
      };
    }),
  }),

  feedback: ({ feedback }, { value_label }) => ({
    heading: value_label.feedback,
    lines: withId(feedback).map(([key, answer]) => ({
      ...product(key, answer),
      values: [{ text: '', note: answer.note }],
      rating: answer.status,
      photo: photoOf(answer.image_path, answer.image_name),
    })),
  }),

  // The line names the returned group, and its goods are parts below it. Their code stands first
  // with the name as note, the reverse of `product`.
  r_and_o: ({ r_and_o }, { value_label, quantity }) => ({
    heading: value_label.r_and_o,
    lines: withId(r_and_o).map(([key, returned]) => ({
      ...product(key, returned),
      values: [],
      parts: Object.values(returned.list_item).map(({ code, name, qty }) => ({
        kind: 'item',
        text: code,
        note: name,
        value: quantity(qty),
      })),
    })),
  }),

  promotion: ({ promotion }, { value_label }) => ({
    heading: value_label.promotion,
    heads: [value_label.sku, value_label.note, value_label.date],
    isText: true,
    lines: withId(promotion).map(([key, line]) => ({
      ...product(key, line),
      values: [
        { text: '', note: line.note },
        { text: line.date_start, note: line.date_end },
      ],
    })),
  }),
};

/** What was taken out again has no id any more. */
function withId<T extends { id?: unknown }>(section: Keyed<T> | undefined) {
  // An id of 0 or an empty one drops the entry as well. The cast tells the compiler what the
  // filter has made sure of.
  return Object.entries(section ?? {}).filter(([, { id }]) => id) as [
    string,
    Extract<T, { id: Value }>,
  ][];
}

/**
 * `text` must be a string, so a missing name becomes empty; a missing code just leaves no note.
 */
function product(key: string, { name = '', code }: { name?: string; code?: string }) {
  return { key, titles: [{ text: name, note: code }] };
}

/**
 * Four names for three values, as the first column is the line's title. The order must match the
 * `values` in `order` and `consigned`.
 */
function amountHeads({ value_label: { sku, qty, price, amount } }: Terms): string[] {
  return [sku, qty, price, amount];
}

/**
 * `lineAmounts` decides which rows a line has. A percentage of `6.67` is noted as `(6.67%)`, and
 * an empty one gets no brackets.
 */
function amountParts(line: OrderLine, { value_label, currency_symbol }: Terms): LinePart[] {
  return lineAmounts(line).map(({ label, percent, amount }) => ({
    kind: 'amount',
    text: value_label[label],
    note: percent && `(${percent}%)`,
    value: currency_symbol + amount,
  }));
}

/** A tier that gives nothing still shows that it was won. */
function freeGoods(
  tier: { list?: Keyed<FreeItem> | FreeItem[] } | undefined,
  { offer_scheme, money }: Terms,
): LinePart[] {
  // No tier means no caption either, whereas a tier with an empty list gets past here and keeps
  // its caption.
  if (!tier) return [];
  const items = Object.entries(tier.list ?? {}).map(([key, item]) => ({
    kind: 'item' as const,
    text: item.name,
    note: item.code,
    value: money(item.qty),
    tapKey: item.list_attach_item_change && key,
  }));
  return [{ kind: 'caption', text: offer_scheme }, ...items];
}

function consigned(
  entries: [string, ConsignmentLine | ConsignmentSaleLine][],
  terms: Terms,
): Pick<RecordSection, 'heads' | 'lines' | 'totals'> {
  const { value_label, money, price, exchange_rate = 0 } = terms;
  // Kept in the order of `entries`, because the lines below pick their amount by index.
  const amounts = entries.map(([, line]) => consignedAmount(line));
  const total = sumOf(amounts);
  // Without a rate this is 0, and `localRows` then gets `false` and adds no total. With a total of
  // 7.50 and a rate of 4000 it is 30,000.
  const inLocal = total * exchange_rate;
  return {
    heads: amountHeads(terms),
    lines: entries.map(([key, line], i) => ({
      ...product(key, line),
      values: [
        { text: money(line.qty), note: line.unit },
        { text: price(line.price) },
        { text: price(amounts[i] ?? 0) },
      ],
    })),
    totals: [
      { caption: value_label.total_amount, value: price(total), isMain: true },
      ...localRows(terms, exchange_rate, inLocal > 0 && money(inLocal)),
    ],
  };
}

function consumerLine(
  consumer: ConsumerInfo,
  { female, male }: LabelTable,
  data: StoredDataSet,
): SectionLine {
  const { phone_number, id_gender, id_age, id_group, id_segmentation } = consumer;
  // Property names are strings, so the ids 2 and `'2'` both find the label; an unknown id gives an
  // empty text.
  const gender = { 1: female, 2: male }[id_gender] ?? '';
  // An id that is missing or no longer in its table finds nothing, and that piece of the note is
  // left out.
  const age = data.age_rank?.[`_${id_age}`]?.name;
  const group = data.consumer_segmentation?.[`_${id_group}`];
  const segment = group?.list?.[`_${id_segmentation}`]?.name ?? '';
  const brand = data.current_using_brand?.[`pro_${consumer.id_current_smoking_brand}`];
  // The first line of the note holds gender and age, the second group and segment. A segment is
  // shown only beside the name of its group, and an empty line is filtered out before the two are
  // joined.
  const about = [
    gender.toUpperCase() + (age ? ` · ${age}` : ''),
    group?.name ? `${group.name} · ${segment}` : '',
  ];
  return {
    key: 'consumer',
    titles: [{ text: phone_number, note: about.filter(Boolean).join('\n') }],
    values: [],
    picture: brand?.photo ?? '',
  };
}
