import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';

import type { Product } from '../../records/schemes';
import type { EntryForm } from './entry-form';

/** What the outlet's promotion for a product looks like. */
@Component({
  selector: 'app-promotion-form',
  template: `<p>This form is not available yet.</p>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PromotionForm implements EntryForm {
  readonly product = input.required<Product>();
  /** Meanwhile the dialog hides its buttons. */
  readonly isRecording = signal(false).asReadonly();

  done(): boolean {
    return false;
  }

  close(): void {}
}
