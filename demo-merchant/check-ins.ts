import { Refusal, type Call } from './call.ts';

/** Takes a check-in at an outlet; one with `isUpdatelatlng` also gives the outlet its position. */
export function checkIn({ merchant, fields, now }: Call) {
  const id = fields.text('place_id');
  const outlet = merchant.outlets.find(({ pk_i_id }) => pk_i_id === id);
  if (!outlet) throw new Refusal('This outlet is not known.');
  const [lat, lng] = [fields.text('coord_lat'), fields.text('coord_lng')];
  if (!Number.isFinite(Number(lat || NaN)) || !Number.isFinite(Number(lng || NaN))) {
    throw new Refusal('The position is not complete.');
  }
  if (fields.text('isUpdatelatlng') === '1') {
    outlet.coord_lat = lat;
    outlet.coord_lng = lng;
  }
  return { check_in_id: `${now.getTime()}${id}` };
}
