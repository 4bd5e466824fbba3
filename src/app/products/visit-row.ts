import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
} from '@angular/core';

import { ProductPhotoPlaceholder } from '../core/ui/product-photo-placeholder';

/**
 * What a visit looks at, as a row that can be tapped. What the visit has of it is at the row's end, with `aside` in
 * its last line, or with `foot` below it all. Its first two lines have the room at their end to themselves: what comes
 * there and in the last line leaves the row as high as it was.
 */
@Component({
  selector: 'button[app-visit-row]',
  imports: [ProductPhotoPlaceholder],
  template: `
    <app-product-photo-placeholder [photo]="photo()" />
    <span class="about">
      <b class="clamped" [class.foreign]="isForeign()">{{ heading() }}</b>
      <span class="clamped">{{ name() }}</span>
    </span>
    <span class="more">
      <small class="clamped">{{ details() }}</small>
      <ng-content select="[aside]" />
    </span>
    <span class="state"><ng-content /></span>
    <span class="foot"><ng-content select="[foot]" /></span>
  `,
  host: { type: 'button' },
  styles: `
    :host {
      display: grid;
      grid-template: auto 1fr / auto minmax(0, 1fr) auto;
      gap: 0 var(--app-gap-s);
      width: 100%;
      min-height: 64px;
      padding: var(--app-gap-s) var(--app-gap-m);
      background: none;
      color: var(--app-ink);
      font-size: var(--app-text-s);
      text-align: start;
    }

    :host(:active) {
      background: var(--app-primary-pale);
    }

    app-product-photo-placeholder {
      grid-row: span 2;
    }

    .about {
      --lines: 3;
    }

    b {
      font-size: var(--app-text);
      font-weight: 600;
    }

    .foreign {
      color: var(--app-danger);
    }

    .state {
      display: flex;
      grid-area: 1 / 3 / span 2;
      flex-direction: column;
      align-items: flex-end;
      min-width: var(--state, 0);
      max-width: 40vw;
      text-align: end;
      overflow-wrap: anywhere;
    }

    .more {
      display: flex;
      grid-area: 2 / 2;
      gap: var(--app-gap-s);
    }

    :host:has([aside]) .state {
      grid-row-end: 2;
    }

    :host:has([aside]) .more {
      grid-column-end: -1;
    }

    .foot {
      grid-column: 1 / -1;
      min-width: 0;
    }

    small {
      --lines: 1;

      flex: 1;
      color: var(--app-ink-soft);
      font-size: var(--app-text-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VisitRow {
  readonly photo = input<string>();
  /** In bold, and in red when it is not the merchant's own. */
  readonly heading = input.required<string>();
  readonly isForeign = input(false, { transform: booleanAttribute });
  readonly code = input<string>();
  readonly name = input<string>();
  readonly group = input<string>();
  protected readonly details = computed(() =>
    [this.code(), this.group()].filter(Boolean).join(' · '),
  );
}
