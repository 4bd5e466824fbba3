import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  model,
} from '@angular/core';

import { AmountRows, type AmountRow } from '../core/ui/amount-rows';

/** So many lines of the sale have to be in sight above the totals. */
const LEAST_LINES = 2;

/**
 * The totals below the lines of a sale. They stay in sight while the lines scroll; where the screen is too short for
 * both, or the letters are large, they scroll with them. What the screen then shows in their place takes room from the
 * lines, so that the two layouts never alternate.
 */
@Component({
  selector: 'app-sale-totals',
  imports: [AmountRows],
  template: `<app-amount-rows [rows]="rows()" />`,
  host: { '[class.short]': 'isShort()' },
  styles: `
    :host {
      --row-gap: 0;

      position: sticky;
      bottom: 0;
      z-index: 5;
      display: block;
      padding: var(--app-gap-xs) var(--app-gap);
      background: var(--app-surface);
      box-shadow: 0 -1px 0 var(--app-line);
    }

    :host(.short) {
      position: static;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SaleTotals {
  readonly rows = input.required<readonly AmountRow[]>();
  /** Whether they scroll with the lines. */
  readonly isShort = model(false);

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const destroyed = inject(DestroyRef);
    afterNextRender(() => {
      const content = host.closest<HTMLElement>('ion-content')!;
      const observer = new ResizeObserver(() => {
        const room = content.offsetHeight - host.offsetHeight - heightOf('.list-bar', content);
        const isShort = room < LEAST_LINES * heightOfLine(content);
        this.isShort.set(isShort);
        // A line that is scrolled to must not lie beneath them.
        content.style.setProperty('--covered', isShort ? '0' : `${host.offsetHeight}px`);
      });
      observer.observe(content);
      observer.observe(host);
      destroyed.onDestroy(() => observer.disconnect());
    });
  }
}

/** Without its free goods: they come and go with its quantity. */
function heightOfLine(content: HTMLElement): number {
  const line = 'app-sale-line-row:first-of-type';
  return heightOf(line, content) - heightOf(`${line} .free`, content);
}

function heightOf(part: string, content: HTMLElement): number {
  return content.querySelector<HTMLElement>(part)?.offsetHeight ?? 0;
}
