import { expect, it } from 'vitest';
import { type DistancePoint, getDistance } from './distance';

const capital = { lat: 11.5564, lng: 104.9282 };

it.each<[string, DistancePoint, DistancePoint, number]>([
  ['the same point', capital, capital, 0],
  ['one degree along a meridian', { lat: 10, lng: 105 }, { lat: 11, lng: 105 }, 111.19],
  ['one degree along the 60th parallel', { lat: 60, lng: 0 }, { lat: 60, lng: 1 }, 55.6],
  ['a step over the date line', { lat: 0, lng: 179.5 }, { lat: 0, lng: -179.5 }, 111.19],
  ['opposite sides of the earth', { lat: 12, lng: 0 }, { lat: -12, lng: 180 }, 20015.09],
  ['coordinates as texts', { lat: '10', lng: '105' }, { lat: '11', lng: '105' }, 111.19],
])('getDistance: %s', (_, from, to, kilometres) => {
  expect(getDistance(from, to)).toBeCloseTo(kilometres, 1);
});

it.each([{}, { lat: '', lng: '' }, { lat: null, lng: null }])(
  'getDistance has no distance to %j',
  (nowhere) => {
    expect(getDistance(capital, nowhere)).toBeNaN();
  },
);
