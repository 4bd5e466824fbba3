import { ChangeDetectionStrategy, Component, inject, input, model } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { ignoreSecondTap } from '../core/second-tap';
import { convertObject } from '../core/text/copy';
import { Icon } from '../core/ui/icon';
import { ToolButton } from '../core/ui/tool-button';
import type { load_outlet_discount_scheme } from './engine/outlet-discount-tiers';

/**
 * A strip that leads to the outlet's invoice discounts. It is not there for an outlet without any. It lies
 * `aboveFooter` in a screen's frame that leads to the top; closed, it is a round button.
 */
@Component({
  selector: 'app-outlet-discount-panel',
  imports: [Icon, ToolButton],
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

  protected toggle(): void {
    ignoreSecondTap();
    this.isOpen.update((isOpen) => !isOpen);
  }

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
