/*
 * Drives the visit screen as a user does, by taps on the rendered page, and then looks at the
 * shared state, the mocked dialogs and the record that reaches the review. `startMerchant` has to
 * set the data before `openVisit`, because the visit's services read the settings when they are
 * created. The helpers that `openVisit` returns queue the answer of a dialog first and tap
 * afterwards. A fresh phone and the default merchant precede each test.
 */
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';

import { Markup } from '../core/overlays/markup';
import { AppState } from '../core/state/app-state';
import { Store } from '../core/store/store';
import { UnfinishedWork } from '../core/unfinished-work';
import { employeePermissions } from '../records/employee-permissions';
import type { MerchantSettings } from '../records/merchant-settings';
import type { StoredDataSet } from '../records/stored-data-set';
import type { VisitRecord } from '../records/visit';
import { lineOf } from '../records/visit-order';
import { product, products } from '../schemes/engine/testing';
import { OrderInProgress } from '../schemes/order-in-progress';
import { dialogs, navigation, open, startPhone } from '../testing';
import type { UnfinishedVisit } from './unfinished-visit';
import { VisitInProgress } from './visit-in-progress';
import { VisitScreen } from './visit-screen';

const outlet = { pk_i_id: '7', s_name: 'Café Sok', domestic_trade_id: '1' };
const half = { id: '4', code: 'HALF', name: 'Half now' };
const credit_term = { _3: { id: '3', code: 'CASH', name: 'Cash', list: { _4: half } } };
const shopSign = { fileName: 'sign.jpg', path: 'data/' };

/** The merchant leaves the choice between sale and order, and wants to know the consumers. */
function startMerchant(merchant_info: MerchantSettings = {}): void {
  // The settings of a test are spread last and so win over the defaults.
  AppState.dataInfo = {
    data_login: { emp_id: '44' },
    data_product: products(...['12', '13'].map((id) => ({ ...product(id), is_owner: '1' }))),
    data_outlet: { outlet_7: outlet },
    employee_info: { permission: JSON.stringify({ ba: { is_all: '1' } }) },
    merchant_info: { is_auto_place_order: '2', is_has_ba: '1', ...merchant_info },
  } as unknown as StoredDataSet;
  // Derived from the data just set, so it must follow. Without the `ba` permission `VisitConsumer`
  // would ignore the merchant's settings.
  AppState.emp_permission = employeePermissions(AppState.dataInfo);
}

async function openVisit(entry: object = {}) {
  const visit = await open(VisitScreen, {
    ...{ outlet_id: '7', task_id: '', lat: '', long: '', info: outlet },
    objectImageShopSign: shopSign,
    ...entry,
  });
  // The tabs are not there at once after opening, and a tap before that would find nothing.
  await vi.waitUntil(() => visit.page.querySelector('.tabs'));
  const choose = async (tab: string, choice: '0' | '1') => {
    // Queued before the tap, since the tap itself brings up the question.
    dialogs.pick.mockResolvedValueOnce(choice);
    await visit.tap(tab);
  };
  const add = async (code: string) => {
    const row = [...visit.page.querySelectorAll('app-product-row')].find((row) =>
      row.textContent.includes(code),
    )!;
    // The "+" appears among the options of a row, so these are opened first.
    row.querySelector<HTMLElement>('[aria-label="Options"]')!.click();
    await visit.tap('+');
    await visit.settle();
  };
  /** Goes on to the review, which gives this back, and gives the record that it got. */
  const proceed = async (result?: object): Promise<VisitRecord> => {
    // Forgets the calls of earlier dialogs, so that the first call below is surely the review.
    navigation.modal.mockClear();
    // Without a result the review counts as closed unsaved, and the visit stays open with its
    // work.
    navigation.modal.mockResolvedValueOnce(result);
    await visit.tap('Proceed');
    return navigation.modal.mock.calls[0][1].task;
  };
  return { ...visit, choose, add, proceed };
}

/**
 * Looked up anew at each call, as the order replaces its lines.
 */
const lineOf12 = () => lineOf(TestBed.inject(OrderInProgress).order, '12');

beforeEach(async () => {
  await startPhone();
  startMerchant();
});

// A global that was stubbed in one test would otherwise still be there in the next.
afterEach(() => vi.unstubAllGlobals());

