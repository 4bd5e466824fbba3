import { entryCollections, isBelow } from './pieces';
import type { StoreKey } from './store-keys';

/**
 * Remembers which object of the state the store has last taken or given for each collection. One entry can be
 * written alone only into that object: in a changed copy of it any other entry may be new as well.
 */
export class StoredObjects {
  /** Weak, because a list that a screen has replaced must not stay in memory. */
  private readonly objects = new Map<string, WeakRef<object>>();

  has(id: string, value: unknown): boolean {
    return value !== undefined && this.objects.get(id)?.deref() === value;
  }

  /** The store now holds a value as it is, or its parts below some ids. */
  take(key: StoreKey, value: unknown, ids: readonly string[] = [key]): void {
    this.forget(ids);
    for (const [id, object] of entryCollections(key, value)) {
      if (ids.some((top) => isBelow(id, top))) this.objects.set(id, new WeakRef(object));
    }
  }

  forget(ids: readonly string[]): void {
    for (const id of this.objects.keys()) {
      if (ids.some((top) => isBelow(id, top))) this.objects.delete(id);
    }
  }
}
