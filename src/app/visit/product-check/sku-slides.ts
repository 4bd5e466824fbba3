import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
} from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { afterPaint } from '../../core/screen/after-paint';
import { AppState } from '../../core/state/app-state';
import { moneyTextOf } from '../../records/money-text';
import type { ReachedTiers } from '../../schemes/engine/reached-tiers';
import type { SkuSchemes } from '../../schemes/engine/sku-schemes';
import { schemeSlides } from '../../schemes/scheme-slides';
import { SetSlide } from '../../schemes/set-slide';
import { TierSlide } from '../../schemes/tier-slide';

/** The schemes for a product beside each other, to be swiped through. What is put into it is the last slide. */
@Component({
  selector: 'app-sku-slides',
  imports: [SetSlide, TierSlide],
  template: `
    @for (slide of shown(); track slide.title) {
      @if (slide.tiers) {
        <app-tier-slide [slide]="slide" [reached]="reached()" />
      } @else {
        <app-set-slide [slide]="slide" />
      }
    }
    @if (isWhole()) {
      <div><ng-content /></div>
    }
  `,
  styleUrl: './sku-slides.css',
  host: { '(scrollend)': 'showShort()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SkuSlides {
  readonly schemes = input.required<SkuSchemes>();
  readonly reached = input.required<ReachedTiers>();
  readonly currency = input.required<string>();
  readonly unit = input.required<string>();
  readonly is_EA = input.required<number>();

  private readonly value_label = inject(LanguageService).current();
  private readonly money = moneyTextOf(AppState.dataInfo ?? {});
  private readonly slides = computed(() =>
    schemeSlides(this.schemes(), {
      value_label: this.value_label,
      money: this.money,
      currency: this.currency(),
      unit: this.unit(),
      is_EA: this.is_EA(),
    }),
  );

  /** They come one by one, so that the dialog answers meanwhile: it shows no more than the first at once. */
  private readonly count = linkedSignal<number, number>({
    source: this.is_EA,
    computation: (_, before) => (before ? 1 : 0),
  });
  protected readonly shown = computed(() => this.slides().slice(0, this.count()));
  protected readonly isWhole = computed(() => this.count() >= this.slides().length);

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    effect(() => {
      this.is_EA();
      this.host.scrollLeft = 0;
    });
    effect(() => {
      this.count();
      if (!this.isWhole()) void afterPaint().then(() => this.count.update((count) => count + 1));
    });
  }

  /** From the end of a long slide, nothing of a short one beside it would be seen. */
  protected showShort(): void {
    const middle = this.host.clientWidth / 2;
    const slide = [...this.host.children].find(
      (child) => child.getBoundingClientRect().right > middle,
    );
    const top = this.host.closest('ion-content')?.getBoundingClientRect().top ?? 0;
    if (slide && slide.getBoundingClientRect().bottom <= top) {
      slide.scrollIntoView({ behavior: 'smooth', block: 'nearest', inline: 'nearest' });
    }
  }
}
