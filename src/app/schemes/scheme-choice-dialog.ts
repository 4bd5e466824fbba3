/*
 * Shows competing sets as rows and closes with the one selected. `choiceRows` turns the sets of
 * `data` into rows with formatted texts, and the pick is held in `selected` until `done` ends the
 * dialog. `leave` ends it without a set. Both go through `close`, where `kind` decides the dialog
 * name and the key of the result.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import { Figure } from '../core/ui/figure';
import { FooterButton } from '../core/ui/footer-button';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { moneyTextOf } from '../records/money-text';
import type { CrossSkuChoice } from './engine/cross-sku-choice';
import type { CrossSkuKind } from './engine/cross-sku-schemes';
import { choiceRows, type ChoiceRow } from './scheme-choice-rows';

/**
 * Lists the sets of products that compete for a price, for free goods or for a discount, and gives back
 * the one that the user picks, under the name of its kind; an empty record when none shall apply.
 */
@Component({
  selector: 'app-scheme-choice-dialog',
  imports: [Figure, FooterButton, ReturnButton, ScreenFrame],
  templateUrl: './scheme-choice-dialog.html',
  styleUrl: './scheme-choice-dialog.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SchemeChoiceDialog {
  readonly kind = input.required<CrossSkuKind>();
  readonly data = input.required<CrossSkuChoice[]>();

  private readonly navigation = inject(Navigation);
  protected readonly value_label = inject(LanguageService).current();
  /**
   * Read once, when the dialog is created; without a data set it is empty and a price row shows no
   * currency.
   */
  private readonly currency = AppState.dataInfo?.merchant_info?.currency_code ?? '';

  /**
   * The inputs are read inside the function, since Angular throws when a required input is read
   * before it has its value.
   */
  protected readonly rows = viewOf(() =>
    choiceRows(this.data(), this.currency, moneyTextOf(AppState.dataInfo ?? {})),
  );
  protected readonly selected = signal<ChoiceRow | undefined>(undefined);
  protected readonly title = computed(() => this.value_label[`${this.kind()}_scheme`]);
  protected readonly valueHeading = computed(() => {
    const { price, offer_scheme, discount } = this.value_label;
    // The kinds are the keys of this record, so 'offer' finds the label that is called
    // `offer_scheme`.
    return { price, offer: offer_scheme, discount }[this.kind()];
  });

  protected done(): Promise<void> {
    // Needs a selected row: the `!` quiets the compiler but does not help at run time.
    return this.close(this.selected()!.choice);
  }

  protected leave(): Promise<void> {
    return this.close({});
  }

  private close(choice: CrossSkuChoice | object): Promise<void> {
    // Name and key change together: 'offer' closes `CrossSkuOfferChoiceDialog` with
    // `offer_select`, as `Screens` declares it.
    switch (this.kind()) {
      case 'price':
        return this.navigation.close('CrossSkuPriceChoiceDialog', { price_select: choice });
      case 'offer':
        return this.navigation.close('CrossSkuOfferChoiceDialog', { offer_select: choice });
      case 'discount':
        return this.navigation.close('CrossSkuDiscountChoiceDialog', { discount_select: choice });
    }
  }
}
