import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import { ServerClient } from '../../core/server/server-client';
import { AppState } from '../../core/state/app-state';
import { Camera } from '../../platform/camera';
import type { MerchantSettings } from '../../records/merchant-settings';
import type { StoredDataSet } from '../../records/stored-data-set';
import type { ProductTask, PromotionCheck, StockCheckLine } from '../../records/visit';
import { product, products, testTerms } from '../../schemes/engine/testing';
import { OrderInProgress } from '../../schemes/order-in-progress';
import { dialogs, files, namesOfFiles, navigation, open, startPhone } from '../../testing';
import { SkuCheckDialog } from './sku-check-dialog';

beforeEach(async () => {
  await startPhone();
  // An empty function, so that scrolling needs no layout and cannot fail in a test DOM that lacks
  // it.
  HTMLElement.prototype.scrollIntoView = () => {};
  // Must precede the first TestBed.inject, after which the module can no longer be configured.
  // Each question to the server is answered with an empty object.
  TestBed.configureTestingModule({
    providers: [{ provide: ServerClient, useValue: { ask: async () => ({}) } }],
  });
  const data_product = products(product('12'));
  AppState.dataInfo = { merchant_info: {}, data_product } as StoredDataSet;
  TestBed.inject(OrderInProgress).start(testTerms({}).outlet);
});
afterEach(() => vi.unstubAllGlobals());

function check(st: ProductTask) {
  return open(SkuCheckDialog, { id: '12', st, id_outlet: '5', order_or_sale: 'ORDER' });
}

