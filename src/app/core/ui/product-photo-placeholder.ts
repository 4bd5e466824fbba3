import { ChangeDetectionStrategy, Component, input, linkedSignal } from '@angular/core';

/** A product's photo; a dimmed picture icon where there is none or it cannot be loaded. */
@Component({
  selector: 'app-product-photo-placeholder',
  template: `
    @if (shown()) {
      <img [src]="shown()" alt="" loading="lazy" decoding="async" (error)="shown.set('')" />
    } @else {
      <svg viewBox="0 0 24 24" aria-hidden="true">
        <rect x="3" y="4" width="18" height="16" rx="2" />
        <circle cx="8.5" cy="9.5" r="1.5" />
        <path d="m4 18 5-5 3 3 4-5 4 5" />
      </svg>
    }
  `,
  styles: `
    :host {
      display: grid;
      flex: none;
      place-items: center;
      width: 48px;
      height: 48px;
    }

    img {
      width: 100%;
      height: 100%;
      object-fit: contain;
    }

    svg {
      width: 75%;
      fill: none;
      stroke: currentcolor;
      stroke-width: 1.5;
      stroke-linejoin: round;
      opacity: 0.4;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductPhotoPlaceholder {
  /** The photo's address; empty for none. */
  readonly photo = input.required<string | undefined>();
  protected readonly shown = linkedSignal(() => this.photo() ?? '');
}
