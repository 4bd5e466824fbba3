import type { AppStateFields } from '../core/state/app-state';
import { entries, valuesOf, type Keyed } from '../records/keyed';
import { markedPlace } from '../records/marked-place';
import type { Outlet } from '../records/places';
import { corrected } from '../records/updated-outlet';

/** Downloaded outlets with what the server does not know yet: saved visits mark theirs, and corrections hold. */
export function withWaitingWork(
  outlets: Keyed<Outlet>,
  { checkedTask, outletUpdated }: Pick<AppStateFields, 'checkedTask' | 'outletUpdated'>,
): Keyed<Outlet> {
  const known = { ...outlets };
  for (const [key, correction] of entries(outletUpdated)) {
    if (known[key]) known[key] = corrected(known[key], correction);
  }
  for (const place of valuesOf(checkedTask).map(markedPlace)) {
    if (place && known[place]) known[place] = { ...known[place], checked_task: 1 };
  }
  return known;
}
