/*
 * Drives the product dialog through its buttons and compares what it shows, what it closes with
 * and what it leaves in the visit. Before each test the app state gets one small set of products
 * and schemes, and a fresh order is started on it. Tests put earlier lines into the visit first,
 * then call `open`, whose helpers tap and read the page. The expected prices follow from the tiers
 * in that shared data, so a change there shifts numbers in many tests.
 */
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { AppState } from '../../core/state/app-state';
import type { StoredDataSet } from '../../records/stored-data-set';
import { lineOf } from '../../records/visit-order';
import { offer, product, products, scheme, testTerms } from '../../schemes/engine/testing';
import { OrderInProgress } from '../../schemes/order-in-progress';
import { dialogs, navigation, startPhone } from '../../testing';
import type { PickedSkuLine, SkuCheckParams } from './sku-check';
import { SkuCheckDialog } from './sku-check-dialog';

const { close } = navigation;
const { alert } = dialogs;
let order: OrderInProgress;

const tier = (id: string, from: number, to: number, price: string) => ({
  id,
  qty_from: String(from),
  qty_to: String(to),
  price,
});

beforeEach(async () => {
  await startPhone();
  // Product 12 costs 9.8 from 1 to 9 cases, 9.5 from 10 on, and 0.4 as a single item from 24 on.
  // Product 13 has no tiers, only its place in set A, so it stays at its base price of 10.
  const data = {
    merchant_info: { is_price_scheme: 1 },
    data_product: products(product('12'), product('13')),
    list_price_scheme: scheme({
      list_items: {
        _12: {
          list_price: [tier('a', 1, 9, '9.8'), tier('b', 10, 99, '9.5')],
          list_ea_price: [tier('c', 24, 99, '0.4')],
        },
      },
    }),
    gratis_promotion_item: scheme({ list_items: { _12: { list_gratis: [offer('9', 10, 99)] } } }),
    gratis_promotion_cross_sku: scheme({
      list_items: { _mA: { _12: { id: '12', merge_id: 'A' }, _13: { id: '13', merge_id: 'A' } } },
      list_gratis: { _mA: [offer('1', 2, 99)] },
    }),
  };
  // Has to be there before a dialog is created, which reads the merchant's settings while it is
  // constructed.
  AppState.dataInfo = data as unknown as StoredDataSet;
  order = TestBed.inject(OrderInProgress);
  order.start(testTerms({}).outlet);
});

