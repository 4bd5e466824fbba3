import { inject, Injectable } from '@angular/core';

import { Credentials } from '../../platform/credentials';
import type { LoginRecord } from '../../records/login-record';
import type { StoredDataSet } from '../../records/stored-data-set';
import { Dialogs } from '../overlays/dialogs';
import { AppState } from '../state/app-state';
import { Change } from './change';
import { PieceDatabase } from './piece-database';
import {
  changedPart,
  comesFirst,
  isLongCollection,
  joinInSteps,
  joinPieces,
  laterId,
  leaveUnread,
  storedWhole,
  unreadMembers,
  wholeValue,
  type Piece,
  type PieceWrite,
} from './pieces';
import {
  allKeys,
  dataSetKey,
  keyOfField,
  type KeyWithoutField,
  type StoredField,
  type StoreKey,
} from './store-keys';
import { StoredObjects } from './stored-objects';
import { StoredPassword } from './stored-password';
import type { Checked, StoredPath } from './stored-path';
import { WaitingWrites } from './waiting-writes';
import { isCopied, WorkCopy } from './work-copy';

/** The keys that are read whole before the first screen, but for the data set's long members. */
const firstKeys = [...Object.values(keyOfField), 'data_config_printer' as const].filter(
  (key) => !isLongCollection(key),
);

export type StoredValues = Partial<Record<StoreKey, unknown>>;

/**
 * The key-value store that outlives the app, and the one place that watches every write.
 *
 * `save` and `write` take the value as it is at the moment of the call and return at once; what cannot be
 * written is kept and written again later. `saveWork` is for a user's work: the screen waits for it before
 * it shows success.
 */
@Injectable({ providedIn: 'root' })
export class Store {
  private readonly database = inject(PieceDatabase);
  private readonly copy = inject(WorkCopy);
  private readonly dialogs = inject(Dialogs);

  private readonly password = new StoredPassword(inject(Credentials));
  private readonly waiting = new WaitingWrites();
  private readonly stored = new StoredObjects();
  /** Steps of `saveAccepted` that nothing has been written of yet. */
  private readonly accepted: Change[] = [];
  private lastStep: Promise<unknown> = Promise.resolve();
  /** The user was told of a failed write, and something has waited ever since. */
  private warned = false;
  private warning?: Promise<void>;

  constructor() {
    this.database.emptied = () => this.writeAllAgain();
  }

  /** Gives the stored value, or undefined when there is none. A failed read is an error, never "no value". */
  async read(key: StoreKey): Promise<unknown> {
    return (await this.readAll([key]))[key];
  }

  readAll(keys: readonly StoreKey[]): Promise<StoredValues> {
    return this.inTurn(() => this.readNow(keys));
  }

  /**
   * Reads what the first screen needs: no queue of saved work, and the data set without the password and
   * its long members, such as thousands of outlets. `readRest` must follow: until then asking for one is
   * an error.
   */
  readFirst(): Promise<StoredValues> {
    const read = async (each: boolean) => {
      const pieces = await this.readPieces(undefined, each);
      // A part of a long member that still waits to be written must not be taken for all of it.
      for (const id of pieces.keys()) if (!comesFirst(id)) pieces.delete(id);
      const values = this.joinAll(firstKeys, pieces);
      const { data_login } = (values[dataSetKey] ?? {}) as StoredDataSet;
      if (data_login && !data_login.password) leaveUnread(data_login, 'password');
      return values;
    };
    return this.inTurn(() => orEach(read));
  }

  /** Does the work of `readAll` for collections that grow with the work, a little at a time. */
  readQueues(keys: readonly StoreKey[]): Promise<StoredValues> {
    return orEach(async (each) => {
      const pieces = await this.inTurn(async () => {
        await this.takeAccepted();
        return this.readPieces(keys, each);
      });
      const values = await joinInSteps(keys, pieces);
      return this.taken(Object.fromEntries(keys.map((key, i) => [key, values[i]])), pieces);
    });
  }

  /** Reads the password, then the data set's long members that were left out, a little at a time. */
  async readRest(set: StoredDataSet): Promise<void> {
    const { data_login } = set;
    if (data_login && isUnread(data_login)) {
      const password = await this.inTurn(() => this.password.read());
      // Another sign-in may have replaced it meanwhile.
      if (isUnread(data_login)) data_login.password = password;
    }
    for (const name of unreadMembers(set)) {
      const [value] = await orEach(async (each) => {
        const pieces = await this.inTurn(() => this.readPieces([laterId(name)], each));
        return joinInSteps([laterId(name)], pieces);
      });
      // A download may have replaced the member meanwhile.
      if (!unreadMembers(set).includes(name)) continue;
      Object.assign(set, { [name]: value });
      this.stored.take(dataSetKey, set, [laterId(name)]);
    }
  }

