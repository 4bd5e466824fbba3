import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ProductPhotoPlaceholder } from '../core/ui/product-photo-placeholder';

/**
 * What a visit looks at, as a row that can be tapped; what the visit has of it is at the row's end, or with
 * `foot` below it all.
 */
@Component({
  selector: 'button[app-visit-row]',
  imports: [ProductPhotoPlaceholder],
  template: `
    <app-product-photo-placeholder [photo]="photo()" />
    <span class="about">
      <span class="title">
        <b class="clamped" [class.foreign]="isForeign()">{{ heading() }}</b>
        <small>{{ code() }}</small>
      </span>
      @if (name()) {
        <span class="name clamped">{{ name() }}</span>
      }
      @if (group()) {
        <small class="clamped">{{ group() }}</small>
      }
      <ng-content select="[below]" />
    </span>
    <span class="state"><ng-content /></span>
    <ng-content select="[foot]" />
  `,
  host: { type: 'button' },
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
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

    .about {
      display: flex;
      flex: 1;
      flex-direction: column;
      min-width: 0;
    }

    .title {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      gap: 0 var(--app-gap-s);
    }

    b {
      --lines: 3;

      font-size: var(--app-text);
      font-weight: 600;
    }

    .foreign {
      color: var(--app-danger);
    }

    .name {
      --lines: 3;
    }

    small {
      --lines: 1;

      color: var(--app-ink-soft);
      font-size: var(--app-text-xs);
    }

    .state {
      display: flex;
      flex: none;
      flex-direction: column;
      align-items: flex-end;
      max-width: 40%;
      text-align: end;
      overflow-wrap: anywhere;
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
}
