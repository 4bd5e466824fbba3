import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Names the product whose numbers are typed below. */
@Component({
  selector: 'app-product-heading',
  template: `
    <h2>
      <span class="clamped">{{ name() }}</span>
    </h2>
    <p>
      <span class="clamped">{{ about().join(' ') }}</span>
    </p>
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }

    h2 {
      --lines: 3;
    }

    p {
      color: var(--app-ink-soft);
      font-size: var(--app-text-s);
    }

    /* On a low screen the keys stay in reach. */
    @media (max-height: 500px) {
      h2,
      p {
        --lines: 1;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductHeading {
  readonly name = input.required<string>();
  /** Its code, and what else tells it from others. */
  readonly about = input.required<readonly (string | undefined)[]>();
}
