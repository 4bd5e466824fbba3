/*
 * Checks that both forms of a route give the same points, and that a refusal gives none even
 * though its text would decode to a point.
 */
import { routeOf } from './route-of-reply';

const points = [
  { lat: 38.5, lng: -120.2 },
  { lat: 40.7, lng: -120.95 },
  { lat: 43.252, lng: -126.453 },
];

describe('the route of a reply', () => {
  it.each([
    ['one text', { success: 1, polyline: '_p~iF~ps|U_ulLnnqC_mqNvxq`@' }, points],
    [
      'pairs',
      { success: 1, polyline: '', route: points.map(({ lat, lng }) => [lat, lng]) },
      points,
    ],
    ['nothing after a refusal', { success: 0, polyline: '_p~iF~ps|U' }, []],
    ['nothing when there is none', { success: true }, []],
  ])('comes as %s', (_, reply, expected) => {
    expect(routeOf(reply)).toEqual(expected);
  });
});