  /**
   * Stores a field of the state; a path below it names the one part that has changed. A collection that was
   * replaced since it was stored is written whole, whatever the path names.
   */
  save<P extends StoredPath>(...path: Checked<P>): void {
    this.writeLater(this.partOf(path));
  }

  /** Stores a value that no field mirrors. */
  write(key: KeyWithoutField, value: unknown): void {
    this.writeLater(wholeValue(key, value));
  }

  /** Reads, changes and writes a value that no field mirrors; such updates run one at a time. */
  update(key: KeyWithoutField, change: (value: unknown) => unknown): Promise<void> {
    return this.inTurn(async () => {
      const stored = await this.readNow([key]);
      this.writeLater(wholeValue(key, change(stored[key])));
    });
  }

  /**
   * Makes the changes of one step and stores them all or none. When that fails the state is as before,
   * the user has been told, and the answer is false: the screen then stays as it was.
   *
   * The steps run one after another, so `make` may be called a little later. It looks at the state itself
   * for all that it builds on: what an earlier step has left there, and the `freeId` of a new record.
   */
  async saveWork(make: (change: Change) => void): Promise<boolean> {
    const isStored = await this.inTurn(() => this.changeAndWrite(make));
    if (!isStored) await this.warn();
    return isStored;
  }

  /**
   * The same for a download that settles work. `saveWork` stores work also on a phone that has no space for what a
   * download has brought; here the work goes only together with that.
   */
  async saveDownload(make: (change: Change) => void): Promise<boolean> {
    const isStored = await this.inTurn(() => this.changeAndWrite(make, joined));
    if (!isStored) await this.warn();
    return isStored;
  }

  /**
   * The same for a step that the server has accepted, so that nothing can take it back. When it cannot be
   * stored now, the state keeps it and the phone gets all of it later: nothing else is written without it.
   */
  async saveAccepted(make: (change: Change) => void): Promise<void> {
    await this.inTurn(() => void this.accepted.push(changed(make)));
    await this.writeAll();
  }

  /**
   * Whether all work is on the phone as the state has it. After a full phone has refused a write its store still
   * holds what the server has taken, and a restart brings that back. A download that does not fit does not count.
   */
  isWorkWritten(): Promise<boolean> {
    const written = this.inTurn(async () => {
      await this.takeAccepted();
      if (this.waiting.all().some(isOwn)) await this.writeWaiting();
    });
    return written.then(
      () => true,
      () => false,
    );
  }

  /** Removes keys, all or none. */
  removeAll(keys: readonly StoreKey[]): Promise<void> {
    return this.inTurn(async () => {
      await this.takeAccepted();
      await this.database.write([{ clear: [...keys], put: [] }]);
      const isSignedOut = keys.includes(dataSetKey);
      // The keys are gone already: the user is signed out whatever happens here.
      if (isSignedOut) await this.password.remove();
      await this.copy.caughtUp();
      // Last, because a timer may have saved something of the former user until now.
      if (isSignedOut) this.password.forget();
      this.waiting.drop(keys);
      this.stored.forget(keys);
    });
  }

  /** Writes what is waiting: also what could not be written before, when the app comes to the front. */
  retry(): void {
    void this.writeAll();
  }

  private async writeAll(): Promise<void> {
    const isAll = await this.inTurn(() => this.writeWaiting()).catch(() => false);
    // Nobody waits for it: an overlay may lie above the warning until this is done.
    if (!isAll && !this.warned) void this.warn();
  }

  private async changeAndWrite(
    make: (change: Change) => void,
    arranged = (parts: PieceWrite[]) => parts,
  ): Promise<boolean> {
    const change = changed(make);
    let parts: PieceWrite[] = [];
    try {
      await this.takeAccepted();
      parts = arranged(await this.partsOf(change));
      await this.writeWaiting(parts);
      return true;
    } catch {
      change.undo();
      this.stored.forget(parts.flatMap(({ clear }) => clear));
      // A later write may have taken the change with it while it was in the state.
      for (const path of change.paths) this.waiting.add(this.partOf(path));
      return false;
    }
  }

  private async partsOf({ paths, updates }: Change): Promise<PieceWrite[]> {
    const values = updates.length ? await this.readStored(updates.map(({ key }) => key)) : {};
    for (const { key, change } of updates) values[key] = change(values[key]);
    return [
      // Only now, because the state may have changed during the reading, and been saved.
      ...paths.map((path) => this.partOf(path)),
      ...(Object.keys(values) as StoreKey[]).map((key) => wholeValue(key, values[key])),
    ];
  }

  /** What the server has accepted joins all that waits as soon as the values below it can be read. */
  private async takeAccepted(): Promise<void> {
    for (const change of [...this.accepted]) {
      for (const part of await this.partsOf(change)) this.waiting.add(part);
      this.accepted.shift();
    }
  }

