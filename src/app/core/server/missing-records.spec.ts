import { expect, it } from 'vitest';

import { withoutMissingRecords } from './missing-records';

it('leaves out the nulls of the answer and among records, at every depth, and keeps those of a record', () => {
  const shop = {
    name: 'Shop',
    photo: null,
    tiers: [{ from: 1 }, null],
    days: { _1: null, _2: {} },
  };
  expect(
    withoutMissingRecords({ success: true, message: null, data: { _1: null, _2: shop } }),
  ).toEqual({
    success: true,
    data: { _2: { name: 'Shop', photo: null, tiers: [{ from: 1 }], days: { _2: {} } } },
  });
});