it('a corrected visit stays what it was, and prices in the trade that was chosen for it', async () => {
  startMerchant({ allow_update_ct_during_order: '1' });
  Object.assign(AppState.dataInfo!, { credit_term });
  const first = await openVisit();
  await first.choose('sale/orders', '1');
  await first.add('P12');
  const consumer_info = { phone_number: '012' };
  const saved = { ...(await first.proceed()), taskCheckID: 5, consumer_info };
  // The trade differs from the outlet's 1, and the outlet has no such date or invoice. Values
  // taken from the outlet by mistake would therefore show in the last comparison.
  Object.assign(saved, { domestic_trade_id: 2, post_date_back: '2026-03-01', invoice_ref: 'R' });
  Object.assign(saved.outlet_info, { credit_term_group_id: 3, credit_term_id: 4 });
  AppState.checkedTask = { task_5: saved };

  // From here on a consumer is required, so the second review is reached only if the corrected
  // visit has brought its own along.
  AppState.dataInfo!.merchant_info!.ba_sale_in_outlet_need_consumer_info = '1';
  // Must come before the screen opens: `update_task` 1 makes the start keep what `reopen` has put
  // into the state.
  TestBed.inject(VisitInProgress).reopen(saved as unknown as VisitRecord);
  const again = await openVisit({ update_task: 1 });
  await again.tap('orders');
  expect(again.page.querySelector('app-trade-terms-block')?.textContent).toContain('HALF');
  await again.add('P12');
  // That one time was in the first visit; a correction does not ask again for sale or order.
  expect(dialogs.pick).toHaveBeenCalledOnce();
  const { order, ...record } = await again.proceed({ update: 2, task: saved });
  // One from the first visit and one added now make 2.
  expect(order['pro_12']).toMatchObject({ qty: 2, is_order: '1' });
  // The order has changed and the id belongs to the saved visit alone, so both are set aside; the
  // rest must be equal.
  const { order: _, taskCheckID: __, ...before } = saved;
  expect(record).toEqual(before);
  // The first review gave no result and left the screen open, so this single `pop` comes from the
  // correction.
  expect(navigation.pop).toHaveBeenCalledOnce();
});

it('each term that is chosen for an order is stored as soon as the user rests', async () => {
  startMerchant({ allow_update_ct_during_order: '1', allow_post_back_date_during_order: '1' });
  Object.assign(AppState.dataInfo!, { credit_term });
  // This store keeps nothing; what counts here is the unfinished work in the state.
  TestBed.overrideProvider(Store, { useValue: { read: async () => undefined, save: () => {} } });
  const { choose, page, settle } = await openVisit();
  await choose('sale/orders', '1');
  const unfinished = TestBed.inject(UnfinishedWork);
  // Keeps at once instead of after a pause, so the test need not wait for a timer.
  vi.spyOn(unfinished, 'keepSoon').mockImplementation(() => unfinished.keep());
  const stored = () => {
    // Expects a single piece of unfinished work, the visit's, and would throw if nothing had been
    // kept.
    const [{ params }] = Object.values(AppState.unfinishedWork);
    const { outlet_info, post_date_back } = (params as { unfinished: UnfinishedVisit }).unfinished
      .record;
    return [outlet_info.credit_term_group_id, outlet_info.credit_term_id, post_date_back];
  };
  const terms = page.querySelector<HTMLElement>('app-trade-terms-block')!;
  terms.querySelector('button')!.click();
  await settle();
  const choices = terms.getElementsByTagName('app-choice-field');
  for (const [index, chosen] of ['3', '4'].entries()) {
    dialogs.pick.mockResolvedValueOnce(chosen);
    choices[index].querySelector('button')!.click();
    await settle();
    // `index && 4` gives 0 in the first round, where group 3 has just been chosen and no term yet,
    // and 4 in the second.
    expect(stored()).toEqual([3, index && 4, '']);
  }
  const date = terms.querySelector('input')!;
  date.value = '2026-03-01';
  // Setting `value` from code fires no event, so the input has to be announced by hand.
  date.dispatchEvent(new Event('input'));
  expect(stored()).toEqual([3, 4, '2026-03-01']);
});

it('an order of old can lose a product that the merchant sells no more', async () => {
  const old = { id: '99', code: 'OLD99', name: 'Old beer', qty: 2, price: '9', unit: 'Case' };
  const saved = { taskCheckID: 5, order_or_sale: 'ORDER', order: { pro_99: old } };
  AppState.checkedTask = { task_5: saved };
  TestBed.inject(VisitInProgress).reopen(saved as unknown as VisitRecord);
  const { page, tap, add, settle } = await openVisit({ update_task: 1 });
  await tap('orders');
  // Product 99 is missing from the product data, so adding is refused with the alert checked next.
  await add('OLD99');
  expect(dialogs.alert).toHaveBeenCalledWith('Invalid SKU');
  const marked = () => [...page.querySelectorAll('.entered')].map((tab) => tab.textContent.trim());
  expect(marked()).toEqual(['orders']);
  await tap('Delete');
  await settle();
  expect(page.textContent).not.toContain('OLD99');
  expect(marked()).toEqual([]);
  // Deleting leaves an empty line under the key. It counts as no line, which is why the tab is no
  // longer marked.
  expect(AppState.order_list).toEqual({ pro_99: {} });
});

