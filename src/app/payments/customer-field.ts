/*
 * Shows the chosen customer in an option field and opens the outlet picker on a tap. The choice
 * goes back to the parent through the outlet_info model.
 */
import { ChangeDetectionStrategy, Component, inject, model } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { OptionField } from '../core/ui/option-field';
import { hasMembers } from '../records/keyed';
import { customerOf, type Customer } from './customer';
import { CustomerFacts } from './customer-facts';

/** From whom a payment comes. A tap leads to the choice of another outlet. */
@Component({
  selector: 'app-customer-field',
  imports: [CustomerFacts, OptionField],
  template: `
    <app-option-field
      [label]="value_label.customer"
      [text]="outlet_info()?.s_name ?? ''"
      (choose)="select_outlet()"
    >
      @if (outlet_info(); as customer) {
        <app-customer-facts [outlet_info]="customer" />
      }
    </app-option-field>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomerField {
  readonly outlet_info = model<Customer>();

  private readonly navigation = inject(Navigation);
  protected readonly value_label = inject(LanguageService).current();

  protected async select_outlet(): Promise<void> {
    const result = await this.navigation.modal('CustomerPickerDialog', { id_outlet: '' });
    const outlet = result?.outlet;
    // A picker left without an outlet changes nothing. Nor does the same outlet: setting it would
    // tell the parent of a new customer, and a payment of an invoice would begin anew.
    if (!hasMembers(outlet) || outlet.pk_i_id === this.outlet_info()?.pk_i_id) return;
    // Adds the formatted phone number that CustomerFacts shows.
    this.outlet_info.set(customerOf(outlet));
  }
}
