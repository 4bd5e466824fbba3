import { ChangeDetectionStrategy, Component, inject, model } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { funFormatPhone } from '../core/text/phone-number';
import { OptionField } from '../core/ui/option-field';
import { hasMembers } from '../records/keyed';
import type { Outlet } from '../records/places';

/** An outlet with its phone number as it is shown. */
export type Customer = Outlet & { contact_phone_formate?: string };

/** From whom a payment comes. A tap leads to the choice of another outlet. */
@Component({
  selector: 'app-customer-field',
  imports: [OptionField],
  template: `
    @let customer = outlet_info();
    <app-option-field
      [label]="value_label.customer"
      [text]="customer?.s_name ?? ''"
      (choose)="select_outlet()"
    >
      @if (customer?.s_address) {
        <span data-fact="address">{{ customer?.s_address }}</span>
      }
      @if (customer?.contact_phone_formate) {
        <span data-fact="phone">{{ customer?.contact_phone_formate }}</span>
      }
      @if (customer?.contact_name) {
        <span data-fact="person">{{ customer?.contact_name }}</span>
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
    if (!hasMembers(outlet) || outlet.pk_i_id === this.outlet_info()?.pk_i_id) return;
    const { contact_phone } = outlet;
    const shown = contact_phone ? { contact_phone_formate: funFormatPhone(contact_phone) } : {};
    this.outlet_info.set({ ...outlet, ...shown });
  }
}
