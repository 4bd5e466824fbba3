/*
 * Checks productMark with one table of cases: each gives a task, the sections of a visit and the
 * part of the mark that must come out. All cases use product '1' and the same terms, so only the
 * visit's data makes the difference.
 */
import { expect, it } from 'vitest';

import { moneyTextOf } from '../../records/money-text';
import type { ProductTask, VisitSections } from '../../records/visit';
import { product } from '../../schemes/engine/testing';
import { productMark, type ProductMark } from './product-marks';

const terms = {
  money: moneyTextOf({}),
  currency_symbol: '$',
  hasPhotos: false,
  // With 1, an order row without free goods must hold one empty place. A row that has won 2 needs
  // none, as the missing number does not go below 0.
  mostFreeGoods: () => 1,
};
/**
 * What the row shows of product '1' when the visit has no line that takes the place of the
 * catalogue price.
 */
const catalogue = { price: { text: '$10.00', unit: 'Case' } };
const room = { quantity: '', name: '' };

// In the case with sets, the Cup counts because `_1` is the first key of its set. The Hat is
// absent because that set begins with `_2`, so its free goods stand at the other product.
it.each<[string, ProductTask, object, ProductMark]>([
  [
    'out of stock',
    'STOCK',
    { stock: { pro_1: { id: '1', qty: '0', unit: 'Case', status: 'oos' } } },
    { quantity: { text: '0.00', unit: 'Case' }, status: 'oos' },
  ],
  [
    'a status without a count, with its photo',
    'STOCK',
    { stock: { pro_1: { id: '1', qty: '', image_stock_name: 'a.jpg', url_image_stock: 'd/' } } },
    { quantity: undefined, photo: { folder: 'd/', name: 'a.jpg' } },
  ],
  ['no count any more', 'STOCK', { stock: { pro_1: {} } }, {}],
  [
    'an order at the price of a set, with its own free goods and those of a set',
    'ORDER',
    {
      order: { pro_1: { id: '1', qty: 12, unit: 'Case', price: 9, id_price_scheme_cross_sku: 3 } },
      gratis_item: { _1: { item: { list: { _9: { qty: '2', name: 'Mug' } } } } },
      gratis_item_cross_sku: {
        _mA: { list_items: { _1: {}, _2: {} }, list_gratis: { list: [{ qty: 1, name: 'Cup' }] } },
        _mB: { list_items: { _2: {}, _1: {} }, list_gratis: { list: [{ qty: 1, name: 'Hat' }] } },
      },
    },
    {
      quantity: { text: '12.00', unit: 'Case' },
      unitPrice: { text: '$9.00', isOfSet: true },
      freeGoods: [
        { quantity: '2.00', name: 'Mug' },
        { quantity: '1.00', name: 'Cup' },
      ],
    },
  ],
  [
    'room for the free goods of a product that is not ordered any more',
    'ORDER',
    { order: { pro_1: {} }, gratis_item: {}, gratis_item_cross_sku: {} },
    { ...catalogue, freeGoods: [room] },
  ],
  [
    'a survey without a price',
    'SURVEY',
    { survey: { pro_1: { id: '1', qty: '3', unit: 'Case', price: '' } } },
    { quantity: { text: '3.00', unit: 'Case' }, unitPrice: { text: '' } },
  ],
  ['no survey', 'SURVEY', { survey: {} }, catalogue],
  ['nothing on consignment any more', 'CONSIGNMENT', { consignment: { _1: {} } }, {}],
])('a row shows %s', (_, st, visit, expected) => {
  // toMatchObject compares only the members that are expected, though arrays must agree in length;
  // a surplus entry in freeGoods therefore fails the case.
  expect(productMark(st, product('1'), visit as VisitSections, terms)).toMatchObject(expected);
});
