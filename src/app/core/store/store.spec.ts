/*
 * Runs the store over an in-memory IndexedDB and judges it by what a later start reads back, what
 * the state holds and what the user is told. A typical test changes AppState by hand, tells a
 * Store which part has changed, starts the app again over the same database and compares. AppState
 * is shared by the whole module and a new start does not clear it, so restoring goes through
 * restoreStart and then readRest, in that order. Failures come from the flags in world.storeFails
 * or from replaced methods of IndexedDB, the files and the credentials.
 */
import 'fake-indexeddb/auto';

import { TestBed } from '@angular/core/testing';
import { forceCloseDatabase } from 'fake-indexeddb';
import { openDB } from 'idb';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import { Credentials } from '../../platform/credentials';
import type { DebugWorld } from '../../platform/debug-world';
import { BrowserFiles, Files } from '../../platform/files';
import type { DailySkuSummary } from '../../records/daily-summary';
import type { Keyed } from '../../records/keyed';
import type { LoginRecord } from '../../records/login-record';
import type { Outlet } from '../../records/places';
import type { PrinterConfig } from '../../records/printer-config';
import type { StoredDataSet } from '../../records/stored-data-set';
import { Dialogs } from '../overlays/dialogs';
import { AppState, resetAppState } from '../state/app-state';
import { PieceDatabase } from './piece-database';
import { readRest, restoreStart } from './restore-state';
import { Store } from './store';
import { allKeys, keysRemovedAtLogOut } from './store-keys';
import { WorkCopy } from './work-copy';

const login = { account: '10001', username: 'rep', password: 'sesame' } as LoginRecord;
/**
 * Keys and ids run from 0, so outlets(3) gives outlet_0, outlet_1 and outlet_2. The count decides
 * what a test exercises: 500 entries make a member long enough to stay unread at the first read.
 */
const outlets = (count: number): Keyed<Outlet> =>
  Object.fromEntries(
    Array.from({ length: count }, (_, i) => [
      `outlet_${i}`,
      { pk_i_id: `${i}`, s_name: `Shop ${i}` },
    ]),
  );

