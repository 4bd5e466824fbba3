/*
 * Lists the services that a route plan screen shares with its frame. Given to a component, they
 * live as long as that screen, so two open screens keep separate lists and panels. RoutePlan has
 * to be provided beside them, since several inject it. The useExisting entries let the general
 * place components work on the same list and open task.
 */
import { inject, type Provider } from '@angular/core';

import { CheckInTexts } from '../check-in/check-in-texts';
import { MissingCoordinates } from '../check-in/missing-coordinates';
import { ShopSignPhoto } from '../check-in/shop-sign-photo';
import { LanguageService } from '../core/labels/language-service';
import { OpenPlace } from '../places/open-place';
import { PlaceList } from '../places/place-list';
import { OpenTask } from './open-task';
import { RoutePlan } from './route-plan';
import { TaskActions } from './task-actions';
import { TaskCheckIn } from './task-check-in';
import { TaskList } from './task-list';

/** What a screen with an `app-route-plan-frame` provides, beside its `RoutePlan`. */
export const routePlanProviders: Provider[] = [
  MissingCoordinates,
  OpenTask,
  ShopSignPhoto,
  TaskActions,
  TaskCheckIn,
  TaskList,
  { provide: PlaceList, useExisting: TaskList },
  { provide: OpenPlace, useExisting: OpenTask },
  { provide: CheckInTexts, useFactory: checkInTexts },
];

/**
 * Runs as a provider factory, the context that inject needs. The text for a missing photo comes
 * from the plan and is undefined for one below.
 */
function checkInTexts(): CheckInTexts {
  const value_label = inject(LanguageService).current();
  return {
    withoutUpdate: value_label.check_in_without_update,
    andUpdate: value_label.checkin_and_update,
    updateBy: value_label.update_lat_lng_outlet_by,
    map: value_label.map,
    withoutMap: value_label.without_map,
    abuse: value_label.abuse_to_checkin,
    noPhoto: inject(RoutePlan).noPhoto,
  };
}