  private partOf([field, ...path]: StoredPath): PieceWrite {
    const key = keyOfField[field];
    const { data_login } = AppState.dataInfo ?? {};
    // What is still unread has not changed.
    if (field === 'dataInfo' && !(data_login && isUnread(data_login))) {
      this.password.set(data_login?.password ?? '');
    }
    const value = AppState[field];
    const part = changedPart(key, value, path, (id, object) => this.stored.has(id, object));
    this.stored.take(key, value, part.clear);
    return part;
  }

  /** Work has a copy, but what the last moments and the downloads brought lies only in the state now. */
  private writeAllAgain(): void {
    this.stored.forget(allKeys);
    const unread = unreadMembers(AppState);
    for (const field of Object.keys(keyOfField) as StoredField[]) {
      const value = unread.includes(field) ? undefined : AppState[field];
      if (value && !unreadMembers(Object(value)).length) this.waiting.add(this.partOf([field]));
    }
    this.retry();
  }

  private writeLater(part: PieceWrite): void {
    this.waiting.add(part);
    this.retry();
  }

  /**
   * Work joins what is waiting only for this one time. A download may not fit on the phone any more: then what
   * no download brings back is written without the rest, which waits on, and the answer is false. A mark that
   * the work has set in a downloaded list waits, too: alone it would leave old and new entries mixed.
   */
  private async writeWaiting(work: readonly PieceWrite[] = []): Promise<boolean> {
    await this.takeAccepted();
    const writes = [...this.waiting.all(), ...work];
    if (!writes.length) return true;
    await this.password.keep();
    let left: PieceWrite[] = [];
    try {
      await this.database.write(writes);
      this.warned = false;
    } catch (error) {
      const own = writes.filter(isOwn);
      const hasOwn = (work.length ? work : writes).some(isOwn);
      if (!hasOwn || own.length === writes.length) throw error;
      await this.database.write(own);
      left = writes.filter((write) => !own.includes(write));
    }
    this.waiting.settle(writes, left);
    return !left.length;
  }

  private warn(): Promise<void> {
    this.warned = true;
    this.warning ??= this.dialogs
      .alert('Unable to save, please check your storage.')
      .finally(() => (this.warning = undefined));
    return this.warning;
  }

  private async readPieces(
    ids: readonly string[] | undefined,
    each: boolean,
  ): Promise<Map<string, Piece>> {
    const { database } = this;
    const whole = () => (ids ? database.read(ids) : database.readFirst());
    const pieces = await (each ? database.readEach(ids) : whole());
    this.waiting.applyTo(pieces);
    return pieces;
  }

  private async readNow(keys: readonly StoreKey[]): Promise<StoredValues> {
    await this.takeAccepted();
    return this.readStored(keys);
  }

  private async readStored(keys: readonly StoreKey[]): Promise<StoredValues> {
    const values = await orEach(async (each) =>
      this.joinAll(keys, await this.readPieces(keys, each)),
    );
    const { data_login } = (values[dataSetKey] ?? {}) as StoredDataSet;
    if (data_login && !data_login.password) data_login.password = await this.password.read();
    return values;
  }

  private joinAll(keys: readonly StoreKey[], pieces: ReadonlyMap<string, Piece>): StoredValues {
    return this.taken(
      Object.fromEntries(keys.map((key) => [key, joinPieces(key, pieces)])),
      pieces,
    );
  }

  private taken(values: StoredValues, pieces: ReadonlyMap<string, Piece>): StoredValues {
    for (const key of Object.keys(values) as StoreKey[]) this.stored.take(key, values[key]);
    this.stored.forget(storedWhole(pieces));
    return values;
  }

  /** Steps run one after another, so that the last write wins and a read sees every earlier write. */
  private inTurn<T>(step: () => T | Promise<T>): Promise<T> {
    const result = this.lastStep.then(step);
    this.lastStep = result.catch(() => undefined);
    return result;
  }
}

function changed(make: (change: Change) => void): Change {
  const change = new Change(AppState);
  try {
    make(change);
  } catch (error) {
    change.undo();
    throw error;
  }
  return change;
}

/** Reads again piece by piece: one value that the phone has lost must not keep the user from all others. */
function orEach<T>(read: (each: boolean) => Promise<T>): Promise<T> {
  return read(false).catch(() => read(true));
}

/** Of a login record: only its password can be. */
function isUnread(login: LoginRecord): boolean {
  return unreadMembers(login).length > 0;
}

/** One write of all, so that no part goes without the others. */
function joined(parts: PieceWrite[]): PieceWrite[] {
  return [{ clear: parts.flatMap(({ clear }) => clear), put: parts.flatMap(({ put }) => put) }];
}

/** Whether no download brings it back. */
function isOwn({ clear, put }: PieceWrite): boolean {
  return [...clear, ...put.map(({ id }) => id)].every(isCopied);
}
