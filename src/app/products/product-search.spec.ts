/*
 * Checks which products a task lists and how a text and a group narrow that list, comparing the
 * joined ids so that the order counts too.
 */
import { expect, it } from 'vitest';

import { product, products } from '../schemes/engine/testing';
import { foundProducts, productsOf } from './product-search';

/**
 * Group 10 begins like group 1, so matching groups by prefix would wrongly let product 2 in.
 */
const data = {
  data_product: products(
    { ...product('1'), name: 'Cola Can', is_owner: '1', group_id: '1' },
    { ...product('2'), name: 'Beer Can', is_owner: '1', group_id: '10' },
    { ...product('3'), name: 'Their Can', is_owner: '0', group_id: '1' },
  ),
};
const ids = (list: { id: unknown }[]) => list.map(({ id }) => id).join('');

it.each([
  ['STOCK', '123'],
  ['ORDER', '12'],
  ['PROMOTION', '3'],
] as const)('%s lists the products %s', (st, expected) => {
  expect(ids(productsOf(st, data))).toBe(expected);
});

// Text and group must both match: "beer" exists, but not in group 1. Blank text with no group
// keeps all three.
it.each([
  ['', '1', '13'],
  ['can', '1', '13'],
  ['BEER', '', '2'],
  ['beer', '1', ''],
  ['e2', '', '2'],
  ['  ', '', '123'],
])('"%s" in the group "%s" finds %j', (text, idSkuGroup, expected) => {
  expect(ids(foundProducts(productsOf('STOCK', data), { text, idSkuGroup }))).toBe(expected);
});
