import { AppState } from '../core/state/app-state';
import { outletKey, type Outlet } from '../records/places';

/** The downloaded outlets in their stored order. */
export function storedOutlets(): Outlet[] {
  return Object.values(AppState.dataInfo?.data_outlet ?? {});
}

/** Undefined when the outlet has not been downloaded. */
export function storedOutlet(id: string): Outlet | undefined {
  return AppState.dataInfo?.data_outlet?.[outletKey(id)];
}
