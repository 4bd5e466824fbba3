/*
 * Runs the two consignment dialogs against a small set of stored data. The quantity dialog gets
 * typed keys and is judged by the line it returns or the message it shows. For the settlement that
 * dialog is mocked, the store returns a ready ledger, and the rows are read from the page. The
 * data is set before each case, because the dialogs read AppState when they are created.
 */
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { AppState } from '../../core/state/app-state';
import { Store } from '../../core/store/store';
import { withSettlement } from '../../records/consignment-ledger';
import type { ConsignmentSaleLine } from '../../records/visit';
import type { ConsignedStock } from '../../records/visit-lookups';
import { dialogs, navigation, open, startPhone } from '../../testing';
import { ConsignmentQuantityDialog } from './consignment-quantity-dialog';
import { ConsignmentSettlementDialog } from './consignment-settlement-dialog';

const product = (id: string, qty: string) => ({
  id,
  code: `P${id}`,
  ean_code: '',
  name: `Product ${id}`,
  unit: 'Crate',
  images: '',
  qty,
});
const lager = product('5', '10');
const soap = product('6', '3');
const stock: ConsignedStock = { list_items: { _5: lager, _6: soap } };
/**
 * The unit is that of the product data, not the Crate of the consigned product.
 */
const sold = (qty: string): ConsignmentSaleLine => ({
  id: '5',
  code: 'P5',
  name: 'Lager',
  unit: 'Case',
  qty,
  price: 4.5,
  price_before_cross: 4.5,
});
const returned = (qty: string) => ({ id: '5', code: 'P5', name: 'Lager', qty, unit: 'Crate' });

beforeEach(async () => {
  await startPhone();
  // The scheme's dates lie in the past, yet 4.5, the first of its two prices, applies to outlet 7.
  // The product's own 5.2 is left for an outlet without a scheme.
  AppState.dataInfo = {
    merchant_info: { is_price_scheme: 1 },
    data_product: { pro_5: { id: '5', code: 'P5', name: 'Lager', unit: 'Case', price: '5.2' } },
    list_price_scheme: {
      _1: {
        list: {
          _2: {
            date_end: '01-01-2020',
            date_start: '01-01-2020',
            list_items: {
              _5: { list_price: { _1: { id: 1, price: '4.5' }, _2: { id: 2, price: 4 } } },
            },
          },
        },
      },
    },
    data_outlet: {
      outlet_7: { pk_i_id: '7', s_name: 'Sok', price_scheme_group_id: 1, price_scheme_code_id: 2 },
    },
  };
});

const tooMuch = (qty: string, balance: number) =>
  `Invalid QTY, because qty(${qty}) is greater than balance(${balance}).`;

// For a sale only the returned 3 count against the 10, so 7 can be sold. In the third row C clears
// the 2 that stayed after the refused 26. In the fourth, 0.3 less 0.1 has to allow 0.2, which
// plain floating point subtraction misses. In the last, 0 is refused at a balance of -1, and done
// still closes with an empty quantity.
it.each([
  ['10', '2', '3', '', '2', ''],
  ['10', '2', '3', '6', '2', tooMuch('26', 7)],
  ['10', '2', '3', '6C7', '7', ''],
  ['0.3', '', '0.1', '0.2', '0.2', ''],
  ['0', '', '', '00.', '0.', ''],
  ['-1', '', '', '0', '', tooMuch('0', -1)],
])(
  'of %s consigned, "%s" sold and "%s" returned, the keys "%s" sell "%s"',
  async (qty, sale, back, keys, typed, error) => {
    const { page, tap, end } = await open(ConsignmentQuantityDialog, {
      type: 'sale',
      data: { ...lager, qty },
      sale_consignment: sale ? sold(sale) : undefined,
      return_consignment: back ? returned(back) : undefined,
      id_outlet: '7',
    });
    for (const key of keys) await tap(key);
    expect(page.querySelector('.error')?.textContent ?? '').toBe(error);
    await end('done');
    const result = { is_exit: 0, product_checked: sold(typed) };
    expect(navigation.close).toHaveBeenCalledExactlyOnceWith('ConsignmentQuantityDialog', result);
  },
);

