/*
 * Checks the way from stored bundles to the cards on the screen: reviewed outlets drop out, and
 * position, distance and texts survive the conversion.
 */
import { expect, it } from 'vitest';

import type { ReviewOutletBundle } from '../../records/outlet-to-review';
import { reviewCard, reviewRowCard, reviewRows, shownRow } from './review-rows';

/**
 * The extra members are spread last, so a test can replace the name as well as add to it.
 */
const bundle = (pk_i_id: string | number, members: object = {}): ReviewOutletBundle => ({
  outletInfo: { pk_i_id, s_name: `Shop ${pk_i_id}`, emp_id: '401', ...members },
});

it('shows what is still to be reviewed, and each outlet as it was among all', () => {
  const bundles = {
    _1: bundle(1),
    _2: bundle('2', { coord_lat: '11.559', coord_lng: '104.92', type: 1 }),
    _3: bundle('3', { coord_lat: '11.559', coord_lng: '', s_address: 'Street 5' }),
  };
  // The report of a closed shop counts as a review does.
  const saved = { task_9: { place_id: '1' }, task_10: { place_id: 7, is_shop_close: 1 } };
  // Outlet 1 is left out although its id is a number and the saved one a text. The remaining two
  // keep positions 1 and 2, which their colours show. From latitude 11.55 to 11.559 is 0.009
  // degrees, about 1.00 km.
  const rows = reviewRows(bundles, saved, { lat: 11.55, lng: 104.92 });
  expect(rows.map(reviewRowCard)).toMatchObject([
    {
      name: 'Shop 2',
      codes: '2',
      bg_color: '1ABC9C',
      distance: { distance_: '1.00', status_distance: 'KM' },
    },
    // Half a position is none; the address is there all the same.
    { name: 'Shop 3', address: 'Street 5', bg_color: '27AE60', distance: undefined },
  ]);
});

it('gives the phone number as it came, and the letter of a name that came as a number', () => {
  const [row] = reviewRows({ _1: bundle(1, { s_name: 168, contact_phone: '012-000 111' }) }, {});
  expect(reviewCard(shownRow(row!))).toMatchObject({
    first_letter_name: '1',
    phone: '012-000 111',
    distance: undefined,
  });
});
