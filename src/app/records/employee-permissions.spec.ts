/*
 * Checks how stored grants and switches become rights, first for single modules, then for
 * unreadable grant texts, and last for whole data sets.
 */
import { expect, it } from 'vitest';

import { employeePermissions, isGranted, moduleGrants } from './employee-permissions';
import type { StoredDataSet } from './stored-data-set';

// The form of the value matters: `sale` needs the text "1", `consignment` takes either form, and
// `instant_payment_receive` takes any non-empty text but not the number 0.
it.each([
  ['sale', '1', true],
  ['sale', 1, false],
  ['approve_po', '0', false],
  ['consignment', 1, true],
  ['consignment', '1', true],
  ['consignment', '0', false],
  ['instant_payment_receive', '0', true],
  ['instant_payment_receive', '', false],
  ['instant_payment_receive', 0, false],
  ['instant_payment_receive', undefined, false],
] as const)('%s with %j is granted: %s', (module, is_all, expected) => {
  expect(isGranted({ [module]: { is_all } }, module)).toBe(expected);
});

// Missing and empty texts are read as "{}", "all" fails to parse, "null" becomes an empty object,
// and a null module has no `is_all`.
it.each([undefined, '', 'all', 'null', '{"sale":null}'])('%j grants nothing', (permission) => {
  expect(isGranted(moduleGrants({ permission }), 'sale')).toBe(false);
});

/**
 * The text "1" satisfies all three ways of testing a grant.
 */
const allGrants = JSON.stringify(
  Object.fromEntries(
    ['instant_payment_receive', 'payment_receive', 'approve_po', 'consignment', 'ba'].map(
      (module) => [module, { is_all: '1' }],
    ),
  ),
);

// Grants hold even where `isPmEm` is 0. Inventory needs van stock besides a right to sell or
// deliver, so the second case gets 0.
it.each<[string, StoredDataSet, Record<string, number>]>([
  [
    'every grant of a merchant without rights by employee',
    {
      employee_info: { PMS_isDelivery: '1', permission: allGrants },
      merchant_info: { isPmEm: '0', isStockDirectSale: '1' },
    },
    {
      isPmEm: 0,
      delivery: 1,
      inventory: 1,
      instant_payment_receive: 1,
      payment_receive: 1,
      approve_po: 1,
      consignment: 1,
      ba: 1,
    },
  ],
  [
    'a seller of a merchant without van stock',
    { employee_info: { PMS_isSale: '1' }, merchant_info: { isPmEm: '1', isStockDirectSale: '0' } },
    { isPmEm: 1, delivery: 0, inventory: 0, payment_receive: 0 },
  ],
  [
    'settings without a profile',
    { merchant_info: { allow_sale_rep_update_outlet: '1', allow_sale_rep_create_outlet: '' } },
    { is_allow_update_outlet: 1, is_allow_create_outlet: 0, delivery: 0, stock: 1, promotion: 1 },
  ],
])('%s', (_, set, expected) => {
  expect(employeePermissions(set)).toMatchObject(expected);
});
