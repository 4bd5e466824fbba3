import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';

import { Navigation } from '../core/navigation/navigation';
import { resetAppState } from '../core/state/app-state';
import { CrossSkuPriceChoiceDialog } from './cross-sku-price-choice-dialog';
import type { CrossSkuChoice } from './engine/cross-sku-choice';

it('gives back the set that was tapped last', async () => {
  resetAppState();
  const close = vi.fn();
  TestBed.configureTestingModule({ providers: [{ provide: Navigation, useValue: { close } }] });
  const choice = (id: string): CrossSkuChoice => ({
    id,
    total_qty: 5,
    list_item: [],
    list_price: [{ id: '1', qty_from: 1, qty_to: 9, price: '9.5' }],
    list_sku: [{ id, code: `Code ${id}` }],
  });
  const fixture = TestBed.createComponent(CrossSkuPriceChoiceDialog);
  fixture.componentRef.setInput('data', [choice('A'), choice('B')]);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const tap = async (name: string) => {
    const buttons = [...page.querySelectorAll('button')];
    buttons.find((button) => button.textContent.includes(name))?.click();
    await fixture.whenStable();
  };
  await tap('Code A');
  await tap('Code B');
  expect(page.querySelectorAll('[aria-checked=true]')).toHaveLength(1);
  await tap('done');
  expect(close).toHaveBeenLastCalledWith('CrossSkuPriceChoiceDialog', {
    price_select: expect.objectContaining({ id: 'B' }),
  });
  await tap('discard');
  expect(close).toHaveBeenLastCalledWith('CrossSkuPriceChoiceDialog', { price_select: {} });
});