async function open(st: SkuCheckParams['st'], more: Partial<SkuCheckParams> = {}) {
  const fixture = TestBed.createComponent(SkuCheckDialog);
  const params = { id: '12', st, id_outlet: '5', order_or_sale: 'ORDER', ...more };
  // The inputs are required and `ngOnInit` reads them, so they are set before the first change
  // detection.
  for (const [name, value] of Object.entries(params)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const texts = (selector: string) =>
    [...page.querySelectorAll(selector)].map(({ textContent }) => textContent.trim());
  return {
    /** Buttons by the beginning of their text, one right after the other, as a quick thumb does it. */
    async tap(...names: string[]) {
      for (const name of names) {
        const buttons = [...page.querySelectorAll<HTMLButtonElement>('button')];
        // The first match in the document gets the click, and a name that no button begins with
        // throws here.
        buttons.find(({ textContent }) => textContent.trim().startsWith(name))!.click();
      }
      await fixture.whenStable();
    },
    /** Price and quantity, or what else is asked, each with its unit. */
    numbers: () =>
      [...page.querySelectorAll('[app-number-cell]')].map(({ children }) =>
        [...children]
          .slice(1)
          .map(({ textContent }) => textContent)
          .join(' '),
      ),
    /** The schemes, and what the tiers with a mark give. They come one by one, and the history last. */
    async slides() {
      await vi.waitFor(() => expect(page.querySelector('app-sku-history')).not.toBeNull());
      await fixture.whenStable();
      return { titles: texts('caption'), marked: texts('[aria-current] td:last-child b') };
    },
    buttons: () => texts('[app-footer-button]'),
  };
}

/**
 * What the latest close was given. After leaving there is no `itemBuying` in it, whatever the type
 * says.
 */
const result = () => close.mock.lastCall?.[1] as { itemBuying: Required<PickedSkuLine> };

describe('what is sold or ordered', () => {
  it('shows the price of the typed quantity and marks what it reaches', async () => {
    const { tap, numbers, slides } = await open('ORDER');
    // Without a quantity no tier applies: the base price shows, and the unit stands alone.
    expect(numbers()).toEqual(['10 USD', ' Case']);
    expect(await slides()).toEqual({
      titles: ['Offer Scheme', 'Offer Scheme Cross', 'Price Scheme'],
      marked: [],
    });
    // 12 lies in the tier from 10 to 99, hence 9.5, and reaches the product's own offer from 10
    // on.
    await tap('1', '2');
    expect(numbers()).toEqual(['9.5 USD', '12 Case']);
    expect((await slides()).marked).toEqual(['2.00', '9.50']);
    // 5 falls back to the first tier and loses the offer. It also lies within the set's offer,
    // from 2 to 99, which gets no mark from one product alone.
    await tap('C', '5');
    expect(numbers()).toEqual(['9.8 USD', '5 Case']);
    expect((await slides()).marked).toEqual(['9.80']);
    // Two taps without a pause between them must still close the dialog only once.
    await tap('done', 'done');
    expect(close).toHaveBeenCalledTimes(1);
    expect(result()).toMatchObject({
      id_pro: '12',
      is_exit: 0,
      itemBuying: { id: '12', qty: '5', unit: 'Case', is_EA: 0 },
    });
  });

  it('keeps the price that was agreed until its quantity or unit changes', async () => {
    // By its tiers 12 would cost 9.5. The agreed 8 wins, and so no price tier is marked, only the
    // offer.
    order.loadPurchaseOrder([{ id: '12', code: '', name: '', qty: '12', price: '8' }]);
    const { tap, numbers, slides } = await open('ORDER');
    expect(numbers()).toEqual(['8 USD', '12 Case']);
    expect((await slides()).marked).toEqual(['2.00']);
    await tap('done');
    const { id, qty, is_EA } = result().itemBuying;
    // Does with the picked line what a caller would do: the same quantity and unit leave the
    // agreed price alone.
    order.calculate_sale(id, qty, is_EA);
    expect(lineOf(order.order, '12')?.price).toBe('8');
    // The number stays and only its unit changes. 12 single items are below the tier from 24 on,
    // so the price comes from the base price: 0.4167 is 10 / 24, rounded.
    await tap('EA');
    expect(numbers()).toEqual(['0.4167 USD', '12 Can']);
    // The key adds to the 12 that is there. 120 is above the last tier's end at 99 and still gets
    // its 9.5.
    await tap('Case', '0');
    expect(numbers()).toEqual(['9.5 USD', '120 Case']);
  });

  it('goes on in single items, with their own schemes and price', async () => {
    // The last argument 1 means single items: 30 of them reach the tier from 24 on. As cases the
    // same 30 lie in the tier from 10 to 99.
    order.calculate_sale('12', 30, 1);
    const { tap, numbers, slides } = await open('ORDER');
    expect(numbers()).toEqual(['0.4 USD', '30 Can']);
    expect(await slides()).toEqual({ titles: ['EA Price Scheme'], marked: ['0.40'] });
    await tap('Case');
    expect(numbers()).toEqual(['9.5 USD', '30 Case']);
    expect((await slides()).marked).toEqual(['2.00', '9.50']);
    await tap('EA', 'C', '5');
    expect(numbers()).toEqual(['0.4167 USD', '5 Can']);
    expect((await slides()).marked).toEqual([]);
  });

  it('no longer has what only a set of products gives, also after Close', async () => {
    // Ten of each are enough for the offer of set A, and ten of product 12 also for its own offer,
    // which has to outlast the dialog.
    for (const id of ['12', '13']) order.calculate_sale(id, 10, 0);
    await order.applySets('offer');
    expect(Object.keys(AppState.gratis_item_list_cross_sku)).toEqual(['_mA']);
    const { tap } = await open('ORDER');
    await tap('close');
    expect(result()).toEqual({ id_pro: '12', is_exit: 1 });
    expect(AppState.gratis_item_list_cross_sku).toEqual({});
    expect(Object.keys(AppState.gratis_item_list)).toEqual(['_12']);
  });

  it('starts with what the outlet should have, unless it has been ordered already', async () => {
    // Both products have a level of 12, but 13 has 5 in the order already and keeps them. A
    // consignment takes no quantity from the level.
    for (const id of ['12', '13']) AppState.safeStockLevel[`_${id}`] = { qty: '12', qty_: '' };
    order.calculate_sale('13', 5, 0);
    expect((await open('ORDER')).numbers()).toEqual(['9.5 USD', '12 Case']);
    expect((await open('ORDER', { id: '13' })).numbers()).toEqual(['10 USD', '5 Case']);
    expect((await open('CONSIGNMENT')).numbers()).toEqual(['9.8 USD', ' Case']);
  });

  it('has to be chosen between first', async () => {
    const { buttons, numbers } = await open('ORDER', { order_or_sale: 'SALE/ORDER' });
    expect([buttons(), numbers()]).toEqual([['close'], []]);
  });
});

// The key shows which field the tap has selected. Where the price is fixed, 7 goes to the quantity
// and the first tier gives 9.8. Where it is open, 7 is added to the 10 that stands there and makes
// 107.
it.each<[SkuCheckParams['st'], string, string[]]>([
  ['ORDER', '0', ['9.8', '7']],
  ['ORDER', '1', ['107', '']],
  ['CONSIGNMENT', '1', ['9.8', '7']],
  ['SURVEY', '0', ['', '', '107']],
])(
  'in %s, with is_edit_price_order "%s", a key after a tap on the price gives %j',
  async (st, is_edit_price_order, typed) => {
    AppState.dataInfo!.merchant_info!.is_edit_price_order = is_edit_price_order;
    const { tap, numbers } = await open(st);
    await tap(st === 'SURVEY' ? 'Selling' : 'price', '7');
    // Compares only what stands before the unit; an empty field leaves ''.
    expect(numbers().map((text) => text.split(' ')[0])).toEqual(typed);
  },
);

it('keeps a survey in the visit, and takes it out without a quantity', async () => {
  const { tap } = await open('SURVEY');
  // The first key goes to the quantity, which is selected at the start. Typed numbers are kept as
  // texts, while the selling price, not touched here, stays the number 10 from the product.
  await tap('6', 'Buying', '8', '.', '5', 'done');
  expect(result()).toEqual({ id_pro: '12', is_exit: 0, itemBuying: {} });
  expect(AppState.survey_list).toEqual({
    pro_12: {
      id: '12',
      code: 'P12',
      name: 'Product 12',
      unit: 'Case',
      qty: '6',
      price: 10,
      buying_price: '8.5',
    },
  });
  const again = await open('SURVEY');
  expect(again.numbers()).toEqual(['6 Case', '8.5 USD', '10 USD']);
  // An empty record takes the survey's place; the key itself stays in the list.
  await again.tap('C', 'done');
  expect(AppState.survey_list).toEqual({ pro_12: {} });
});

it('gives a consignment the price of the first tier, whatever it had', async () => {
  // 40 lies in the tier that costs 9.5, and the line has a price of 3, yet the first tier's 9.8 is
  // expected. The unit comes from the product, not from the stored line.
  AppState.consignment_list['_12'] = {
    id: '12',
    code: '',
    name: '',
    price: 3,
    qty: '40',
    unit: '',
  };
  const { tap } = await open('CONSIGNMENT');
  await tap('done');
  expect(result().itemBuying).toEqual({
    id: '12',
    code: 'P12',
    name: 'Product 12',
    price: 9.8,
    qty: '40',
    unit: 'Case',
  });
});

it('shows no price where the merchant has given none, and still leads back from single items', async () => {
  const { data_product, list_price_scheme } = AppState.dataInfo!;
  Object.assign(data_product!['pro_12'], { price: '', unit: '' });
  const { tap, numbers } = await open('ORDER');
  // The 1 brings in a tier's price for a moment, and clearing it has to lead back to no price.
  await tap('1', 'C');
  expect(numbers()).toEqual([' USD', ' ']);
  await tap('EA');
  // With no unit name to show, the way back to the base unit is a button that begins with 'unit'.
  await tap('unit', '1');
  expect(numbers()).toEqual(['9.8 USD', '1 ']);

  data_product!['pro_12'].price = '10';
  // A first tier without a price must not blank the consignment's price; the product's own 10
  // stays.
  list_price_scheme!['_1'].list!['_1'].list_items!['_12'].list_price = [tier('a', 1, 9, '')];
  expect((await open('CONSIGNMENT')).numbers()[0]).toBe('10 USD');
});

it('tells that a product is no longer there, and closes', async () => {
  await open('STOCK', { id: '99' });
  expect(alert).toHaveBeenCalledExactlyOnceWith('Invalid SKU');
  expect(result()).toEqual({ id_pro: '99', is_exit: 1 });
});
