/*
 * Renders up to three facts of a customer as bare spans, which the host's display of contents
 * places directly in the layout of the parent.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import type { Customer } from './customer';

/** Where a customer is and whom to ask for, below the name. */
@Component({
  selector: 'app-customer-facts',
  template: `
    @let customer = outlet_info();
    @if (customer.s_address) {
      <span data-fact="address">{{ customer.s_address }}</span>
    }
    @if (customer.contact_phone_formate !== undefined) {
      <span data-fact="phone">{{ customer.contact_phone_formate }}</span>
    }
    @if (customer.contact_name) {
      <span data-fact="person">{{ customer.contact_name }}</span>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomerFacts {
  /**
   * An empty address or contact name gets no span. The phone is compared with undefined instead,
   * so an empty formatted number still gets one.
   */
  readonly outlet_info =
    input.required<Pick<Customer, 's_address' | 'contact_phone_formate' | 'contact_name'>>();
}
