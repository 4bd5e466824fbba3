import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { Dialogs } from '../core/overlays/dialogs';
import { FooterButton } from '../core/ui/footer-button';
import { OptionField } from '../core/ui/option-field';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { valuesOf, type Empty } from '../records/keyed';
import type { FreeItem, OfferItemAlternative } from '../records/schemes';

/** What the dialog gives back: 1 with the chosen alternative; 0 leaves the free item as it is. */
export interface OfferItemSwap {
  data: 0 | 1;
  data_item?: OfferItemAlternative | Empty;
}

/** Lets the outlet take another item in place of a free one. The opener makes the swap. */
@Component({
  selector: 'page-modalchangeofferitem',
  imports: [FooterButton, OptionField, ReturnButton, ScreenFrame],
  templateUrl: './offer-item-swap-dialog.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OfferItemSwapDialog {
  /** The order line, or the set of products, that won the free item. */
  readonly data = input<object>();
  readonly data_gt = input.required<FreeItem>();

  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  protected readonly value_label = inject(LanguageService).current();
  protected readonly offer_scheme_list = computed(() =>
    valuesOf(this.data_gt().list_attach_item_change),
  );
  protected readonly selected = signal<OfferItemAlternative | undefined>(undefined);

  protected async choose(): Promise<void> {
    const options = this.offer_scheme_list().map((value) => ({ text: value.name, value }));
    const chosen = await this.dialogs.choose(this.value_label.offer_scheme_item, '', options);
    if (chosen) this.selected.set(chosen);
  }

  protected done(): Promise<void> {
    const item = this.selected();
    if (!item) return this.finish({ data: 0, data_item: {} });
    const { id, code, name } = item;
    return this.finish({ data: 1, data_item: { id, code, name } });
  }

  protected leave(): Promise<void> {
    return this.finish({ data: 0 });
  }

  private finish(result: OfferItemSwap): Promise<void> {
    return this.navigation.close('OfferItemSwapDialog', result);
  }
}
