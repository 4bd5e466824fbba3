/*
 * Drives the quantity dialog and the product list against a real SaleInProgress, with a small
 * merchant of three products. Each test taps keys or buttons as a user would, then compares the
 * texts on the page, the lines of the sale and what the dialog closed with. The sale and the
 * merchant data are shared state that is set up anew before each test, so a test may change them
 * freely.
 */
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { CodeReader } from '../core/overlays/code-reader';
import { AppState } from '../core/state/app-state';
import type { Outlet } from '../records/places';
import type { PosSaleRecord } from '../records/pos-sale';
import type { StoredDataSet } from '../records/stored-data-set';
import { offer, product, products, scheme } from '../schemes/engine/testing';
import { navigation, open, startPhone } from '../testing';
import { PosProductPickerDialog } from './pos-product-picker-dialog';
import { SaleInProgress } from './sale-in-progress';
import { SaleLineQuantityDialog } from './sale-line-quantity-dialog';

/**
 * Trade 2 is what ties this customer to the tiers of soap, which are stored under _2.
 */
const sok = {
  pk_i_id: '7',
  domestic_trade_id: '2',
  item_promotion_group_id: '1',
  gratis_chart_id: '1',
  discount_sku: { _1: { item_id: '1', discount_percent: '5', discount_amount: '' } },
  vat_sku: { _1: { item_id: '1', vat_percent: '10' } },
} as unknown as Outlet;

/** Soap has tiers, salt has none, and the third product is a competitor's. */
const merchant = (priceOfSoap = '8') =>
  ({
    merchant_info: { is_price_scheme: 0, is_edit_price_order: '1', currency_symbol: '$' },
    data_product: products(
      {
        ...product('1'),
        is_owner: '1',
        group_id: '1',
        list_prices_scheme_: {
          _2: [
            { id: 'a', from_qty: '1', to_qty: '9', price: priceOfSoap },
            { id: 'b', from_qty: '10', to_qty: '19', price: '7' },
          ],
        },
      },
      { ...product('2'), is_owner: '1', group_id: '12', name: 'Salt E1' },
      { ...product('3'), is_owner: '0', group_id: '1' },
    ),
    sku_group: { _1: { id: '1', name: 'Soaps' }, _12: { id: '12', name: 'Food' } },
    gratis_promotion_item: scheme({ list_items: { _1: { list_gratis: [offer('6', 10, 20)] } } }),
  }) as unknown as StoredDataSet;
/**
 * Looks the product up at each call, so after a test has replaced the merchant it gives the
 * product with the new prices.
 */
const stored = (id: string) => AppState.dataInfo!.data_product![`pro_${id}`];

let sale: SaleInProgress;
/**
 * The quantity is shown as the sale holds it, so "3." keeps its point.
 */
const lines = () => sale.lines().map(({ id, qty, price }) => `${qty} of ${id} at ${price}`);
const textsIn = (page: HTMLElement, selector: string) =>
  [...page.querySelectorAll(selector)].map(({ textContent }) => textContent.trim());

// The order counts: the sale prices its lines from AppState, so the merchant must be there first,
// and begin puts an empty sale in place, which would drop a customer chosen before it.
beforeEach(async () => {
  await startPhone();
  AppState.dataInfo = merchant();
  sale = TestBed.inject(SaleInProgress);
  sale.begin();
  sale.chooseCustomer(sok);
});

