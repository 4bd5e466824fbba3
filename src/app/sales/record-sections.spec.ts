/*
 * Checks `recordSections` with small records: which sections and lines remain, how discounts and
 * free goods are laid out, how consigned goods are summed, and how ids become names. The cases
 * share `terms`, whose members `sectionsOf` can replace, and `soap` as a typical line. `toEqual`
 * passes over members that are undefined, so absent photos, notes and tap keys are not spelled
 * out.
 */
import { describe, expect, it } from 'vitest';

import { english } from '../core/labels/english';
import type { StoredDataSet } from '../records/stored-data-set';
import { recordSections, type SectionTerms } from './record-sections';

const terms: SectionTerms = {
  value_label: english,
  data: { merchant_info: { currency_symbol: '$' } },
  quantity: String,
  title_order: 'sale',
  offer_scheme: 'Offer',
  offer_scheme_cross_sku: 'Offer of sets',
  totals: [{ caption: 'Total', value: '$9.00' }],
};
type Shown = Parameters<typeof recordSections>[0];

/**
 * `given` replaces whole members: a new `data` loses the dollar sign of `terms` unless it brings
 * its own.
 */
const sectionsOf = (record: object, given: Partial<SectionTerms> = {}) =>
  recordSections(record as Shown, { ...terms, ...given });
const soap = { id: 7, name: 'Soap', code: 'S7', unit: 'Case', qty: '3', price: '2.5' };

describe('the sections of a visit', () => {
  it('leave out what was removed, and stand in the order of the screen', () => {
    const record = {
      survey: { pro_7: soap },
      order: { pro_1: {} },
      consignment: { _1: {} },
      sale_consignment: { _7: { ...soap, qty: '0' } },
      stock: { pro_1: {}, pro_7: { ...soap, status: 'oos', expiration_date: '05-03-2027' } },
      consumer_info: {},
    };
    // The emptied lines of `order` and `consignment` and the empty consumer give no section, while
    // a consignment sale with an id stays even at quantity 0.
    const [stock, ...others] = sectionsOf(record);
    // The record names `survey` first, but the result follows the table in the tested code.
    expect(others.map(({ name }) => name)).toEqual(['sale_consignment', 'survey']);
    expect(stock!.lines).toEqual([
      {
        key: 'pro_7',
        titles: [{ text: 'Soap', note: 'S7' }],
        values: [{ text: '3', note: 'Case' }],
        alerts: ['oos', 'exp : 05-03-2027'],
      },
    ]);
  });

  it('an order shows its discounts and its free goods, of which some can be swapped', () => {
    const line = {
      ...soap,
      is_discount: 1,
      sub_amount_format: '7.50',
      amount_format: '7.00',
      discount_info: { discount_percent_format: '6.67', discount_amount_format: '0.50' },
    };
    // An empty `list_attach_item_change` is enough for the Mug to get a tap key, as an empty
    // object is truthy. The Cap lacks the member.
    const list = {
      _1: { id: 1, code: 'M', name: 'Mug', qty: '2', list_attach_item_change: {} },
      _2: { id: 2, code: 'C', name: 'Cap', qty: 1 },
    };
    // Free goods are found by the line's id, so `pro_7` with id 7 leads to `_7`. The empty list of
    // `_8` leaves just the caption.
    const record = {
      order: { pro_7: line, pro_8: { ...line, id: 8, is_discount: 0 } },
      gratis_item: { _7: { item: { id: 5, list } }, _8: { item: { id: 5, list: [] } } },
    };
    const [order] = sectionsOf(record);
    expect(order!.totals).toBe(terms.totals);
    expect(order!.lines[0]!.values.map(({ text }) => text)).toEqual(['3', '$2.50', '$7.50']);
    expect(order!.lines.map(({ parts }) => parts)).toEqual([
      [
        { kind: 'amount', text: 'discount', note: '(6.67%)', value: '$0.50' },
        { kind: 'amount', text: 'Amount', value: '$7.00' },
        { kind: 'caption', text: 'Offer' },
        { kind: 'item', text: 'Mug', note: 'M', value: '2.00', tapKey: '_1' },
        { kind: 'item', text: 'Cap', note: 'C', value: '1.00' },
      ],
      [{ kind: 'caption', text: 'Offer' }],
    ]);
  });

  it('consigned goods are added up, also in the local currency where there is one', () => {
    // 3 × 2.50 makes 7.50, and the empty quantity counts as 0, so the price of 4 adds nothing.
    const record = { consignment: { _7: soap, _8: { ...soap, id: 8, qty: '', price: '4' } } };
    const totalsWith = (exchange_rate: number, local_currency_symbol: string) => {
      const data = { merchant_info: { currency_symbol: '$', local_currency_symbol } };
      return sectionsOf(record, { data, exchange_rate })[0]!.totals.map(({ value }) => value);
    };
    expect(sectionsOf(record)[0]!.totals).toMatchObject([{ value: '$7.50' }]);
    expect(totalsWith(4000, 'R')).toEqual(['$7.50', 'R4,000.00', 'R30,000.00']);
    // Without a symbol the row of the rate goes, but the total in local currency remains.
    expect(totalsWith(4000, '')).toEqual(['$7.50', '30,000.00']);
    expect(totalsWith(0, 'R')).toEqual(['$7.50']);
  });

  it('what the record names by ids is looked up, and may be gone', () => {
    const record = {
      consumer_info: { phone_number: '012', id_gender: '2', id_age: 1, id_group: 3 },
      posm: {
        brand_4: { id: 4, material: { _1: { brand_id: 4, material_name: 'Poster' }, _2: {} } },
      },
    };
    const data = {
      age_rank: { _1: { name: '18 to 24' } },
      consumer_segmentation: { _3: { name: 'Home', list: {} } },
      data_brand_audit: { brand_4: { s_name_brand_audit: 'Romdeng', key_code_brand_audit: 'ROM' } },
    } as unknown as StoredDataSet;
    const titlesOf = (given?: StoredDataSet) =>
      sectionsOf(record, { data: given ?? {} }).map(({ lines }) => lines[0]!.titles[0]);
    expect(titlesOf(data)).toEqual([
      { text: '012', note: 'MALE · 18 to 24\nHome · ' },
      { text: 'Romdeng', note: 'ROM' },
    ]);
    // Without the tables the gender is still known, because it comes from the labels, and the
    // brand's line stays with an empty name.
    expect(titlesOf()).toEqual([{ text: '012', note: 'MALE' }, { text: '' }]);
  });
});