describe('a stock count', () => {
  // A function and not a constant, because the entry is looked up afresh after each Done.
  const line = () => AppState.stock_list['pro_12'] as StockCheckLine;
  const merchantAsks = (settings: MerchantSettings) => {
    // The settings come last, so a case can switch the photo requirement off again.
    AppState.dataInfo!.merchant_info = { check_stock_photo_require: '1', ...settings };
  };

  async function count() {
    const dialog = await check('STOCK');
    return {
      ...dialog,
      // The pressed button is the chosen state. An empty string means that none is chosen.
      marked: () => dialog.page.querySelector('[aria-pressed=true]')?.textContent.trim() ?? '',
      async photographAgain() {
        // A fresh photo has a name starting with "taken" until it is kept. Waiting for that name
        // works even when an older photo is already stored.
        const isTaken = async () => (await namesOfFiles()).some((name) => name.startsWith('taken'));
        await dialog.tap('Take Photo');
        await vi.waitUntil(isTaken);
      },
      async enter(...buttons: string[]) {
        for (const button of buttons) await dialog.tap(button);
        await dialog.end('done');
      },
    };
  }

  const none = { status: '', status_num: '', value_osa: '', value_oss: '' };
  const isVoid = { ...none, status: 'void', status_num: 2 };

  // Each row has the taps, the stored figures and the button marked on reopening. A plain "0"
  // becomes out of stock, but "0." does not, and neither does "0" after VOID. Of two states the
  // later one wins: VOID after OSA also drops the figures 45 and 3. C clears the state along with
  // the quantity.
  it.each<[string[], object, string]>([
    [['0'], { ...none, qty: '0', status: 'oos', status_num: 1 }, ''],
    [['0', '.'], { ...none, qty: '0.' }, ''],
    [['VOID', '0'], { ...isVoid, qty: '0' }, 'VOID'],
    [
      ['VOID', 'OSA', '5'],
      { qty: '5', status: 'osa', status_num: 3, value_osa: '45', value_oss: '3' },
      'OSA',
    ],
    [['OSA', 'VOID', '5'], { ...isVoid, qty: '5' }, 'VOID'],
    [['OSA', 'C', '5'], { ...none, qty: '5' }, ''],
  ])('after the buttons %j is %j, and shows "%s" when it is opened again', async (taps, is, on) => {
    // With is_exit 2 the shelf dialog hands over its figures. With 1, as in a later test, the same
    // figures are ignored.
    navigation.modal.mockResolvedValue({ is_exit: 2, oss: '3', osa: '45' });
    await (await count()).enter(...taps);
    const { id, code, name, unit } = product('12');
    const photo = { image_stock_name: '', url_image_stock: '' };
    const rest = { id, code, name, unit, price: 10, expiration_date: '', ...photo };
    expect(line()).toEqual({ ...rest, ...is });
    expect((await count()).marked()).toBe(on);
  });

  it('is out of stock at once, whatever was typed', async () => {
    const { tap, end } = await count();
    await tap('5');
    // This button stores and closes by itself, without Done, and replaces the typed 5 by "0".
    await end('OOS');
    expect(line()).toMatchObject({ qty: '0', status: 'oos', status_num: 1 });
  });

  it('hands its stored figures over, and leaves its state when none were taken', async () => {
    navigation.modal.mockResolvedValue({ is_exit: 1, oss: '3', osa: '45' });
    // The tap on OSA changes nothing here, since no figures were taken, so VOID remains the state.
    await (await count()).enter('VOID', 'OSA', '5');
    expect(navigation.modal).toHaveBeenLastCalledWith('ShelfAvailabilityDialog', { data: {} });
    expect(line().status).toBe('void');
    await (await count()).tap('OSA');
    // The shelf dialog now gets the stored line, where the first time there was nothing to hand
    // over but an empty object.
    expect(navigation.modal).toHaveBeenLastCalledWith('ShelfAvailabilityDialog', { data: line() });
  });

  it('keeps its expiry date', async () => {
    await (await count()).enter('5');
    // Set directly in the visit, to show that Done carries over a member which was not entered in
    // this dialog.
    line().expiration_date = '05-03-2027';
    await (await count()).enter('6');
    // Typing goes on behind the stored quantity: "5" and then "6" make "56".
    expect(line()).toMatchObject({ qty: '56', expiration_date: '05-03-2027' });
  });

  // With "0" each product needs its own photo, so that of product 13 does not help. With "1" a
  // single photo serves the whole count, and product 13 may have it. When the setting is absent,
  // or photos are not required, none is asked for.
  it.each<[MerchantSettings, string, boolean]>([
    [{ isOnlyOnePhotoStock: '0' }, '1.jpg', true],
    [{ isOnlyOnePhotoStock: '1' }, '', true],
    [{ isOnlyOnePhotoStock: '1' }, '1.jpg', false],
    [{}, '', false],
    [{ isOnlyOnePhotoStock: '0', check_stock_photo_require: '0' }, '', false],
  ])(
    'where %j is set, and another product has the photo "%s", is refused: %s',
    async (settings, image_stock_name, isRefused) => {
      merchantAsks(settings);
      AppState.stock_list = { pro_13: { id: '13', image_stock_name } as StockCheckLine };
      const { tap } = await count();
      await tap('5');
      await tap('done');
      // Waits for either outcome. The sum leaves zero as soon as there is an alert or a closed
      // dialog.
      await vi.waitUntil(
        () => dialogs.alert.mock.calls.length + navigation.close.mock.calls.length,
      );
      expect(dialogs.alert.mock.calls).toEqual(isRefused ? [['You must take stock photo']] : []);
      // After a refusal product 12 has no line at all, hence undefined.
      expect(line()?.qty).toBe(isRefused ? undefined : '5');
    },
  );

  it('keeps the chosen state when "out of stock" lacks its photo', async () => {
    merchantAsks({ isOnlyOnePhotoStock: '0' });
    const { tap, photograph, enter, marked } = await count();
    await tap('VOID');
    await tap('OOS');
    // The refused tap must neither move the mark away from VOID nor store anything.
    expect([marked(), AppState.stock_list]).toEqual(['VOID', {}]);
    await photograph();
    await enter('5');
    expect(line()).toMatchObject({ qty: '5', status: 'void' });
  });

  it('has one photo, which keeps its name until it is taken again', async () => {
    merchantAsks({ isOnlyOnePhotoStock: '0' });
    const first = await count();
    await first.photograph();
    await first.tap('5');
    // Three taps at once, of which the first counts: one close, and quantity "5" instead of the
    // "0" that OOS would store.
    await Promise.all([first.end('done'), first.tap('done'), first.tap('OOS')]);
    expect(navigation.close).toHaveBeenCalledOnce();
    const before = line();
    expect(before).toMatchObject({ qty: '5', url_image_stock: 'data/' });

    await (await count()).enter('6');
    // Nothing was photographed this time, so the photo's name and folder are carried over
    // unchanged.
    expect(line()).toEqual({ ...before, qty: '56' });

    const closed = await count();
    await closed.photographAgain();
    await closed.end('close');
    // Closing drops the new photo and leaves the stored one in place.
    await vi.waitFor(async () => expect(await namesOfFiles()).toEqual([before.image_stock_name]));

    const again = await count();
    await again.photographAgain();
    await again.enter('7');
    const { image_stock_name } = line();
    // A retaken photo gets a new name, and the file of the old one is removed once the line names
    // the new one.
    expect(image_stock_name).not.toBe(before.image_stock_name);
    await vi.waitFor(async () => expect(await namesOfFiles()).toEqual([image_stock_name]));

    // From here on a saved task names the current photo. Clearing the line removes the photo just
    // taken but must spare the saved one.
    AppState.checkedTask = { task_1: { stock: { pro_12: line() } } };
    const removed = await count();
    await removed.photographAgain();
    await removed.enter('C');
    expect(AppState.stock_list).toEqual({ pro_12: {} });
    await vi.waitFor(async () => expect(await namesOfFiles()).toEqual([image_stock_name]));
  });
});

