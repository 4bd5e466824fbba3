import { distanceOf, marks, type PlaceCardView } from '../places/place-card-view';
import { coordsOf } from '../places/place-view';
import { plannedVisit } from '../places/planned-visit';
import type { ShownTask } from './task-rows';

/** A task in its panel, and in the list of an employee below. */
export function taskCard(task: ShownTask): PlaceCardView {
  return {
    ...marks(task),
    name: task.p_name,
    address: task.p_address || undefined,
    codes: joined(' ', task.p_id, task.p_code),
    contact_name: task.p_contact_name || undefined,
    phone: task.p_contact_phone ? task.p_contact_phone_f : undefined,
    // An empty type is none, and not the first one.
    type: task.p_type === '' ? undefined : task.p_type,
    distance: coordsOf(task) && distanceOf(task),
    schedule: plannedVisit(task, task.checked === 1),
  };
}

/** A task in the list of the own plan tells more of its outlet. */
export function ownTaskCard(task: ShownTask): PlaceCardView {
  const { p_address, commune_name, district_name, city } = task;
  return {
    ...taskCard(task),
    address: p_address ? joined(',', p_address, commune_name, district_name, city) : undefined,
    codes: joined(' ', task.p_code, task.p_id),
    business: task.p_place_business || undefined,
  };
}

function joined(by: string, ...texts: (string | undefined)[]): string | undefined {
  return texts.filter(Boolean).join(by) || undefined;
}
