/*
 * Presents one product in one task and emits the action chosen in its row. Its inputs go through
 * productMark, and the template shows the resulting mark; the row keeps no state of its own and
 * leaves carrying out the action to its parent.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { StoredPhoto } from '../../core/media/stored-photo';
import { QuantityFigure } from '../../core/ui/quantity-figure';
import { type QuantityChange, QuantityRow } from '../../core/ui/quantity-row';
import type { Product } from '../../records/schemes';
import type { ProductTask, VisitSections } from '../../records/visit';
import { productMark, type MarkTerms } from './product-marks';
import { VisitRow } from '../../products/visit-row';

export type ProductAction = 'open' | QuantityChange;

/** A product with what the visit has of it in one task. The lines of an order have quick changes beneath. */
@Component({
  selector: 'app-product-row',
  imports: [QuantityFigure, QuantityRow, StoredPhoto, VisitRow],
  templateUrl: './product-row.html',
  styleUrl: '../../products/product-row.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductRow {
  readonly product = input.required<Product>();
  readonly st = input.required<ProductTask>();
  readonly visit = input.required<VisitSections>();
  readonly terms = input.required<MarkTerms>();
  readonly act = output<ProductAction>();

  /**
   * An input signal notices a new reference, not a change inside the same object, so the parent
   * has to pass a new `visit` for the mark to follow.
   */
  protected readonly mark = computed(() =>
    productMark(this.st(), this.product(), this.visit(), this.terms()),
  );
}