it('the next sale at an outlet inherits nothing from the last one', async () => {
  const visit = await openVisit();
  await visit.choose('sale/orders', '1');
  await visit.add('P12');
  // Answers that the user does not go on to the next outlet, so the screen stays open for another
  // sale.
  dialogs.ask.mockResolvedValueOnce(false);
  expect(await visit.proceed({ update: 1, task: {} })).toMatchObject({
    is_sale: 0,
    objectImageShopSign: shopSign,
  });
  await visit.settle();
  expect(navigation.pop).not.toHaveBeenCalled();

  // The question comes again for the next sale. This tap only answers it, which is why there is no
  // line until the product is added once more.
  dialogs.pick.mockResolvedValueOnce('0');
  await visit.add('P12');
  expect(dialogs.pick).toHaveBeenCalledTimes(2);
  expect(lineOf12()).toBeUndefined();
  await visit.add('P12');
  expect(lineOf12()).toMatchObject({ qty: 1, is_order: '0' });
  // The first record was an order with the shop sign; this one is a sale, and the photo is gone
  // from it.
  expect(await visit.proceed()).toMatchObject({ is_sale: 1, objectImageShopSign: {} });
});

it('a visit that lacks its consumer can be given one, also without a sale', async () => {
  // With `ba_gcwt_sale` the consumer is offered only with an order line or once it was missed, and
  // this visit merely counts stock.
  startMerchant({ ba_sale_in_outlet_need_consumer_info: '1', ba_gcwt_sale: '1' });
  const visit = await openVisit();
  // Like the real dialog, the mock writes the count into the state itself; `is_exit` 0 tells that
  // the user has confirmed.
  navigation.modal.mockImplementationOnce(async () => {
    AppState.stock_list = { pro_12: { id: '12', qty: '3' } } as never;
    return { is_exit: 0, itemBuying: {} };
  });
  visit.page.querySelector<HTMLElement>('app-product-row button')!.click();
  await visit.settle();
  expect(visit.has('Consumer')).toBe(false);
  // Stops at the alert instead of the review, and from then on the consumer button is offered.
  await visit.tap('Proceed');
  expect(dialogs.alert).toHaveBeenCalledOnce();

  const consumer_info = { phone_number: '012' };
  navigation.modal.mockResolvedValueOnce({ is_save: 1, consumer_info });
  await visit.tap('Consumer');
  expect(await visit.proceed()).toMatchObject({ consumer_info, stock: AppState.stock_list });
});

it('at an outlet for materials only these are audited', async () => {
  const { page } = await openVisit({ info: { ...outlet, type: '1' } });
  expect([...page.querySelectorAll('.tabs button')].map((tab) => tab.textContent.trim())).toEqual([
    'Posm',
  ]);
  expect(page.querySelector('app-brand-list')).not.toBeNull();
});

it('a purchase order names the products that are no longer sold, and keeps its tab', async () => {
  startMerchant({ isPmEm: '1' });
  AppState.dataInfo!.employee_info!.PMS_isSale = '0';
  const line = { qty: '2', price: '9' };
  const list_items = {
    _12: { ...line, id: '12', name: 'Cola' },
    _99: { ...line, id: '99', name: 'Old <b>beer</b>' },
  };
  const visit = await openVisit({
    task_id: '80',
    is_edit_po: 1,
    info: { list_items },
    outlet_info: { p_name: 'Café Sok' },
  });
  const [alert] = dialogs.alert.mock.calls[0];
  // Only product 99 is named, since 12 is still sold, and the tags in its name arrive escaped.
  expect((alert as Markup).html).toBe('Invalid SKU<br/>Old &lt;b&gt;beer&lt;/b&gt;');
  // Leaving the tab and coming back must neither lose the loaded lines nor bring up the question.
  await visit.tap('stock');
  await visit.tap('orders');
  await visit.add('P12');
  // The delivery brought 2, written as text, and one more is added: the sum must be the number 3,
  // not "21".
  expect(lineOf12()).toMatchObject({ qty: 3, is_order: '1' });
  expect(dialogs.pick).not.toHaveBeenCalled();
  await visit.proceed({ update: 1, task: {} });
  // The review is the only dialog: after an edited purchase order the code is not shown and the
  // screen is left at once.
  expect(navigation.modal).toHaveBeenCalledOnce();
  expect(navigation.pop).toHaveBeenCalledOnce();
});
