/*
 * Opens the sales document dialog on a van sale of 40 lines and taps Print while only part of them
 * is drawn. A mocked printer counts the line bodies on the sheet it is handed, so the test shows
 * that printing waits for the whole list and happens once.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';

import { startPhone } from '../testing';
import type { PosSaleRecord } from '../records/pos-sale';
import { DocumentImagePrinter } from './document-image-printer';
import { SalesDocumentDialog } from './sales-document-dialog';

const products = Array.from({ length: 40 }, (_, index) => `BEE${index}`);
const sale = {
  is_pos: 1,
  taskCheckID: 1,
  order_or_sale: 'POS',
  inv_code: '',
  outlet_info: {},
  order: Object.fromEntries(
    products.map((code) => [code, { id: code, code, qty: 1, discount_info: {}, list_gratis: {} }]),
  ),
  gratis_item_cross_sku: {},
} as unknown as PosSaleRecord;

it('prints all lines of a long receipt, also when Print is tapped before the last ones are there', async () => {
  await startPhone();
  const printed = vi.fn((sheet: HTMLElement) => sheet.querySelectorAll('tbody').length);
  TestBed.overrideProvider(DocumentImagePrinter, {
    useValue: { isPrinting: () => false, print: printed },
  });
  const fixture = TestBed.createComponent(SalesDocumentDialog);
  fixture.componentRef.setInput('task_info', sale);
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  // The first batch is 12 lines. Were all 40 already drawn here, the tap would come too late to
  // prove that printing waits.
  expect(page.querySelectorAll('tbody').length).toBeLessThan(products.length);
  page.querySelector<HTMLElement>('button.main')!.click();
  await vi.waitFor(() => expect(printed).toHaveReturnedWith(products.length));
  expect(printed).toHaveBeenCalledOnce();
});