describe('a promotion', () => {
  async function note(texts: { from?: string; end?: string; note?: string }) {
    const dialog = await check('PROMOTION');
    // The fields are found by position: start date, end date, note. The order in the form
    // therefore matters to these tests.
    const fields = [...dialog.page.querySelectorAll<HTMLInputElement>('input, textarea')];
    for (const [index, text] of [texts.from, texts.end, texts.note].entries()) {
      // An absent text leaves the field as it is, whereas an empty one clears it.
      if (text === undefined) continue;
      fields[index].value = text;
      // Setting the value by script fires no event, so the form would not notice the text without
      // this one.
      fields[index].dispatchEvent(new Event('input'));
    }
    return dialog;
  }

  /** A promotion of the visit with its files. */
  async function noted(): Promise<PromotionCheck> {
    await files.write('data/', 'banner.jpg', new Blob(['x']));
    await files.write('cache/', 'owner.mp3', new Blob(['x']));
    const { id, code, name, unit } = product('12');
    const check: PromotionCheck = {
      ...{ id, price: 10, code, name, note: ' ', date_start: '15-08-2027' },
      ...{ date_end: '01-08-2027', qty: '', unit },
      ...{ path_voice: 'cache/', file_name_voice: 'owner.mp3', duration_voice: 12 },
      ...{ image_name: 'banner.jpg', image_path: 'data/' },
    };
    // A copy goes into the visit, so the returned check keeps its values when the dialog changes
    // the entry.
    AppState.promotion_list = { pro_12: { ...check } };
    return check;
  }

  const noVoiceNote = { path_voice: '', file_name_voice: '', duration_voice: '' };

  it('has two dates and a note, in any order, and needs no photo and no voice note', async () => {
    await (await note({ from: '2027-08-15', end: '2027-08-01', note: ' ' })).end('done');
    // Must be read before noted runs below, which puts its own entry in the same place.
    const { pro_12 } = AppState.promotion_list;
    const photo = { image_name: '', image_path: '' };
    expect(pro_12).toEqual({ ...(await noted()), ...noVoiceNote, ...photo });
  });

  it('stays as it is, with all its files, when nothing is changed', async () => {
    const before = await noted();
    await (await note({})).end('done');
    expect(AppState.promotion_list).toEqual({ pro_12: before });
    // The order of the members has to survive as well, which toEqual does not compare.
    expect(Object.keys(AppState.promotion_list['pro_12']!)).toEqual(Object.keys(before));
    expect(await namesOfFiles()).toEqual(['banner.jpg', 'owner.mp3']);
  });

  it('loses a deleted voice note at once', async () => {
    const before = await noted();
    const dialog = await note({});
    await dialog.tap('Delete');
    await vi.waitUntil(() => dialog.has('Record voice'));
    // Right after the deletion the duration is 0. Done then stores it as an empty string.
    expect(AppState.promotion_list['pro_12']).toMatchObject({ ...noVoiceNote, duration_voice: 0 });
    await dialog.end('done');
    expect(AppState.promotion_list).toEqual({ pro_12: { ...before, ...noVoiceNote } });
  });

  it.each([{ from: '' }, { end: '' }, { note: '' }])(
    'is none with %j, and its files go unless a saved visit has them',
    async (texts) => {
      const saved = await noted();
      // The saved promotion names the voice note but no photo, so owner.mp3 stays and banner.jpg
      // goes.
      AppState.checkedTask = { task_1: { promotion: { pro_12: { ...saved, image_name: '' } } } };
      await (await note(texts)).end('done');
      expect(AppState.promotion_list).toEqual({ pro_12: {} });
      await vi.waitFor(async () => expect(await namesOfFiles()).toEqual(['owner.mp3']));
    },
  );

  it('tells why there is no photo', async () => {
    const { tap } = await note({});
    const failure = { name: '', status: 0, message: 'No <b>camera</b>' };
    vi.spyOn(TestBed.inject(Camera), 'takePicture').mockRejectedValue(failure);
    await tap('Take Photo');
    // The message of the failure is escaped, while the line break of the form's own text remains
    // markup.
    const html = 'Unable open camera<br/>(No &lt;b&gt;camera&lt;/b&gt;)';
    expect(dialogs.alert).toHaveBeenCalledExactlyOnceWith({ html });
  });
});
