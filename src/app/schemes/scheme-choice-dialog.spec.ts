/*
 * Opens the price dialog on a test phone with two competing sets, A and B, taps one after the
 * other and then ends it in both ways. What counts is the result that reaches `navigation.close`:
 * the last set tapped, or an empty record when the dialog is discarded.
 */
import { expect, it } from 'vitest';

import { navigation, open, startPhone } from '../testing';
import { CrossSkuPriceChoiceDialog } from './cross-sku-price-choice-dialog';
import type { CrossSkuChoice } from './engine/cross-sku-choice';

it('gives back the set that was tapped last', async () => {
  await startPhone();
  const choice = (id: string): CrossSkuChoice => ({
    id,
    total_qty: 5,
    list_item: [],
    list_price: [{ id: '1', qty_from: 1, qty_to: 9, price: '9.5' }],
    list_sku: [{ id, code: `Code ${id}` }],
  });
  const dialog = await open(CrossSkuPriceChoiceDialog, { data: [choice('A'), choice('B')] });
  // The sets are looked up again in each round because the buttons may be drawn anew after a tap.
  for (const id of ['A', 'B']) {
    const sets = [...dialog.page.querySelectorAll('button')];
    sets.find((set) => set.textContent.includes(`Code ${id}`))?.click();
    await dialog.settle();
  }
  expect(dialog.page.querySelectorAll('[aria-checked=true]')).toHaveLength(1);
  await dialog.end('done');
  expect(navigation.close).toHaveBeenLastCalledWith('CrossSkuPriceChoiceDialog', {
    price_select: expect.objectContaining({ id: 'B' }),
  });
  await dialog.end('discard');
  expect(navigation.close).toHaveBeenLastCalledWith('CrossSkuPriceChoiceDialog', {
    price_select: {},
  });
});
