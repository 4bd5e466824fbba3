/*
 * Drives the two dialogs that give the reasons of a returned product their quantities, and checks
 * what they leave in AppState. openReasons opens the picker and lets the mocked navigation open
 * the entry dialog in answer to it, so a test taps its way through both as a user would. The
 * groups cover the typing and searching, the voice file that belongs to a line, and the balance of
 * a credit note that limits the quantity. startPhone runs before every test, ahead of the set-up
 * of a group.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import { AppState } from '../../core/state/app-state';
import type { Keyed } from '../../records/keyed';
import type { RandOEntry, RandOReasonLine } from '../../records/visit';
import type { ReturnableProduct } from '../../records/visit-lookups';
import {
  dialogs,
  files,
  namesOfFiles,
  navigation,
  open,
  startPhone,
  type OpenDialog,
} from '../../testing';
import { RandOEntryDialog } from './r-and-o-entry-dialog';
import { RandOReasonPickerDialog } from './r-and-o-reason-picker-dialog';

const reason = (id: string, code: string, name: string) => ({
  id,
  code,
  name,
  api_code: `R${code}`,
  item_id: '12',
});
const expired = reason('1', 'EXP', 'Expired');
const broken = reason('2', 'BRK', 'Cap broken');
/**
 * The keys of list_r_and_o differ from the ids on purpose: the reason with id 1 stands under 0.
 * The lines are expected under _1 and _2, so it is the id that counts.
 */
const product: ReturnableProduct = {
  pro_id: '12',
  pro_code: 'P12',
  pro_key_ean: 'E12',
  pro_name: 'Lager',
  pro_group_id: '1',
  pro_group_name: 'Beer',
  pro_unit: 'Case',
  pro_api_code: 'A12',
  list_r_and_o: { 0: expired, 2: broken },
};
const returned: RandOEntry = {
  id: '12',
  name: 'Lager',
  code: 'P12',
  unit: 'Case',
  key_ean: 'E12',
  group_name: 'Beer',
  api_code: 'A12',
  list_item: {},
};

/** The line of the first reason. */
const line = (qty: string, more: Partial<RandOReasonLine> = {}): RandOReasonLine => ({
  id: '1',
  code: 'EXP',
  name: 'Expired',
  api_code: 'REXP',
  qty,
  note: '',
  path_voice: '',
  file_name_voice: '',
  duration_voice: '',
  ...more,
});

beforeEach(startPhone);
afterEach(() => vi.unstubAllGlobals());

/**
 * The modal mock opens the entry dialog with the parameters the picker passes, and hands the
 * picker a promise. Each modal call sets a new close mock, so the result of closing reaches the
 * call that is waiting now.
 */
async function openReasons() {
  const picker = await open(RandOReasonPickerDialog, { data: product });
  const rows = () => [...picker.page.querySelectorAll<HTMLElement>('[app-visit-row]')];
  let entry: Promise<OpenDialog>;
  navigation.modal.mockImplementation((_, params: object) => {
    entry = open(RandOEntryDialog, params);
    return new Promise((resolve) =>
      navigation.close.mockImplementation(async (_, result) => resolve(result)),
    );
  });
  return {
    /** As they are shown, each with its quantity. */
    reasons: () => rows().map(({ textContent }) => textContent.trim()),
    async search(text: string) {
      await type(picker, 'input', text);
    },
    /** Opens a reason, taps one button after the other, and with the last one comes back. */
    async enter(code: string, ...taps: string[]) {
      // The rows are read anew for each entry, because a search or an earlier entry may have
      // changed them. The click itself must lead to the modal call: entry is read right after it
      // and would otherwise be unset, or still be the dialog before.
      rows()
        .find(({ textContent }) => textContent.includes(code))!
        .click();
      const dialog = await entry;
      // The last tap is left to end because it closes the dialog. With a single tap this loop does
      // nothing.
      for (const name of taps.slice(0, -1)) await dialog.tap(name);
      await dialog.end(taps.at(-1)!);
      await picker.settle();
    },
  };
}

async function type(dialog: OpenDialog, selector: string, text: string): Promise<void> {
  // Setting a value from code fires no event, so the input event is sent by hand.
  const field = dialog.page.querySelector<HTMLInputElement>(selector)!;
  field.value = text;
  field.dispatchEvent(new Event('input'));
  await dialog.settle();
}

