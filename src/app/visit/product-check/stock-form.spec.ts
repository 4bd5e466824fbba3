/*
 * Works the stock form through its buttons and public methods, then looks at AppState.stock_list,
 * where the counts end up. The files are kept by BrowserFiles over a simulated IndexedDB, so the
 * tests can check which photos remain; camera, dialogs, navigation and store are fakes. Opening a
 * second form on the same state stands for opening the dialog again. State, mocks and files are
 * cleared before each test.
 */
import 'fake-indexeddb/auto';
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { Navigation } from '../../core/navigation/navigation';
import { Busy } from '../../core/overlays/busy';
import { Dialogs } from '../../core/overlays/dialogs';
import { AppState, resetAppState } from '../../core/state/app-state';
import { Store } from '../../core/store/store';
import { Camera } from '../../platform/camera';
import { BrowserFiles, Files } from '../../platform/files';
import type { MerchantSettings } from '../../records/merchant-settings';
import type { StoredDataSet } from '../../records/stored-data-set';
import type { StockCheckLine } from '../../records/visit';
import { product } from '../../schemes/engine/testing';
import { StockForm } from './stock-form';

const alert = vi.fn(async () => {});
const modal = vi.fn();
let files: BrowserFiles;
/**
 * Not reset between tests, so each picture of the run has a name of its own.
 */
let pictures = 0;

/**
 * Has to be called before the form is opened, because the form reads the merchant's settings once,
 * when it is created.
 */
const merchant = (merchant_info: MerchantSettings) => {
  AppState.dataInfo = { merchant_info } as StoredDataSet;
};
const namesOfFiles = async () => (await files.all()).map(({ name }) => name);

beforeEach(async () => {
  vi.clearAllMocks();
  resetAppState();
  merchant({});
  // The form scrolls to the photo after a refusal; here that has nothing to do.
  HTMLElement.prototype.scrollIntoView = () => {};
  files = new BrowserFiles();
  // The address is simply folder and name, so a test can find a picture on the page by its src.
  files.address = async (folder, name) => folder + name;
  // Files written by an earlier test may still be in the database, and would spoil the checks on
  // what remains.
  for (const { folder, name } of await files.all()) await files.remove(folder, name);
  // Writes a file to the cache folder, as the form expects of a photo that is not yet kept. Once
  // the count is stored, the line names the data folder instead.
  const takePicture = async () => {
    const photo = { folder: 'cache/', name: `taken-${++pictures}.jpg` };
    await files.write(photo.folder, photo.name, new Blob(['photo']));
    return photo;
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: Files, useValue: files },
      { provide: Camera, useValue: { takePicture } },
      { provide: Store, useValue: { read: async () => undefined } },
      { provide: Busy, useValue: { run: (work: () => unknown) => work() } },
      { provide: Dialogs, useValue: { alert } },
      { provide: Navigation, useValue: { modal } },
    ],
  });
});

/**
 * Waits until the form has taken over a stored line, so that what is returned can be used at once.
 */
async function open(id = '12') {
  const fixture = TestBed.createComponent(StockForm);
  fixture.componentRef.setInput('product', product(id));
  const stored = vi.fn();
  const form = fixture.componentInstance;
  form.stored.subscribe(stored);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  return {
    form,
    stored,
    // Matches the label or the visible text. A name that no button has makes the test fail at the
    // click.
    async tap(name: string) {
      const buttons = [...page.querySelectorAll<HTMLElement>('button')];
      buttons.find((one) => [one.ariaLabel, one.textContent.trim()].includes(name))!.click();
      await fixture.whenStable();
    },
    // The name is worked out before the click, because taking the picture raises the counter:
    // after two pictures it waits for "taken-3.jpg". Going on earlier could store the count
    // without the photo.
    async photograph() {
      const photo = `app-photo-box [src="cache/taken-${pictures + 1}.jpg"]`;
      page.querySelector<HTMLElement>('app-photo-box button')!.click();
      await vi.waitUntil(() => page.querySelector(photo));
    },
    // Undefined when no button is pressed.
    marked: () => page.querySelector('[aria-pressed=true]')?.textContent.trim(),
  };
}

