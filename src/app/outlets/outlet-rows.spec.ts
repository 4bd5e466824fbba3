/*
 * Checks how rows are made from stored outlets, then sorted, narrowed by a filter and opened for
 * work. One set of four outlets serves the sorting and the filter cases, and its values are picked
 * so that ties, letter case and blanks show in the order of the names.
 */
import type { Outlet } from '../records/places';
import { outletRows, openedOutlet, sortedRows } from './outlet-rows';
import { searchData } from './outlet-search';

/**
 * The ids fall while the positions rise, and the second outlet has no latitude, so its distance is
 * unknown.
 */
const outlets: Outlet[] = [
  { pk_i_id: '10', s_name: 'Banteay', key_code: 'a1', type: '0', place_day_id: '1' },
  { pk_i_id: '9', s_name: 'angkor', key_code: 'B1', type: '1', place_day_id: '2' },
  { pk_i_id: '8', s_name: 'Angkor', key_code: 'a1', type: '0', place_day_id: '2' },
  { pk_i_id: '7', s_name: 'Mekong', key_code: 'c', type: '', place_day_id: '2' },
].map((outlet, position) => ({
  ...outlet,
  coord_lat: position === 1 ? '' : String(11.6 - position / 100),
  coord_lng: '104.9',
}));
const names = (rows: { outlet: Outlet }[]) => rows.map(({ outlet }) => outlet.s_name).join(' ');

describe('the rows of the outlet list', () => {
  const rows = outletRows(outlets, { from: { lat: 11.5, lng: 104.9 } });

  // Ids compare as numbers, or '10' would come before '7'. Names ignore case, and equal ones keep
  // their stored order in both directions. Codes heed case, which puts 'B1' before 'a1'. The
  // unknown distance comes last.
  it.each([
    [{ key: 'id', direction: 'a_z' }, 'Mekong Angkor angkor Banteay'],
    [{ key: 'name', direction: 'a_z' }, 'angkor Angkor Banteay Mekong'],
    [{ key: 'name', direction: 'z_a' }, 'Mekong Banteay angkor Angkor'],
    [{ key: 'code', direction: 'a_z' }, 'angkor Banteay Angkor Mekong'],
    ['distance', 'Mekong Angkor Banteay angkor'],
  ] as const)('are sorted by %j', (order, expected) => {
    expect(names(sortedRows(rows, order, undefined))).toBe(expected);
  });

  // A term switches the day off: 'ANGK' finds outlets of day 2 although day 1 is chosen. Blanks
  // alone leave the day in force.
  it.each([
    ['both types as neither', { isActual: true, isPosm: true }, 'Banteay angkor Angkor Mekong'],
    ['actual outlets', { isActual: true }, 'Banteay Angkor'],
    ['POSM outlets', { isPosm: true }, 'angkor'],
    ['a day', { day: '1' }, 'Banteay'],
    ['blanks as no text', { term: '  ', day: '1' }, 'Banteay'],
    ['a text on all days', { term: 'ANGK', day: '1' }, 'angkor Angkor'],
    ['a text as it was typed', { term: ' angk' }, ''],
    ['no text across two fields', { term: 'angkor b1' }, ''],
  ])('can be narrowed to %s', (_, filter, expected) => {
    const all = { term: '', isActual: false, isPosm: false, day: '' };
    expect(names(searchData(rows, { ...all, ...filter }))).toBe(expected);
  });

  // The ids here are the numbers 0 to 3, and the last matches '3' because rows hold ids as text.
  // The text '1' in `checked_task` does not count.
  it('count as visited by the server, the phone or a saved review', () => {
    const visited = outletRows(
      [{ number_task: 2 }, { checked_task: 1 }, { checked_task: '1' }, {}].map(
        (marks, pk_i_id) => ({ pk_i_id, s_name: '', ...marks }) as unknown as Outlet,
      ),
      { reviewed: new Set(['3']) },
    );
    expect(visited.map(({ checked }) => checked)).toEqual([true, true, false, true]);
  });

  // Without a phone position `distance_` must be empty, even where the record brought '9.00'
  // along.
  it.each([
    ['', {}],
    [' with the marks of another list', { img_direction_route: '1.svg', distance_: '9.00' }],
  ])('keep what happens to an opened outlet away from its stored record%s', (_, marks) => {
    const stored = { ...outlets[2], ...marks };
    const [row] = outletRows([stored], {});
    const copy = openedOutlet(row, undefined);
    copy.coord_lat = 1;
    expect(openedOutlet(row, undefined)).toBe(copy);
    expect(copy).toMatchObject({ bg_color: '16A085', first_letter_name: 'A', distance_: '' });
    expect(stored.coord_lat).toBe('11.58');
  });
});
