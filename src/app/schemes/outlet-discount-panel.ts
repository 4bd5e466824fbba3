import { ChangeDetectionStrategy, Component, inject, input, model } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { convertObject } from '../core/text/copy';
import type { load_outlet_discount_scheme } from './engine/outlet-discount-tiers';

/**
 * A small panel at the screen's right edge that leads to the outlet's invoice discounts. It is not there
 * for an outlet without any. It is placed beside the screen's frame; its handle opens and closes it.
 */
@Component({
  selector: 'app-outlet-discount-panel',
  templateUrl: './outlet-discount-panel.html',
  styleUrl: './outlet-discount-panel.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OutletDiscountPanel {
  readonly tiers = input.required<ReturnType<typeof load_outlet_discount_scheme>>();
  readonly outlet_info = input.required<object>();
  readonly isOpen = model(true);

  private readonly navigation = inject(Navigation);
  protected readonly value_label = inject(LanguageService).current();

  protected show_discount_scheme(): Promise<void> {
    const data = this.tiers()._list_discount_scheme;
    const outlet_info = convertObject(this.outlet_info());
    return this.navigation.modal('OutletDiscountSchemeDialog', { data, outlet_info });
  }

  protected show_discount_scheme_fully_payment(): Promise<void> {
    const data = this.tiers()._list_discount_scheme_fully_payment;
    const outlet_info = convertObject(this.outlet_info());
    return this.navigation.modal('FullPaymentDiscountDialog', { data, outlet_info });
  }
}
