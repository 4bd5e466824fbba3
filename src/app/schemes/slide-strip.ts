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

import { afterPaint } from '../core/screen/after-paint';
import type { ReachedTiers } from './engine/reached-tiers';
import type { SchemeSlide } from './scheme-slides';
import { SetSlide } from './set-slide';
import { TierSlide } from './tier-slide';

/** Schemes for a product beside each other, to be swiped through. What is put into it is the last slide. */
@Component({
  selector: 'app-slide-strip',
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
  styleUrl: './slide-strip.css',
  host: { '(scrollend)': 'showShort()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SlideStrip {
  readonly slides = input.required<readonly SchemeSlide[]>();
  readonly reached = input.required<ReachedTiers>();

  /** They come one by one, so that the dialog answers meanwhile: it shows no more than the first at once. */
  private readonly count = linkedSignal<unknown, number>({
    source: this.slides,
    computation: (_, before) => (before ? 1 : 0),
  });
  protected readonly shown = computed(() => this.slides().slice(0, this.count()));
  protected readonly isWhole = computed(() => this.count() >= this.slides().length);

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    effect(() => {
      this.slides();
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
