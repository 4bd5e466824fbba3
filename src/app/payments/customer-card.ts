/*
 * Shows the name of an outlet as a block of its own and leaves the lines below it to
 * CustomerFacts.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import type { Customer } from './customer';
import { CustomerFacts } from './customer-facts';

/** Whose invoices are shown below, or paid. */
@Component({
  selector: 'app-customer-card',
  imports: [CustomerFacts],
  template: `
    <b>{{ outlet_info().s_name }}</b>
    <app-customer-facts [outlet_info]="outlet_info()" />
  `,
  styles: `
    :host {
      display: block;
      padding: var(--app-gap-m) var(--app-gap);
      border-bottom: 1px solid var(--app-line);
      background: var(--app-surface);
    }

    b {
      display: block;
      font-weight: 600;
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomerCard {
  /**
   * The phone number must already be formatted, as customerOf does it. A plain outlet also fits
   * this type, but would show no phone line.
   */
  readonly outlet_info =
    input.required<
      Pick<Customer, 's_name' | 's_address' | 'contact_phone_formate' | 'contact_name'>
    >();
}
