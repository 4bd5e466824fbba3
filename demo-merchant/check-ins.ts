import { Refusal, type Call } from './call.ts';
import { findOutlet } from './find-outlet.ts';
import { isPlanned } from './route-plans.ts';

/** Takes a check-in for a planned visit. */
export function checkInTask(call: Call) {
  const [task_id, place_id] = [call.fields.text('task_id'), call.fields.text('place_id')];
  if (!isPlanned(call, task_id, place_id))
    throw new Refusal('This visit is on none of your plans.');
  return checkIn(call);
}

/** Takes a check-in at an outlet; one with `isUpdatelatlng` also gives the outlet its position. */
export function checkIn({ merchant, fields, now }: Call) {
  const outlet = findOutlet(merchant, fields.text('place_id'));
  const [lat, lng] = [fields.text('coord_lat'), fields.text('coord_lng')];
  if (!Number.isFinite(Number(lat || NaN)) || !Number.isFinite(Number(lng || NaN))) {
    throw new Refusal('The position is not complete.');
  }
  if (fields.text('isUpdatelatlng') === '1') {
    outlet.coord_lat = lat;
    outlet.coord_lng = lng;
  }
  return { check_in_id: `${now.getTime()}${outlet.pk_i_id}` };
}
