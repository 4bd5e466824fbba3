/*
 * Checks that outlets and tasks, which name their fields differently, are read and written alike
 * through the same functions.
 */
import { coordsOf, hasNoCoordinates, placeView, setCoords } from './place-view';

const outlet = { pk_i_id: '7', s_name: 'Shop', coord_lat: '11.5', coord_lng: '104.9', p_id: '8' };
const task = { task_id: '3', p_id: '7', p_name: 'Shop', p_coord_lat: '11.5', p_coord_lng: '104.9' };

describe('a place', () => {
  it('reads the same from an outlet and from a task', () => {
    expect(placeView(task)).toEqual({ ...placeView(outlet), task_id: '3' });
    expect(coordsOf(task)).toEqual(coordsOf(outlet));
  });

  it.each([
    [{ coord_lat: '11.5', coord_lng: '' }, false],
    [{ coord_lat: '', coord_lng: '' }, true],
    [{ coord_lat: 'unknown', coord_lng: '104.9' }, false],
    [{}, true],
  ])('is nowhere unless both coordinates are numbers: %j', (record, isEmpty) => {
    // Having no usable position is wider than having empty fields: a latitude of "unknown" gives
    // no point, yet counts as filled in.
    expect(coordsOf(record)).toBeUndefined();
    expect(hasNoCoordinates(record)).toBe(isEmpty);
  });

  it.each([outlet, task])('takes a new position under its own names: %j', (record) => {
    // The copy keeps the shared fixtures unchanged for the other cases.
    const moved = { ...record };
    setCoords(moved, { lat: 12, lng: 105 });
    // Equal keys prove that the old values were overwritten and no second pair of coordinates was
    // added.
    expect(Object.keys(moved)).toEqual(Object.keys(record));
    expect(coordsOf(moved)).toEqual({ lat: 12, lng: 105 });
  });
});