describe('the quantity of a product', () => {
  // The first number cell is the price and the second the quantity; type goes to the quantity
  // unless it is given another cell.
  async function openFor(id: string) {
    const params = { data: stored(id), outlet_info: sok, domestic_trade: 2 };
    const { page, settle, tap, end } = await open(SaleLineQuantityDialog, params);
    const [price, qty] = page.querySelectorAll<HTMLElement>('[app-number-cell]');
    return {
      end,
      async type(keys: string, cell = qty) {
        cell.click();
        await settle();
        for (const key of keys) await tap(key);
      },
      price,
      numbers: () => textsIn(page, '[app-number-cell] b').join(' '),
      marked: () => textsIn(page, '[aria-current] td:last-child b'),
    };
  }

  // Keys are added to what stands there, so 2 after 1 makes 12, which falls in the tier from 10 to
  // 19 at 7 and also marks a row of the free goods. C empties the cell; 0.5 lies below the first
  // tier, so no row is marked and the price is 10. Discarding leaves the sale without a line.
  it('begins at 1 and shows what it costs and wins', async () => {
    const { type, numbers, marked, end } = await openFor('1');
    await vi.waitFor(() => expect([numbers(), marked()]).toEqual(['8 1', ['8.00']]));
    await type('2');
    expect([numbers(), marked()]).toEqual(['7 12', ['2.00', '7.00']]);
    await type('C.5');
    expect([numbers(), marked()]).toEqual(['10 0.5', []]);
    await end('DISCARD');
    expect([navigation.close.mock.lastCall?.[1], lines()]).toEqual([{ data: 0 }, []]);
  });

  // The dialog starts from the 3 in the sale. No keys keep that line, C12 moves it to the tier at
  // 7, and both "0" and an empty quantity take it out, though the dialog still closes with 1.
  it.each([
    ['', ['3 of 1 at 8']],
    ['.', ['3. of 1 at 8']],
    ['C12', ['12 of 1 at 7']],
    ['C0', []],
    ['C', []],
  ])('goes on from the line: after the keys "%s" the sale has %j', async (keys, expected) => {
    sale.setQuantity(stored('1'), 3);
    const { type, end } = await openFor('1');
    await type(keys);
    await end('DONE');
    expect([navigation.close.mock.lastCall?.[1], lines()]).toEqual([{ data: 1 }, expected]);
  });

  // Soap loses its typed 97 once the quantity becomes 11, since a tier then sets the price; salt
  // has no tiers and keeps it. With "0" the price cell takes no keys, so 97 lands behind the 1 of
  // the quantity. Soap at 197 still costs 7, though its last tier ends at 19.
  it.each([
    ['1', '1', '97 1', '7 11'],
    ['1', '2', '97 1', '97 11'],
    ['0', '1', '7 197', '7 1971'],
  ])(
    'with is_edit_price_order "%s" the typed price of product %s is %s and then %s',
    async (is_edit_price_order, id, typed, after) => {
      Object.assign(AppState.dataInfo!.merchant_info!, { is_edit_price_order });
      const { type, numbers, price } = await openFor(id);
      await type(is_edit_price_order === '1' ? 'C97' : '97', price);
      expect(numbers()).toBe(typed);
      await type('1');
      expect(numbers()).toBe(after);
    },
  );

  // The sale is saved at 8, then the merchant asks 9 before it is opened again. Opening keeps 8
  // for the 3 pieces; the change to 4 prices the line anew at 9.
  it('has the price of then in a saved sale, until it changes', async () => {
    sale.setQuantity(stored('1'), 3);
    const { order_list: order } = sale.order();
    const task_info = { order, po_amount_info: sale.amounts() } as unknown as PosSaleRecord;
    AppState.dataInfo = merchant('9');
    sale.begin({ task_info, outlet_info: sok });
    const { type, numbers } = await openFor('1');
    expect(numbers()).toBe('8 3');
    await type('C4');
    expect(numbers()).toBe('9 4');
  });
});

describe('the list of products', () => {
  async function openList() {
    const params = { outlet_info: sok, domestic_trade: 2 };
    const dialog = await open(PosProductPickerDialog, params);
    // The group buttons show that the list is filled; names read earlier could be empty.
    await vi.waitUntil(() => dialog.has('Food'));
    const { page, settle } = dialog;
    return {
      ...dialog,
      names: () => textsIn(page, 'app-sale-product-row .about b'),
      /** The whole part of each. */
      quantities: () => textsIn(page, 'app-quantity-figure b'),
      async search(text: string) {
        const box = page.querySelector<HTMLInputElement>('input')!;
        box.value = text;
        // Setting the value from code fires no event, so the field has to be told.
        box.dispatchEvent(new Event('input'));
        await settle();
      },
    };
  }

  // Each way of looking replaces the one before: Food drops the text "product", and "e1" then
  // drops Food. As a text, "e1" finds both products, but as a scanned code only the first. Soaps
  // also holds the third product, which stays hidden because it is a competitor's.
  it('shows the own products of a text, a group or a code, never of two of them', async () => {
    const { names, search, tap } = await openList();
    expect(names()).toEqual(['Product 1', 'Salt E1']);
    await tap('search');
    await search('product');
    expect(names()).toEqual(['Product 1']);
    await tap('Food');
    expect(names()).toEqual(['Salt E1']);
    await search('e1');
    expect(names()).toEqual(['Product 1', 'Salt E1']);
    vi.spyOn(TestBed.inject(CodeReader), 'read').mockResolvedValueOnce('e1');
    await tap('scan');
    expect(names()).toEqual(['Product 1']);
    await search('e');
    await tap('Soaps');
    expect(names()).toEqual(['Product 1']);
    await tap('All');
    expect(names()).toEqual(['Product 1', 'Salt E1']);
  });

  it('changes the quantities in the sale, and shows them', async () => {
    const { quantities, tap } = await openList();
    sale.setQuantity(stored('1'), '1.5');
    await tap('Options');
    await tap('+');
    expect([lines(), quantities()]).toEqual([['2.5 of 1 at 8'], ['2']]);
    // From 2.5 the steps are 1.5, 0.5 and then 0, as the quantity does not go below zero, and that
    // takes the line out. The fourth tap finds no line and must change nothing.
    for (const button of ['-', '-', '-', '-']) await tap(button);
    expect([lines(), quantities()]).toEqual([[], []]);
    await tap('+');
    await tap('Delete');
    expect([lines(), quantities()]).toEqual([[], []]);
  });

  it('closes with the quantity of a product, and not when that is discarded', async () => {
    const { page, settle } = await openList();
    // The number serves both as the answer of the quantity dialog and as the count of closings
    // expected so far, so 0 has to come first.
    for (const data of [0, 1]) {
      navigation.modal.mockResolvedValueOnce({ data });
      page.querySelector<HTMLElement>('[app-visit-row]')!.click();
      await settle();
      expect(navigation.close).toHaveBeenCalledTimes(data);
    }
    expect(navigation.modal).toHaveBeenLastCalledWith('SaleLineQuantityDialog', {
      data: stored('1'),
      outlet_info: sok,
      domestic_trade: 2,
    });
  });
});