describe('the reasons for which a product goes back', () => {
  it('keep their quantities as they were typed, in the order of their entry', async () => {
    const { reasons, search, enter } = await openReasons();
    expect(reasons()).toEqual(['EXPExpired', 'BRKCap broken']);
    // Confirming without a quantity must not even create the entry of the product, which any call
    // of setReturned would do.
    await enter('BRK', 'done');
    expect(AppState.r_and_o_list).toEqual({});
    await search('CAP');
    expect(reasons()).toEqual(['BRKCap broken']);
    // The typed 0 gives way to the 5 and the second point is ignored, which leaves "5.". All
    // reasons are listed again afterwards, though the search was never emptied here.
    await enter('BRK', '0', '5', '.', '.', 'done');
    expect(reasons()).toEqual(['EXPExpired', 'BRKCap broken5.']);
    // The text "0" is truthy, so setReturned keeps it as a quantity; only an empty one takes the
    // reason out. The 7 of the next entry is dropped by closing.
    await enter('EXP', '0', 'done');
    await enter('BRK', '7', 'close');
    const { list_item } = AppState.r_and_o_list['_12']!;
    expect(AppState.r_and_o_list).toEqual({ _12: { ...returned, list_item } });
    expect(list_item['_1']).toEqual(line('0'));
    // Keys with an underscore keep the order in which they were added, while plain numbers would
    // be sorted. BRK was entered first and so comes first.
    expect(Object.entries(list_item).map(([key, { qty }]) => [key, qty])).toEqual([
      ['_2', '5.'],
      ['_1', '0'],
    ]);
    await enter('BRK', 'C', 'done');
    expect(reasons()).toEqual(['EXPExpired0', 'BRKCap broken']);
  });

  it('are found by a part of their code or name, blanks included', async () => {
    const { reasons, search } = await openReasons();
    // The blank counts: " b" is found inside "Cap broken", in spite of the capital or small
    // letters. Blanks alone, as below, limit nothing.
    await search(' b');
    expect(reasons()).toEqual(['BRKCap broken']);
    await search('  ');
    expect(reasons()).toHaveLength(2);
  });
});

describe('the voice note of a reason', () => {
  const voice = { path_voice: 'cache/', file_name_voice: 'cap.mp3', duration_voice: 12 };

  beforeEach(async () => {
    await files.write('cache/', 'cap.mp3', new Blob(['x']));
    AppState.r_and_o_list = { _12: { ...returned, list_item: { _1: line('4', voice) } } };
  });

  // Each case holds the taps, the lines expected afterwards and the files left. Closing undoes a
  // changed quantity but not a deleted recording, whose line then has a duration of 0. Taking the
  // reason out by an empty quantity removes its file as well.
  it.each<[string[], Keyed<RandOReasonLine>, string[]]>([
    [['C', '6', 'done'], { _1: line('6', voice) }, ['cap.mp3']],
    [['C', 'close'], { _1: line('4', voice) }, ['cap.mp3']],
    [['C', 'done'], {}, []],
    [['Delete', 'close'], { _1: line('4', { duration_voice: 0 }) }, []],
    [['Delete', 'done'], { _1: line('4') }, []],
  ])('after %j is that of the line', async (taps, list_item, left) => {
    const { enter } = await openReasons();
    await enter('EXP', ...taps);
    expect(AppState.r_and_o_list['_12']!.list_item).toEqual(list_item);
    // The file may go only after the dialog has closed, so the check is repeated until it holds.
    await vi.waitFor(async () => expect(await namesOfFiles()).toEqual(left));
  });
});

describe('a credit note', () => {
  // The first item has the api_code of the product, A12; the second, A13, must stay untouched.
  const balance = () => AppState.temp_credit_note.list_items!['_1']!.qty_balance;

  beforeEach(() => {
    AppState.dataInfo = { merchant_info: { api_code: 'M' }, sale_info: { api_code: 'S' } };
    AppState.temp_credit_note = {
      list_items: {
        _1: { id: '1', api_code: 'A12', qty_balance: '10' },
        _2: { id: '2', api_code: 'A13', qty_balance: '1' },
      },
    };
  });

  it('limits what goes back, and gives back what does not', async () => {
    const { reasons, enter } = await openReasons();
    // 11 would exceed the balance of 10, so the second 1 is refused with the alert and the rest
    // makes 1.5. That leaves 10 - 1.5 = 8.5.
    await enter('EXP', '1', '1', '.', '5', 'done');
    expect(dialogs.alert).toHaveBeenCalledExactlyOnceWith({
      html: "can't add qty greather then stock(10).",
    });
    expect(reasons()[0]).toBe('EXPExpired1.5');
    expect(balance()).toBe(8.5);
    await enter('EXP', 'close');
    expect(balance()).toBe(8.5);
    // 9 is more than the 8.5 left and is not taken; 8 is, and leaves 0.5. Clearing EXP then gives
    // its 1.5 back, which makes 2.
    await enter('BRK', '9', '8', 'done');
    expect(balance()).toBe(0.5);
    await enter('EXP', 'C', 'done');
    expect(balance()).toBe(2);
    expect(AppState.temp_credit_note.list_items!['_2']!.qty_balance).toBe('1');
  });

  it('limits nothing without the codes by which it is matched', async () => {
    AppState.dataInfo!.sale_info!.api_code = '';
    const { reasons, enter } = await openReasons();
    // 99 is far above the balance of 10 and is still accepted.
    await enter('EXP', '9', '9', 'done');
    expect(reasons()[0]).toBe('EXPExpired99');
  });
});