const line = (id = '12') => AppState.stock_list[`pro_${id}`] as StockCheckLine;

describe('what is found on the shelf', () => {
  // Each row gives the taps, the quantity, the stored status and the button marked on reopening.
  // Only the exact text "0" with nothing chosen becomes out of stock: "0." gets no status, and a
  // chosen VOID holds with "0", too.
  it.each<[string[], string, object, string | undefined]>([
    [[], '0', { status: 'oos', status_num: 1 }, undefined],
    [[], '0.', { status: '', status_num: '' }, undefined],
    [['VOID'], '0', { status: 'void', status_num: 2, value_osa: '', value_oss: '' }, 'VOID'],
    [
      ['VOID', 'OSA'],
      '5',
      { status: 'osa', status_num: 3, value_osa: '45', value_oss: '3' },
      'OSA',
    ],
    [['OSA', 'VOID'], '5', { status: 'void', status_num: 2, value_osa: '', value_oss: '' }, 'VOID'],
    [['OSA', 'C'], '5', { status: '', status_num: '', value_osa: '', value_oss: '' }, undefined],
  ])('after %j, with the quantity "%s", is stored as %j', async (taps, qty, stored, marked) => {
    // With is_exit 2 the dialog's figures count as accepted.
    modal.mockResolvedValue({ is_exit: 2, oss: '3', osa: '45' });
    const { form, tap } = await open();
    // "C" is a key of the keypad, which is not part of this form, so its method is called
    // directly.
    for (const name of taps) await (name === 'C' ? form.clearStatus() : tap(name));
    expect(await form.done(qty)).toBe(true);
    expect(line()).toMatchObject({
      id: '12',
      price: 10,
      code: 'P12',
      unit: 'Case',
      qty,
      ...stored,
    });
    // A new form reads the stored line, which shows that the choice outlives the dialog. Out of
    // stock marks nothing, because chosenStatus takes over just the numbers 2 and 3.
    expect((await open()).marked()).toBe(marked);
  });

  it('is out of stock at once, whatever was typed or chosen', async () => {
    const { tap, stored } = await open();
    await tap('VOID');
    await tap('OOS');
    await vi.waitUntil(() => stored.mock.calls.length);
    expect(line()).toMatchObject({ qty: '0', status: 'oos', status_num: 1 });
  });

  it('begins with the stored figures, and only "done" takes others', async () => {
    // With is_exit 1 the figures are dropped, so the count below is stored without a status.
    modal.mockResolvedValueOnce({ is_exit: 1, oss: '3', osa: '45' });
    const { form, tap } = await open();
    await tap('OSA');
    expect(modal).toHaveBeenCalledWith('ShelfAvailabilityDialog', { data: {} });
    await form.done('5');
    expect(line().status).toBe('');
    await (await open()).tap('OSA');
    // The line stored by the first form is now what the dialog begins with; before, it got an
    // empty object.
    expect(modal).toHaveBeenLastCalledWith('ShelfAvailabilityDialog', { data: line() });
  });
});

