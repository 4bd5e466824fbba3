import type { AppStateFields } from '../state/app-state';
import type { KeyWithoutField } from './store-keys';
import type { Checked, StoredPath, ValueAt } from './stored-path';

type Place = Record<string, unknown>;

/**
 * The changes of one step of a user's work. They act on the state at once, are stored together, and are
 * taken back together when they cannot be stored. A changed record is a new object: what was changed inside
 * the old one could not be taken back.
 */
export class Change {
  readonly paths: StoredPath[] = [];
  readonly updates: { key: KeyWithoutField; change: (value: unknown) => unknown }[] = [];
  private readonly undos: (() => void)[] = [];

  constructor(private readonly state: AppStateFields) {}

  set<P extends StoredPath>(path: Checked<P>, value: ValueAt<P>): void {
    const [place, name] = this.find(path);
    const existed = name in place;
    const before = place[name];
    place[name] = value;
    this.onUndoAt(path, (now) => {
      if (now[name] !== value) return;
      if (existed) now[name] = before;
      else delete now[name];
    });
    this.paths.push(path);
  }

  remove<P extends readonly [...StoredPath, string]>(path: Checked<P>): void {
    const [place, name] = this.find(path);
    if (!(name in place)) return;
    const before = place[name];
    const names = Object.keys(place);
    const later = names.slice(names.indexOf(name) + 1);
    delete place[name];
    this.onUndoAt(path, (now) => {
      if (name in now) return;
      now[name] = before;
      for (const next of later) moveToEnd(now, next);
    });
    this.paths.push(path);
  }

  /** Changes a stored value that no field mirrors: it is read, changed and written within the step. */
  update(key: KeyWithoutField, change: (value: unknown) => unknown): void {
    this.updates.push({ key, change });
  }

  /** What the step has done beside the state is taken back as well. */
  onUndo(undo: () => void): void {
    this.undos.push(undo);
  }

  undo(): void {
    while (this.undos.length) this.undos.pop()!();
  }

  /** Looks anew for the place: others may have changed the state meanwhile, and what they did stays. */
  private onUndoAt(path: StoredPath, undo: (place: Place) => void): void {
    this.onUndo(() => {
      const place = this.placeOf(path);
      if (place) undo(place);
    });
  }

  private find(path: StoredPath): [Place, string] {
    const place = this.placeOf(path);
    if (!place) throw new Error(`No "${path.join('.')}" in the state`);
    return [place, path.at(-1)!];
  }

  /** The object that holds what a path names. */
  private placeOf(path: StoredPath): Place | undefined {
    let place: unknown = this.state;
    for (const name of path.slice(0, -1)) place = (place as Place | null | undefined)?.[name];
    return typeof place === 'object' && place !== null ? (place as Place) : undefined;
  }
}

function moveToEnd(place: Place, name: string): void {
  if (!(name in place)) return;
  const value = place[name];
  delete place[name];
  place[name] = value;
}
