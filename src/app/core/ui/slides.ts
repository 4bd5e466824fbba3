import { NgTemplateOutlet } from '@angular/common';
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  untracked,
} from '@angular/core';

import { inParts } from '../screen/in-parts';
import { ListRow } from './list-row';

/**
 * What lies beside each other, to be swiped through. What is put into it otherwise is the last slide.
 *
 *     <app-slides>
 *       <app-tier-slide *appRow="let slide of slides(); key: 'title'" [slide]="slide" />
 *     </app-slides>
 */
@Component({
  selector: 'app-slides',
  imports: [NgTemplateOutlet],
  template: `
    @for (slide of shown(); track slide[slides().appRowKey()]; let index = $index) {
      <div>
        <ng-container
          [ngTemplateOutlet]="slides().template"
          [ngTemplateOutletContext]="{ $implicit: slide, index }"
        />
      </div>
    }
    @if (isWhole()) {
      <div><ng-content /></div>
    }
  `,
  styleUrl: './slides.css',
  host: { '(scrollend)': 'showShort()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Slides {
  /** With which it opens. */
  readonly first = input(0);

  protected readonly slides = contentChild.required<ListRow<Record<PropertyKey, unknown>>>(ListRow);
  private readonly all = computed(() => this.slides().appRowOf());
  /** They come one by one, so that the screen answers meanwhile: it shows no more than the first at once. */
  private readonly count = linkedSignal<unknown, number>({
    source: this.all,
    computation: (_, before) => (before ? untracked(this.first) + 1 : 0),
  });
  private readonly parts = inParts(
    this.all,
    this.count,
    (count) => Math.max(count, this.first()) + 1,
  );
  protected readonly shown = this.parts.shown;
  readonly isWhole = this.parts.isWhole;

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    effect(() => {
      this.all();
      this.host.scrollLeft = 0;
    });
    afterRenderEffect(() => {
      const first = this.first();
      if (first && this.count() === first + 1) this.show(first);
    });
  }

  show(index: number): void {
    this.host.children[index]?.scrollIntoView({ behavior: 'smooth', block: 'nearest' });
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
