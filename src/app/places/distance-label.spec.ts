import { distanceLabel } from './distance-label';

describe('distanceLabel', () => {
  it.each([
    [0, '0 M'],
    [0.5683, '570 M'],
    [0.994, '990 M'],
    [0.996, '1.00 KM'],
    [12.3, '12.30 KM'],
  ])('shows %d km as %s', (kilometres, text) => {
    const { distance_, status_distance } = distanceLabel(kilometres);
    expect(`${distance_} ${status_distance}`).toBe(text);
  });
});
