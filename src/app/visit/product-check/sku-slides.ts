/*
 * Turns the schemes of a product into slides and gives them to the slide strip, together with the
 * tiers reached so far. The slides are worked out again when the schemes, currency, unit or is_EA
 * change. The reached tiers go straight to the strip, so a new quantity that leaves those inputs
 * alone does not rebuild the slides.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { AppState } from '../../core/state/app-state';
import { moneyTextOf } from '../../records/money-text';
import type { ReachedTiers } from '../../schemes/engine/reached-tiers';
import type { SkuSchemes } from '../../schemes/engine/sku-schemes';
import { schemeSlides } from '../../schemes/scheme-slides';
import { SlideStrip } from '../../schemes/slide-strip';

/** All schemes for a product. What is put into it is the last slide. */
@Component({
  selector: 'app-sku-slides',
  imports: [SlideStrip],
  template: `
    <app-slide-strip [slides]="slides()" [reached]="reached()"><ng-content /></app-slide-strip>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SkuSlides {
  readonly schemes = input.required<SkuSchemes>();
  readonly reached = input.required<ReachedTiers>();
  readonly currency = input.required<string>();
  readonly unit = input.required<string>();
  readonly is_EA = input.required<number>();

  private readonly value_label = inject(LanguageService).current();
  /**
   * Evaluated once when the component is created: a dataInfo that is put in place later is not
   * picked up here.
   */
  private readonly money = moneyTextOf(AppState.dataInfo ?? {});
  protected readonly slides = computed(() =>
    schemeSlides(this.schemes(), {
      value_label: this.value_label,
      money: this.money,
      currency: this.currency(),
      unit: this.unit(),
      is_EA: this.is_EA(),
    }),
  );
}