describe('a merchant who asks for photos', () => {
  // With photos required, "0" asks for one with each count and "1" only as long as no stored count
  // has one. If either setting is missing, nothing is refused.
  it.each<[MerchantSettings, boolean, boolean]>([
    [{ check_stock_photo_require: '1', isOnlyOnePhotoStock: '0' }, true, true],
    [{ check_stock_photo_require: '1', isOnlyOnePhotoStock: '1' }, false, true],
    [{ check_stock_photo_require: '1', isOnlyOnePhotoStock: '1' }, true, false],
    [{ check_stock_photo_require: '1' }, false, false],
    [{ isOnlyOnePhotoStock: '0' }, false, false],
  ])('by %j, with one of another product: %s, refuses: %s', async (settings, hasOne, refuses) => {
    merchant(settings);
    const image_stock_name = hasOne ? '1.jpg' : '';
    AppState.stock_list = { pro_13: { id: '13', image_stock_name } as StockCheckLine };
    const { form } = await open();
    expect(await form.done('5')).toBe(!refuses);
    expect(alert.mock.calls).toEqual(refuses ? [['You must take stock photo']] : []);
    // A refused count leaves no entry at all, hence the optional access.
    expect(line()?.qty).toBe(refuses ? undefined : '5');
  });

  it('refuses "out of stock", too, and then the former choice holds', async () => {
    merchant({ check_stock_photo_require: '1', isOnlyOnePhotoStock: '0' });
    const { form, tap, stored, marked, photograph } = await open();
    await tap('VOID');
    await tap('OOS');
    // The refusal comes before anything is written, and OOS hands its status over without setting
    // the form's own. VOID therefore stays marked, and is what the later "done" stores.
    expect([stored.mock.calls.length, marked()]).toEqual([0, 'VOID']);
    await photograph();
    await form.done('5');
    expect(line()).toMatchObject({ qty: '5', status: 'void' });
  });
});

describe('the photo of a count', () => {
  beforeEach(() => merchant({ check_stock_photo_require: '1', isOnlyOnePhotoStock: '0' }));

  // Takes two photos before storing, so the first must be gone afterwards and a single file be
  // left.
  async function counted(): Promise<StockCheckLine> {
    const { form, photograph, tap } = await open();
    await photograph();
    await photograph();
    await tap('OSA');
    // A second tap while the photo is still being kept.
    expect(await Promise.all([form.done('5'), form.done('5')])).toEqual([true, false]);
    // The form does not wait for the removal of files, so the test has to.
    await vi.waitFor(async () => expect(await namesOfFiles()).toEqual([line().image_stock_name]));
    return line();
  }

  it('stays under its name until it is taken again', async () => {
    const before = await counted();
    expect(before.url_image_stock).toBe('data/');
    // No new photo was taken, so the line keeps the saved one, and its file must survive the
    // storing.
    await (await open()).form.done('6');
    expect(line()).toEqual({ ...before, qty: '6' });

    // Closing without "done" drops the new picture and leaves the stored one.
    const closed = await open();
    await closed.photograph();
    closed.form.close();
    await vi.waitFor(async () => expect(await namesOfFiles()).toEqual([before.image_stock_name]));

    const again = await open();
    await again.photograph();
    await again.form.done('7');
    // The new photo gets a name of its own, and the former file goes once no line names it.
    expect(line().image_stock_name).not.toBe(before.image_stock_name);
    await vi.waitFor(async () => expect(await namesOfFiles()).toEqual([line().image_stock_name]));
  });

  it('goes with the count, unless a saved visit has it', async () => {
    const before = await counted();
    // A saved visit names the same photo, so the file must outlast the count.
    AppState.checkedTask = { task_1: { stock: { pro_12: before } } };
    await (await open()).form.done('');
    expect(AppState.stock_list).toEqual({ pro_12: {} });
    // There is no event to wait for when a file is to stay; the pause gives an unwanted removal
    // time to happen.
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect(await namesOfFiles()).toEqual([before.image_stock_name]);

    // The same count again, but now no saved visit holds its photo.
    AppState.checkedTask = {};
    AppState.stock_list = { pro_12: before };
    await (await open()).form.done('');
    await vi.waitFor(async () => expect(await namesOfFiles()).toEqual([]));
  });
});

it('keeps the expiry date as it is', async () => {
  await (await open()).form.done('5');
  // The date is turned for the date field on opening and turned back on storing, and has to come
  // out the same.
  line().expiration_date = '05-03-2027';
  await (await open()).form.done('6');
  expect(line()).toMatchObject({ qty: '6', expiration_date: '05-03-2027' });
});