describe('Store', () => {
  let world: DebugWorld;
  let secret: string | null;
  let alert: ReturnType<typeof vi.fn>;
  /** They outlive the app and its database. */
  const files = new BrowserFiles();

  /** A new start of the app over the same database. */
  function start(): Store {
    // Dropping the injector is what makes this a new start: the next inject builds a new Store,
    // PieceDatabase and WorkCopy that remember nothing. The database, the files, the secret and
    // AppState live outside the injector and carry over.
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({
      providers: [
        { provide: Dialogs, useValue: { alert } },
        { provide: Files, useValue: files },
        {
          provide: Credentials,
          useValue: {
            // The three methods share the variable of the enclosing block, so a password written
            // by one start is there for the next, and a test can look at it directly.
            read: async () => secret,
            write: async (text: string) => void (secret = text),
            remove: async () => void (secret = null),
          },
        },
      ],
    });
    return TestBed.inject(Store);
  }

  /** The app ends when its writes are done, and starts again. */
  async function restart(store: Store): Promise<Store> {
    // Used as a barrier: this read is answered after the writes that were asked for before it. The
    // value itself does not matter. Without the wait the new start could look at the database
    // before the old one has finished with it.
    await store.read('dataLanguage');
    return start();
  }

  /** Everything that lies in the database, as text. */
  async function storedText(): Promise<string> {
    // The pieces come as a map, which JSON.stringify would turn into an empty object; spreading it
    // into an array of pairs keeps the ids and the texts searchable.
    const pieces = await TestBed.inject(PieceDatabase).read(keysRemovedAtLogOut);
    return JSON.stringify([...pieces]);
  }

  beforeEach(async () => {
    // The flags have to be cleared before the removal below, or a failure left over from the
    // previous test would keep its values in the database. The language is named separately
    // because the log-out list leaves it out.
    world = globalThis.velmoraWorld = {};
    secret = null;
    alert = vi.fn(async () => undefined);
    resetAppState();
    await start().removeAll([...keysRemovedAtLogOut, 'dataLanguage']);
  });

  // Comparing JSON text instead of objects also checks the order of the members. The undefined
  // member drops out of both texts, while null has to come back as null. The password is in the
  // set that is read back, although no text in the database contains it, so the store has to join
  // the two again when reading.
  it('gives back an equal data set after a restart, with the password kept apart', async () => {
    const set = {
      data_login: { ...login },
      success: true,
      month: '',
      data_outlet: outlets(500),
      mytask_list: {},
      absent: undefined,
      none: null,
    };
    AppState.dataInfo = set;
    const store = start();
    store.save('dataInfo');

    const restored = await (await restart(store)).read('data_get_from_server');

    expect(JSON.stringify(restored)).toBe(JSON.stringify(set));
    expect(secret).toBe('sesame');
    expect(await storedText()).not.toContain('sesame');
  });

  // The collection is changed in place and each save names a single entry. The third names
  // outlet_8 when it is already gone, which is how a removal is reported. Since the texts are
  // compared, outlet_900 has to come back last and the others may not move up or down around the
  // gap.
  it('stores one changed outlet, a new one and a removed one, in their order', async () => {
    AppState.dataInfo = { data_login: login, success: true, data_outlet: outlets(300) };
    const store = start();
    store.save('dataInfo');
    const all = AppState.dataInfo.data_outlet!;
    all['outlet_7']['s_name'] = 'ហាង';
    store.save('dataInfo', 'data_outlet', 'outlet_7');
    all['outlet_900'] = { pk_i_id: '900', s_name: 'New' };
    store.save('dataInfo', 'data_outlet', 'outlet_900');
    delete all['outlet_8'];
    store.save('dataInfo', 'data_outlet', 'outlet_8');

    const restored = await (await restart(store)).read('data_get_from_server');
    expect(JSON.stringify(restored)).toBe(JSON.stringify(AppState.dataInfo));
  });

  // A save that names one entry is enough only while the collection is still the object the store
  // knows. Here a new object takes its place, in which b went from 0 to 1 and d is new, yet only
  // one entry is named. Writing just that one would leave the old b in the database and lose d.
  describe('when one entry of a replaced collection is named', () => {
    const entry = (uploaded: number) => ({ uploaded, pk_i_id: '7', s_name: 'Shop' });
    const stored = { a: entry(0), b: entry(0) };
    const changed = { a: entry(1), b: entry(1), d: entry(0) };
    const replaceOutlets = () => (AppState.dataInfo!.data_outlet = { ...changed });

    it.each<[string, (store: Store) => unknown]>([
      [
        'of a queue',
        (store) => {
          AppState.checkedTask = { ...changed };
          store.save('checkedTask', 'a');
        },
      ],
      [
        'of a queue, in a step of work',
        (store) => {
          // Entry a starts with its old value, so the step itself makes the change from 0 to 1,
          // while b and d differ from the database without being mentioned by it.
          AppState.checkedTask = { ...changed, a: stored.a };
          return store.saveWork((change) => change.set(['checkedTask', 'a'], changed.a));
        },
      ],
      [
        'of a queue, after a step of work that failed',
        async (store) => {
          // The failed step has already met the new collection but stored nothing of it. If the
          // store then took the collection for known, the later save of a would write a alone, and
          // b and d would never arrive.
          AppState.checkedTask = { ...changed };
          world.storeFails = { write: true };
          await store.saveWork((change) => change.set(['checkedTask', 'd'], stored.b));
          world.storeFails = {};
          store.save('checkedTask', 'a');
        },
      ],
      [
        'of the data set',
        (store) => {
          replaceOutlets();
          store.save('dataInfo', 'data_outlet', 'a');
        },
      ],
      [
        'of a replaced data set',
        (store) => {
          // Both the data set and its outlets are new objects, and the save names month, a member
          // that this set does not even have. The outlets must be written all the same.
          AppState.dataInfo = { ...AppState.dataInfo };
          replaceOutlets();
          store.save('dataInfo', 'month');
        },
      ],
    ])('stores all entries %s', async (_, change) => {
      // The outer objects are copied so that stored keeps its entries whatever a case does to the
      // state. The cases then work on a state that was restored from the database, not on the one
      // that was first saved.
      AppState.checkedTask = { ...stored };
      AppState.dataInfo = { data_login: login, success: true, data_outlet: { ...stored } };
      const first = start();
      first.save('checkedTask');
      first.save('dataInfo');
      const store = await restart(first);
      restoreStart(await store.readFirst());
      await readRest(store);

      await change(store);
      const again = await restart(store);
      const { data_outlet } = (await again.read('data_get_from_server')) as StoredDataSet;
      expect(await again.read('dataCheckTask')).toEqual(AppState.checkedTask);
      expect(data_outlet).toEqual(AppState.dataInfo?.data_outlet);
    });
  });

  // The long member stands between month and year on purpose: the final text comparison fails if
  // reading it later puts it at the end of the set.
  it('starts without the long members, keeps them when others are saved, and reads them after', async () => {
    const set = {
      data_login: login,
      success: true,
      month: 'May',
      data_outlet: outlets(500),
      year: 'x',
    };
    AppState.dataInfo = set;
    const store = start();
    store.save('dataInfo');

    const again = await restart(store);
    expect(restoreStart(await again.readFirst())).toBe(true);
    const light = AppState.dataInfo as typeof set;
    expect(light.month).toBe('May');
    // The error names the member, so code that asks too early is noticed at once instead of going
    // on with an empty list.
    expect(() => light.data_outlet).toThrow('data_outlet');
    light.month = 'June';
    // At this moment the set in memory has no outlets to offer. The save has to leave the stored
    // ones untouched, not take the unread member for a removed one.
    again.save('dataInfo', 'month');
    await readRest(again);

    // The variable was taken before the second read, so this also shows that readRest fills the
    // object in use and does not swap it for another; screens that hold it see the outlets appear.
    expect(JSON.stringify(light)).toBe(JSON.stringify({ ...set, month: 'June' }));
    const whole = await (await restart(again)).read('data_get_from_server');
    expect(JSON.stringify(whole)).toBe(JSON.stringify(light));
  });

  it('spreads a collection that lies there as one text, and loses none of its entries', async () => {
    // This lets the app create the database with its tables first. Opening it below without a
    // version takes whatever version exists; on a missing database that would create an empty one
    // with no table to put into.
    await start().read('dataSummary');
    const database = await openDB('velmora');
    const text = JSON.stringify({ _01012026: { day: 1 }, _02012026: { day: 2 } });
    await database.put('first', { id: 'dataSummary', text });
    database.close();

    const store = start();
    AppState.summary_list = (await store.read('dataSummary')) as typeof AppState.summary_list;
    const today = { day: 3 } as unknown as DailySkuSummary;
    // The first step meets the collection as one text and has to carry both old days over while
    // adding the third. The second step then meets the result of the first, so four days in the
    // end prove that neither step dropped what it found.
    await store.saveWork((change) => change.set(['summary_list', '_03012026'], today));
    await store.saveWork((change) => change.set(['summary_list', '_04012026'], today));
    const days = {
      _01012026: { day: 1 },
      _02012026: { day: 2 },
      _03012026: today,
      _04012026: today,
    };
    expect(await (await restart(store)).read('dataSummary')).toEqual(days);
  });

  // The entry is changed right after the call, in the same turn and before any write can have
  // finished. Reading back 0 and not 1 shows that save takes its copy at once, so callers may go
  // on changing the object.
  it('writes the value as it was at the moment of the call', async () => {
    const store = start();
    AppState.checkedTask = { task_1: { uploaded: 0 } };
    store.save('checkedTask');
    AppState.checkedTask['task_1'].uploaded = 1;

    expect(await store.read('dataCheckTask')).toEqual({ task_1: { uploaded: 0 } });
  });

  // While writes fail, read has to answer from what is waiting, not from the database, which has
  // neither entry. Two failed saves lead to a single message. The retry comes from the same Store,
  // since the waiting values exist only in its memory; a new start before it would have lost them.
  it('keeps what could not be written, tells once, and writes it when it can', async () => {
    const store = start();
    world.storeFails = { write: true };
    AppState.dataExpenses = { _1: { uploaded: 0 } };
    store.save('dataExpenses');
    AppState.dataExpenses['_2'] = { uploaded: 0 };
    store.save('dataExpenses', '_2');

    expect(await store.read('dataExpenses')).toEqual({ _1: { uploaded: 0 }, _2: { uploaded: 0 } });
    expect(alert).toHaveBeenCalledTimes(1);
    expect(alert).toHaveBeenCalledWith('Unable to save, please check your storage.');

    world.storeFails = {};
    store.retry();
    const again = await restart(store);
    expect(await again.read('dataExpenses')).toEqual({
      _1: { uploaded: 0 },
      _2: { uploaded: 0 },
    });
  });

  // One changed outlet waits in memory while the other 499 lie in the database. Reading the state
  // again has to merge the two: the stored collection alone would bring the old name back, and the
  // waiting entry alone would leave one outlet out of 500.
  it('keeps all outlets when the state is read again while one of them waits to be written', async () => {
    const set = { data_login: login, success: true, data_outlet: outlets(500) };
    AppState.dataInfo = set;
    const store = start();
    store.save('dataInfo');
    await store.read('dataLanguage');
    world.storeFails = { write: true };
    set.data_outlet['outlet_7']['s_name'] = 'New name';
    store.save('dataInfo', 'data_outlet', 'outlet_7');

    restoreStart(await store.readFirst());
    await readRest(store);
    expect(JSON.stringify(AppState.dataInfo)).toBe(JSON.stringify(set));
  });

  it('keeps what was stored when the database refuses a piece in the middle of a write', async () => {
    const store = start();
    AppState.checkedTask = { task_1: { uploaded: 0 } };
    store.save('checkedTask');
    await store.read('dataLanguage');

    // A put that throws does not end its IndexedDB transaction by itself: requests made before it
    // are still committed unless the transaction is aborted. A write that first clears the old
    // pieces would then leave nothing behind, which is what the last read would show.
    const put = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
      throw new DOMException('Out of memory', 'DataCloneError');
    });
    store.save('checkedTask');
    await store.read('dataLanguage');
    put.mockRestore();
    expect(await start().read('dataCheckTask')).toEqual({ task_1: { uploaded: 0 } });
  });

  // The 20,000 characters show that length alone does not make a member wait for readRest: this
  // one can be read straight after restoreStart. The credit term is in the state, but no save
  // names it, so the next start has to give undefined for it and not the error of an unread
  // member.
  it('gives the home what it shows at once, however long, and no value for what was never stored', async () => {
    const merchant_info = { address: 'x'.repeat(20_000) };
    AppState.dataInfo = { data_login: login, success: true, merchant_info };
    const store = start();
    store.save('dataInfo');
    // A download that broke off leaves members that only the state has.
    AppState.dataInfo.credit_term = {};
    store.save('dataInfo', 'month');

    const again = await restart(store);
    restoreStart(await again.readFirst());
    expect(AppState.dataInfo.merchant_info).toEqual(merchant_info);
    await readRest(again);
    expect(AppState.dataInfo.credit_term).toBeUndefined();
  });

  // readRest turns a missing value into an empty collection. If a failed read came back as
  // undefined, saved work would look like no work, and the next save could write over it.
  it('does not take a failed read for "no value"', async () => {
    world.storeFails = { read: true };
    await expect(start().read('dataCheckTask')).rejects.toThrow();
  });

  describe('on a phone that has lost some stored values', () => {
    const task = { uploaded: 0, total: 5 };

    /** The database cannot read them any more, nor anything together with them, until they are replaced. */
    async function lose(pattern: RegExp): Promise<void> {
      // Works on the ids that are really in the database, so the pattern picks single pieces of a
      // value and not just whole keys. The original methods are taken from the prototype before
      // the spies replace them, because the replacements call them.
      const ids = (await TestBed.inject(PieceDatabase).read(allKeys)).keys();
      const lost = new Set([...ids].filter((id) => pattern.test(id)));
      const table = IDBObjectStore.prototype;
      const { get, getAll, put } = table;
      const check = (isAsked: (id: string) => boolean) => {
        if ([...lost].some(isAsked)) throw new DOMException('Data lost', 'NotReadableError');
      };
      vi.spyOn(table, 'get').mockImplementation(function (this: IDBObjectStore, id) {
        check((lostId) => lostId === id);
        return get.call(this, id);
      });
      vi.spyOn(table, 'getAll').mockImplementation(function (this: IDBObjectStore, range) {
        // A range read fails as a whole when one lost id lies in it, and a read without a range
        // asks for everything. The store therefore gets no hint about which piece is broken.
        check((lostId) => !(range instanceof IDBKeyRange) || range.includes(lostId));
        return getAll.call(this, range);
      });
      vi.spyOn(table, 'put').mockImplementation(function (this: IDBObjectStore, piece) {
        // Writing a piece anew makes it readable again, so a start that repairs what it finds can
        // use the value afterwards.
        lost.delete(piece.id);
        return put.call(this, piece);
      });
    }

    beforeEach(async () => {
      AppState.dataInfo = { data_login: login, success: true, data_outlet: outlets(500) };
      AppState.checkedTask = { task_1: task, task_2: task };
      AppState.dataLanguage = { using: 'km' };
      const store = start();
      store.save('dataInfo');
      store.save('checkedTask');
      store.save('dataLanguage');
      await store.read('dataLanguage');
      // The copy is written to files after the database, so the test has to wait for it; otherwise
      // there might be nothing yet to take the lost work from.
      await TestBed.inject(WorkCopy).caughtUp();
    });

    afterEach(() => vi.restoreAllMocks());

    it('takes work from its copy, and a downloaded list for absent', async () => {
      // The pattern hits the whole queue and the language but only some pieces of the outlets.
      // Work and language come back in full, whereas a list with gaps must not pass for a complete
      // one, so the member is missing altogether.
      await lose(/^dataCheckTask|^dataLanguage|data_outlet.3/);
      for (let starts = 0; starts < 2; starts++) {
        resetAppState();
        const store = start();
        const stored = await store.readFirst();
        expect(stored.dataLanguage).toEqual({ using: 'km' });
        expect(restoreStart(stored)).toBe(true);
        await readRest(store);
        expect(AppState.checkedTask).toEqual({ task_1: task, task_2: task });
        expect(AppState.dataInfo).toEqual({ data_login: login, success: true });
        // From the second round on the database reads normally again, and the pieces called lost
        // are still in it unless the first start dealt with them. The same result twice shows that
        // the first start has settled the matter in the database and not only in memory.
        vi.restoreAllMocks();
      }
    });

    it('asks for a new sign-in without the login', async () => {
      // The set still says success, so restoreStart gets past its first check and stops at the
      // missing login, before it has touched the state.
      await lose(/data_login$/);
      expect(restoreStart(await start().readFirst())).toBe(false);
    });
  });

  describe('saveWork', () => {
    const visit = { uploaded: 0, total: 5 };
    // One step that touches three stored values in four ways: a new entry, a removed entry, a
    // single field deep inside the data set, and a value that has no field in the state. Spreading
    // an undefined ledger gives an empty object, so the first run stores { _1: 2 }.
    const changeAll = (store: Store) =>
      store.saveWork((change) => {
        change.set(['checkedTask', 'task_3'], visit);
        change.remove(['checkedTask', 'task_1']);
        change.set(['dataInfo', 'data_outlet', 'outlet_1', 's_name'], 'Visited');
        change.update('data_consignment_checked', (ledger) => ({ ...(ledger as object), _1: 2 }));
      });

    beforeEach(() => {
      AppState.checkedTask = { task_1: { uploaded: 1 }, task_2: { uploaded: 0 } };
      AppState.dataInfo = { data_login: login, success: true, data_outlet: outlets(3) };
      const store = start();
      store.save('checkedTask');
      store.save('dataInfo');
      // Returning the promise makes the test runner wait, so each test begins with task_1, task_2
      // and three outlets already in the database.
      return store.read('dataCheckTask');
    });

    it('stores all changes of a step together', async () => {
      expect(await changeAll(start())).toBe(true);

      // No barrier is needed here: once saveWork has answered true, a new start must find
      // everything.
      const again = start();
      expect(await again.read('dataCheckTask')).toEqual({ task_2: { uploaded: 0 }, task_3: visit });
      expect(await again.read('data_consignment_checked')).toEqual({ _1: 2 });
      const set = (await again.read('data_get_from_server')) as { data_outlet: Keyed };
      expect(set.data_outlet['outlet_1']['s_name']).toBe('Visited');
    });

    it('loses nothing that is saved while the step still reads', async () => {
      const store = start();
      const database = TestBed.inject(PieceDatabase);
      const read = database.read.bind(database);
      // The step has to read the old ledger before it can write. This slips a save of task_4 into
      // exactly that gap, once, and then lets the real read go on. A step that wrote the queue as
      // it was before reading would lose task_4.
      vi.spyOn(database, 'read').mockImplementationOnce((ids) => {
        AppState.checkedTask['task_4'] = visit;
        store.save('checkedTask', 'task_4');
        return read(ids);
      });
      expect(await changeAll(store)).toBe(true);
      expect(await (await restart(store)).read('dataCheckTask')).toEqual(AppState.checkedTask);
    });

    // The texts are compared, so task_1 has to return to its place before task_2 and not to the
    // end. The save in the middle copies the queue while it holds the unfinished change; after the
    // undo, the retry must write the queue as it now stands, without task_3 and with task_1.
    it('takes all of them back when they cannot be stored, and tells', async () => {
      const store = start();
      await store.read('dataCheckTask');
      const before = JSON.stringify([AppState.checkedTask, AppState.dataInfo]);
      world.storeFails = { write: true };
      const saving = changeAll(store);
      // Another write takes the whole collection with it while the change is still in the state.
      store.save('checkedTask');

      expect(await saving).toBe(false);
      expect(JSON.stringify([AppState.checkedTask, AppState.dataInfo])).toBe(before);
      expect(alert).toHaveBeenCalledTimes(1);

      world.storeFails = {};
      store.retry();
      const again = await restart(store);
      expect(JSON.stringify(await again.read('dataCheckTask'))).toBe(
        JSON.stringify(AppState.checkedTask),
      );
      expect(await again.read('data_consignment_checked')).toBeUndefined();
    });

    it('takes back nothing that another save has stored, or has put in its place', async () => {
      const store = start();
      // While the first step is being written, another save puts a new queue object in place with
      // a new task_1, and then the write fails. The undo may take back only what the step itself
      // changed, in whichever object is now in use.
      vi.spyOn(TestBed.inject(PieceDatabase), 'write').mockImplementationOnce(async () => {
        AppState.checkedTask = { ...AppState.checkedTask, task_1: visit };
        store.save('checkedTask', 'task_1');
        throw new Error();
      });
      const note = (name: string) =>
        store.saveWork((change) => {
          const task = AppState.checkedTask['task_2'];
          change.set(['checkedTask', 'task_2'], { ...task, [name]: true });
          change.set(['checkedTask', `task_${name}`], visit);
        });

      // The second step is asked for before the first has failed, yet its task_2 carries no mark
      // of the first. It therefore has to run only after the undo, or it would copy the value that
      // is about to be taken back.
      expect(await Promise.all([note('first'), note('second')])).toEqual([false, true]);
      expect(AppState.checkedTask).toEqual({
        task_1: visit,
        task_2: { uploaded: 0, second: true },
        task_second: visit,
      });
      expect(await (await restart(store)).read('dataCheckTask')).toEqual(AppState.checkedTask);
    });

    // Three ledgers are in play: { _1: 1, _2: 1 } in the database, { _1: 1 } waiting after a
    // failed write, and _1: 2 from the step. Undoing the step has to lead back to the waiting one;
    // falling back to the database would bring _2 to life again.
    it('leaves an earlier change waiting when it fails itself', async () => {
      const store = start();
      store.write('data_consignment_checked', { _1: 1, _2: 1 });
      await store.read('dataLanguage');
      world.storeFails = { write: true };
      await store.update('data_consignment_checked', () => ({ _1: 1 }));

      expect(await changeAll(store)).toBe(false);
      expect(await store.read('data_consignment_checked')).toEqual({ _1: 1 });
    });

    it('stores the work on a phone that has no space for a download, and the download later', async () => {
      const store = start();
      const before = JSON.stringify(AppState.dataInfo);
      const { put } = IDBObjectStore.prototype;
      const noSpace = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(function (
        this: IDBObjectStore,
        piece,
      ) {
        // Refuses the pieces of the data set only. The queue and the ledger have ids that begin
        // otherwise, so they still find room.
        if (piece.id.startsWith('data_get')) throw new DOMException('', 'QuotaExceededError');
        return put.call(this, piece);
      });
      AppState.dataInfo!.data_outlet = outlets(400);
      store.save('dataInfo', 'data_outlet');
      // The step also changes an outlet inside the refused data set, and it still counts as
      // stored, because the work in it is. The renamed outlet waits together with the 400
      // downloaded ones, and until the retry a new start sees the data set exactly as it was
      // before.
      expect(await changeAll(store)).toBe(true);
      expect(alert).toHaveBeenCalledTimes(1);

      const again = start();
      expect(await again.read('dataCheckTask')).toEqual({ task_2: { uploaded: 0 }, task_3: visit });
      expect(await again.read('data_consignment_checked')).toEqual({ _1: 2 });
      expect(JSON.stringify(await again.read('data_get_from_server'))).toBe(before);

      noSpace.mockRestore();
      store.retry();
      const last = await restart(store);
      expect(await last.read('data_get_from_server')).toEqual(AppState.dataInfo);
      expect(AppState.dataInfo!.data_outlet['outlet_1']['s_name']).toBe('Visited');
    });

    it('stores work that a download settles only with that download', async () => {
      AppState.checkedTaskDelivery = { task_1: { uploaded: 1 }, task_2: { uploaded: 0 } };
      AppState.dataDelivery = { invoice: { _7: { id: 7, name: 'Old' } } };
      const store = start();
      store.save('checkedTaskDelivery');
      store.save('dataDelivery');
      const before = await store.readAll(['dataCheckTaskDelivery', 'dataDelivery']);
      const download = () =>
        store.saveDownload((change) => {
          change.set(['dataDelivery'], { invoice: { _8: { id: 8, name: 'New' } } });
          change.remove(['checkedTaskDelivery', 'task_1']);
        });
      const { put } = IDBObjectStore.prototype;
      const noSpace = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(function (
        this: IDBObjectStore,
        piece,
      ) {
        // The id of the delivery queue begins with dataCheckTask, so it is not refused. Only the
        // downloaded half of the step fails, and the removal of task_1 could be written alone if
        // the two were not bound together.
        if (piece.id.startsWith('dataDelivery')) throw new DOMException('', 'QuotaExceededError');
        return put.call(this, piece);
      });
      expect(await download()).toBe(false);
      // An unrelated step that succeeds is the tempting moment to write leftovers as well. The
      // removal of task_1 must not go with it, or the phone would have neither the task nor the
      // invoice that settles it.
      expect(await store.saveWork((change) => change.set(['checkedTask', 'task_3'], visit))).toBe(
        true,
      );
      noSpace.mockRestore();
      const keys = ['dataCheckTaskDelivery', 'dataDelivery'] as const;
      expect(await start().readAll(keys)).toEqual(before);

      expect(await download()).toBe(true);
      expect(await (await restart(store)).readAll(keys)).toEqual({
        dataCheckTaskDelivery: { task_2: { uploaded: 0 } },
        dataDelivery: { invoice: { _8: { id: 8, name: 'New' } } },
      });
    });

    // The second change has to receive the result of the first and not the stored value; otherwise
    // only 2.jpg would remain.
    it('makes several changes of one value, one after another', async () => {
      const store = start();
      const add = (file: string) => (files: unknown) => [...((files as string[]) ?? []), file];
      await store.saveWork((change) => {
        change.update('dataUnsentFiles', add('1.jpg'));
        change.update('dataUnsentFiles', add('2.jpg'));
      });
      expect(await store.read('dataUnsentFiles')).toEqual(['1.jpg', '2.jpg']);
    });

    it('does not depend on the protected storage of the password', async () => {
      const store = start();
      // The fake is built anew for each start, so replacing its method here touches this start
      // only.
      TestBed.inject(Credentials).write = () => Promise.reject(new Error());
      store.save('dataInfo');
      expect(await changeAll(store)).toBe(true);
    });
  });

  describe('saveAccepted', () => {
    const visit = { uploaded: 0, total: 5 };

    // Here the change stays in the state when storing fails, unlike in saveWork, which takes it
    // back. Both failures matter: with a failing read the database could still write, but the new
    // list of files cannot be worked out, so the removal of task_1 has to wait too.
    it.each(['write', 'read'] as const)(
      'keeps the step when the store does not %s, and the phone gets all of it or nothing',
      async (failing) => {
        AppState.checkedTask = { task_1: visit, task_2: visit };
        const store = start();
        store.save('checkedTask');
        await store.read('dataLanguage');

        world.storeFails = { [failing]: true };
        await store.saveAccepted((change) => {
          change.remove(['checkedTask', 'task_1']);
          change.update('dataUnsentFiles', (files = []) => [...(files as string[]), '1.jpg']);
        });
        AppState.checkedTask['task_3'] = visit;
        store.save('checkedTask', 'task_3');
        // The same failure undoes this ordinary step, while the accepted one and the later task_3
        // stay.
        expect(await store.saveWork((change) => change.set(['editPO', '_1'], visit))).toBe(false);
        expect(Object.keys(AppState.checkedTask)).toEqual(['task_2', 'task_3']);
        expect(alert).toHaveBeenCalled();

        world.storeFails = {};
        const killed = start();
        // A start before the retry finds the queue as it was before the step. Even task_3 is
        // missing: writing the queue with it would have stored the removal of task_1 without the
        // file that belongs to it.
        expect(await killed.read('dataCheckTask')).toEqual({ task_1: visit, task_2: visit });
        expect(await killed.read('dataUnsentFiles')).toBeUndefined();

        store.retry();
        const again = await restart(store);
        expect(await again.read('dataCheckTask')).toEqual({ task_2: visit, task_3: visit });
        expect(await again.read('dataUnsentFiles')).toEqual(['1.jpg']);
      },
    );
  });

  describe('on a phone that empties the database', () => {
    const visit = { uploaded: 0, total: 5 };
    /** Also the files are written by then. */
    const copied = () => TestBed.inject(WorkCopy).caughtUp();

    function empty(): Store {
      // A new factory holds no databases, while the files object stays the same, so whatever is
      // read after this can come only from the copy in the files.
      vi.stubGlobal('indexedDB', new IDBFactory());
      return start();
    }

    afterEach(() => {
      vi.restoreAllMocks();
      vi.unstubAllGlobals();
    });

    // The copy has to follow single changes too: an added entry, a removed one and a whole key
    // taken away. The downloaded data set is not part of it and reads as undefined.
    it('begins with the waiting work again', async () => {
      const store = start();
      AppState.dataInfo = { data_login: login, success: true };
      AppState.checkedTask = { task_1: { uploaded: 0 }, task_2: { uploaded: 0 } };
      AppState.dataExpenses = { _1: { uploaded: 1 } };
      store.save('dataInfo');
      store.save('checkedTask');
      store.save('dataExpenses');
      AppState.checkedTask['task_3'] = visit;
      delete AppState.checkedTask['task_1'];
      store.save('checkedTask', 'task_3');
      store.save('checkedTask', 'task_1');
      await store.removeAll(['dataExpenses']);
      await copied();

      const again = empty();
      expect(await again.read('dataCheckTask')).toEqual(AppState.checkedTask);
      expect(await again.read('dataExpenses')).toBeUndefined();
      expect(await again.read('data_get_from_server')).toBeUndefined();
    });

    it('has neither lost work nor that of an earlier user when the files had to catch up', async () => {
      const store = start();
      await store.saveWork((change) => change.set(['dataExpenses', '_1'], visit));
      await copied();
      for (const step of ['write', 'remove'] as const) {
        // From here on the files still hold the expense of the earlier user, and neither its
        // removal nor the new task reaches them. The database has both.
        vi.spyOn(files, step).mockRejectedValue(new Error('The storage is full'));
      }
      await store.removeAll(keysRemovedAtLogOut);
      await store.saveWork((change) => change.set(['checkedTask', 'task_1'], visit));
      await copied();
      vi.restoreAllMocks();
      // A new start with working files has to bring them in line with the database on its own,
      // since nothing is saved after this. Only then can the emptied database show whether the old
      // expense has gone and the new task has arrived.
      await start().read('dataLanguage');
      await copied();

      const again = empty();
      expect(await again.read('dataCheckTask')).toEqual({ task_1: visit });
      expect(await again.read('dataExpenses')).toBeUndefined();
    });

    it('keeps the earlier work when a full storage has cut the files of the last', async () => {
      const store = start();
      await store.saveWork((change) => change.set(['checkedTask', 'task_1'], visit));
      await copied();
      const write = files.write.bind(files);
      vi.spyOn(files, 'write').mockImplementation(async (folder, name, content) => {
        // Leaves the first 20 characters on the disk before failing, as a full storage can. The
        // next start has to notice that the file is incomplete and fall back to the copy with
        // task_1, so that copy must not have been overwritten in place.
        await write(folder, name, content.slice(0, 20));
        throw new Error('The storage is full');
      });
      await store.saveWork((change) => change.set(['checkedTask', 'task_2'], visit));
      await copied();

      expect(await empty().read('dataCheckTask')).toEqual({ task_1: visit });
    });

    it('does not take a file that cannot be read for "no work"', async () => {
      await start().saveWork((change) => change.set(['checkedTask', 'task_1'], visit));
      await copied();

      const again = empty();
      const reading = vi.spyOn(files, 'read').mockRejectedValue(new Error());
      await expect(again.read('dataCheckTask')).rejects.toThrow();
      reading.mockRestore();
      // The same Store is asked again, so a failed read must not be remembered as an answer.
      expect(await again.read('dataCheckTask')).toEqual({ task_1: visit });
    });

    it('writes all that the state has when that happens to the running app', async () => {
      // Lets the calls through and is there only for its record: the contexts are the connections
      // on which transactions were opened, which is the way to get hold of the one the store keeps
      // to itself.
      const { mock } = vi.spyOn(IDBDatabase.prototype, 'transaction');
      const store = start();
      AppState.dataInfo = { data_login: login, success: true, data_outlet: outlets(300) };
      AppState.checkedTask = { task_1: visit };
      store.save('dataInfo');
      store.save('checkedTask');
      await store.read('dataLanguage');
      await copied();

      vi.stubGlobal('indexedDB', new IDBFactory());
      const connections = mock.contexts as IDBDatabase[];
      const connection = connections.find(({ name }) => name === 'velmora')!;
      // The listener has to be in place before the connection is closed, or the event could be
      // missed and the wait would not end.
      const closed = new Promise((resolve) => connection.addEventListener('close', resolve));
      forceCloseDatabase(connection as never);
      await closed;
      // Only one outlet is named, but the new database is empty. Had just that piece been written,
      // restoreStart would find no success member and answer false, and the queue would be gone.
      store.save('dataInfo', 'data_outlet', 'outlet_7');
      await store.read('dataLanguage');
      const again = await restart(store);
      expect(restoreStart(await again.readFirst())).toBe(true);
      await readRest(again);
      expect(AppState.dataInfo.data_outlet).toEqual(outlets(300));
      expect(AppState.checkedTask).toEqual({ task_1: visit });
    });
  });

  it('never overwrites a password that could not be read', async () => {
    const store = start();
    AppState.dataInfo = { data_login: { ...login }, success: true };
    store.save('dataInfo');

    const again = await restart(store);
    // Replaced after the restart, because each start has its own credentials object. It fails
    // once, so the login is restored without its password while the last read of the test can
    // fetch it again. Saving that login must not be understood as a wish to clear the password.
    vi.spyOn(TestBed.inject(Credentials), 'read').mockRejectedValueOnce(new Error());
    restoreStart(await again.readFirst());
    await readRest(again);
    again.save('dataInfo', 'data_login');
    const { data_login } = (await again.read('data_get_from_server')) as StoredDataSet;
    expect(data_login?.password).toBe('sesame');
  });

  // The three updates start without waiting for one another. If each read the stored ledger at
  // once, all would begin from nothing and the last write would leave a single key.
  it('updates a value without a field one at a time', async () => {
    const store = start();
    const add = (key: string) =>
      store.update('data_consignment_checked', (ledger) => ({ ...(ledger as object), [key]: 1 }));
    await Promise.all([add('_1'), add('_2'), add('_3')]);
    expect(await store.read('data_consignment_checked')).toEqual({ _1: 1, _2: 1, _3: 1 });
  });

  it('restores the state in two steps; a key that holds nothing leaves its field as it is', async () => {
    const store = start();
    const config_printer = { paper_width: '80' } as PrinterConfig;
    AppState.dataInfo = { data_login: login, success: true, config_printer };
    AppState.dataSavedSale = { _1: { uploaded: 0 } };
    AppState.summary_perform_work = {
      total_saved_tasks: 3,
      total_new_outlets: 1,
      total_updated_outlets: 2,
    };
    store.save('dataInfo');
    store.save('dataSavedSale');
    store.save('summary_perform_work');
    // The printer is stored twice, as 80 inside the data set and as 58 under its own key.
    // restoreStart lets the separate key win.
    store.write('data_config_printer', { paper_width: '58' });
    resetAppState();
    // Set after the reset and never saved, so its key holds nothing and the restore has to pass
    // over it.
    AppState.clearance_and_settlement = { day: 5 };

    const again = await restart(store);
    expect(restoreStart(await again.readFirst())).toBe(true);
    expect(AppState.clearance_and_settlement).toEqual({ day: 5 });
    expect(AppState.dataInfo?.config_printer).toEqual({ paper_width: '58' });
    expect([AppState.total_saved_tasks, AppState.total_updated_outlets]).toEqual([3, 2]);
    // Work that is still unread must not be taken for none.
    expect(() => AppState.dataSavedSale).toThrow('dataSavedSale');

    await readRest(again);
    expect(AppState.dataSavedSale).toEqual({ _1: { uploaded: 0 } });
    // This queue was never stored. readRest still has to give it an empty collection, because
    // until then it is marked as unread and asking for it is an error.
    expect(AppState.checkedTask).toEqual({});
  });

  it('leaves the state alone when no whole download has been stored', async () => {
    const store = start();
    AppState.dataInfo = { data_login: login, success: false };
    store.save('dataInfo');
    resetAppState();
    expect(restoreStart(await (await restart(store)).readFirst())).toBe(false);
    expect(AppState.dataInfo).toBeUndefined();
    // That the queue can be read at all shows that restoreStart returned before marking the queues
    // as unread.
    expect(AppState.checkedTask).toEqual({});
  });

  it('keeps the language, the printer and the marker at log-out, and drops the password', async () => {
    const store = start();
    AppState.dataInfo = { data_login: login, success: true };
    AppState.dataLanguage = { using: 'km' };
    store.save('dataInfo');
    store.save('dataLanguage');
    store.write('data_config_printer', { paper_width: '58' });
    store.write('is_optionworkwith', 2);
    // What a timer saves meanwhile must not outlive the user either.
    const copy = TestBed.inject(WorkCopy);
    // Puts a save of the data set into the wait for the copy, while the state still holds the
    // login. The removal has to cover this late save as well, or the next start would find the
    // user again.
    vi.spyOn(copy, 'caughtUp').mockImplementationOnce(async () => store.save('dataInfo'));
    await store.removeAll(keysRemovedAtLogOut);

    const again = await restart(store);
    expect(await again.read('data_get_from_server')).toBeUndefined();
    expect(await again.read('dataLanguage')).toEqual({ using: 'km' });
    expect(await again.read('data_config_printer')).toEqual({ paper_width: '58' });
    expect(await again.read('is_optionworkwith')).toBe(2);
    expect(secret).toBeNull();
  });
});