it('a return has no price, and only products that are still sold can be settled', async () => {
  // Outlet 8 is not stored, so the price shown is the product's own. With 4 sold, 6 of the 10 are
  // left, and returning all 6 is allowed.
  const params = { type: 'return', data: lager, id_outlet: '8', sale_consignment: sold('4') };
  const dialog = await open(ConsignmentQuantityDialog, params);
  expect(dialog.page.textContent).toContain('5.2');
  await dialog.tap('6');
  await dialog.end('done');
  expect(navigation.close.mock.lastCall?.[1]).toEqual({
    is_exit: 0,
    product_checked: returned('6'),
  });

  // Soap is in stock but has no entry in data_product. The empty quantity is no error, so the
  // missing product alone causes the alert, and the one close is that of the first dialog.
  const { tap } = await open(ConsignmentQuantityDialog, { ...params, data: soap });
  await tap('done');
  expect(dialogs.alert).toHaveBeenCalledExactlyOnceWith('Invalid sku, please check and try again.');
  expect(navigation.close).toHaveBeenCalledOnce();
});

describe('the settlement', () => {
  const visit = { id_outlet: '7', return_consignment: {} };
  const ledger = [
    { ...visit, taskCheckID: 1, sale_consignment: { _5: sold('2') } },
    { ...visit, taskCheckID: 2, sale_consignment: { _5: sold('3') } },
  ].reduce(withSettlement, {});

  const begin = async () => {
    TestBed.overrideProvider(Store, { useValue: { read: async () => ledger } });
    const dialog = await open(ConsignmentSettlementDialog, { data: stock, id_outlet: '7' });
    // The figures appear once the ledger has been read.
    await vi.waitUntil(() => dialog.page.querySelector('app-quantity-figure'));
    return {
      ...dialog,
      rows: () =>
        [...dialog.page.querySelectorAll('[app-visit-row]')].map((row) =>
          [...row.querySelectorAll('app-quantity-figure b')].map((part) => part.textContent),
        ),
      async settle(type: 'sale' | 'return', line?: object) {
        navigation.modal.mockResolvedValueOnce(
          line ? { is_exit: 0, product_checked: line } : { is_exit: 1 },
        );
        dialog.page.querySelector<HTMLElement>('[app-visit-row]')!.click();
        await dialog.settle();
        await dialog.tap(type);
      },
      isDone: () => !dialog.page.querySelector<HTMLElement>('button.main')!.hidden,
    };
  };

  it('leaves what no visit has settled, and is taken over with Done', async () => {
    const { rows, settle, isDone, end } = await begin();
    // Of 10 lager the two visits sold 2 and 3, which leaves 5.
    expect([rows(), isDone()]).toEqual([[['5'], ['3']], false]);
    await settle('sale', sold('2'));
    await settle('return', returned('1'));
    // The return still gets 5, not 3, because the sale of 2 goes along as a line of its own.
    expect(navigation.modal.mock.lastCall?.[1]).toMatchObject({
      type: 'return',
      data: { qty: 5 },
      sale_consignment: { qty: '2' },
      return_consignment: undefined,
    });
    expect([rows(), isDone()]).toEqual([[['2', '1', '2'], ['3']], true]);
    await end('done');
    expect(navigation.close.mock.lastCall?.[1]).toEqual({
      isDone: 1,
      sale_consignment: { _5: sold('2') },
      return_consignment: { _5: returned('1') },
    });
    expect(AppState.consignment_list_sale).toEqual({});
  });

  it('of a corrected visit counts once, and its last line can be taken back', async () => {
    // Visit 2 is being corrected, so its 3 are left out of the others: 10 less 2 gives 8, and its
    // own sale of 3 leaves 5.
    AppState.last_id_checkedTask = '2';
    AppState.consignment_list_sale = { _5: sold('3') };
    const { rows, settle, isDone, end } = await begin();
    expect([rows(), isDone()]).toEqual([[['3', '5'], ['3']], false]);
    await settle('sale', sold('0'));
    // Zero removes the last line, and Done is offered all the same because there was one at the
    // start.
    expect([rows(), isDone()]).toEqual([[['8'], ['3']], true]);
    await end('done');
    expect(navigation.close.mock.lastCall?.[1]).toEqual({
      isDone: 1,
      sale_consignment: {},
      return_consignment: {},
    });
  });
});
