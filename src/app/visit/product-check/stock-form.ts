import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

import type { Product } from '../../records/schemes';
import type { EntryForm } from './entry-form';

/** The state of a product's shelf, below the keypad on which its count is typed. */
@Component({
  selector: 'app-stock-form',
  template: `<p>This form is not available yet.</p>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StockForm implements EntryForm {
  readonly product = input.required<Product>();
  /** The form has stored an entry by itself: the dialog closes as after Done. */
  readonly stored = output<void>();

  done(): boolean {
    return false;
  }

  close(): void {}

  /** The keypad's "C" also takes back what was chosen about the shelf. */
  clearStatus(): void {}
}
