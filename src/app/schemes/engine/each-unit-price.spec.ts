/*
 * Checks which price a single item gets when its own price or the item count is missing, zero,
 * negative or not a number.
 */
import { expect, it } from 'vitest';

import type { Value } from '../../records/keyed';
import { eachUnitPrice } from './each-unit-price';

it.each<[Value, Value | undefined, Value | undefined, Value]>([
  // price of the base unit, items in it, price of an item, result
  [10, 3, undefined, '3.3333'],
  ['10', '12', '', '0.8333'],
  [10, 3, 3.5, 3.5],
  ['10', '12', '0.9', 0.9],
  ['9.50', '', '', '9.50'],
  ['9.50', '0', '', '9.50'],
  ['9.50', 0, 0, '9.50'],
  ['9.50', '10', '0.00', '0.9500'],
  ['9.50', '-4', undefined, '9.50'],
  ['9.50', 'box', 'none', '9.50'],
])('%j with %j items, an item at %j: %j', (price, EA_Calculate, price_item_unit, result) => {
  // `toBe` also compares types: an own price of '0.9' comes back as the number 0.9, a share as
  // text.
  expect(eachUnitPrice({ price, EA_Calculate, price_item_unit })).toBe(result);
});
