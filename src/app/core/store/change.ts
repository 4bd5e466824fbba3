import type { AppStateFields } from '../state/app-state';
import type { KeyWithoutField, StoredField } from './store-keys';

type MemberOf<T> = Extract<keyof NonNullable<T>, string>;
type ValueAt<T, K> = K extends keyof NonNullable<T> ? NonNullable<T>[K] : never;

/** The way from a stored field of the state to what changes below it. */
export type StoredPath = readonly [StoredField, ...string[]];

type Place = Record<string, unknown>;

/**
 * The changes of one step of a user's work. They act on the state at once, are stored together, and are
 * taken back together when they cannot be stored.
 */
export class Change {
  readonly paths: StoredPath[] = [];
  readonly updates: { key: KeyWithoutField; change: (value: unknown) => unknown }[] = [];
  private readonly undos: (() => void)[] = [];

  constructor(private readonly state: AppStateFields) {}

  set<F extends StoredField>(path: readonly [F], value: AppStateFields[F]): void;
  set<F extends StoredField, A extends MemberOf<AppStateFields[F]>>(
    path: readonly [F, A],
    value: ValueAt<AppStateFields[F], A>,
  ): void;
  set<F extends StoredField>(path: readonly [F, string, string, ...string[]], value: unknown): void;
  set(path: StoredPath, value: unknown): void {
    const [place, name] = this.find(path);
    const existed = name in place;
    const before = place[name];
    place[name] = value;
    this.undos.push(() => {
      if (existed) place[name] = before;
      else delete place[name];
    });
    this.paths.push(path);
  }

  remove(path: readonly [StoredField, string, ...string[]]): void {
    const [place, name] = this.find(path);
    if (!(name in place)) return;
    const before = place[name];
    const names = Object.keys(place);
    const later = names.slice(names.indexOf(name) + 1);
    delete place[name];
    this.undos.push(() => {
      place[name] = before;
      for (const next of later) moveToEnd(place, next);
    });
    this.paths.push(path);
  }

  /** Changes a stored value that no field mirrors: it is read, changed and written within the step. */
  update(key: KeyWithoutField, change: (value: unknown) => unknown): void {
    this.updates.push({ key, change });
  }

  undo(): void {
    while (this.undos.length) this.undos.pop()!();
  }

  private find(path: StoredPath): [Place, string] {
    let place = this.state as unknown as Place;
    for (const name of path.slice(0, -1)) {
      place = place[name] as Place;
      if (typeof place !== 'object' || place === null) throw new Error(`No "${name}" in the state`);
    }
    return [place, path.at(-1)!];
  }
}

function moveToEnd(place: Place, name: string): void {
  if (!(name in place)) return;
  const value = place[name];
  delete place[name];
  place[name] = value;
}
