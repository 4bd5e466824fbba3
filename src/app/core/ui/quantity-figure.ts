import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import { formatNumberDot } from '../text/money';

/** A quantity with its whole part large; its decimals and, below them, its unit stand small beside it. */
@Component({
  selector: 'app-quantity-figure',
  template: `
    <b [class.long]="parts().whole.length > 4">{{ parts().whole }}</b>
    <span>
      <span>{{ parts().decimals }}</span>
      <small class="clamped">{{ unit() }}</small>
    </span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: flex-end;
      gap: var(--app-gap-xs);
      min-width: 0;
      font-size: var(--app-text-xs);
      line-height: 1.35;
      text-align: start;
    }

    b {
      flex: none;
      font-size: var(--app-text-figure);
      font-weight: 600;
      line-height: 1.1;
    }

    /* From 1,000 on: its unit needs room, too. */
    .long {
      font-size: var(--app-text-l);
    }

    span {
      min-width: 0;
    }

    span span {
      display: block;
    }

    small {
      --lines: 1;

      color: var(--app-ink-soft);
      font-size: inherit;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuantityFigure {
  /** As `format_number_money` writes it. */
  readonly quantity = input.required<string>();
  readonly unit = input<string | undefined>('');

  protected readonly parts = computed(() => {
    const { before_dot, after_dot } = formatNumberDot(this.quantity());
    // A merchant without decimals has no point in any number.
    return before_dot
      ? { whole: before_dot, decimals: after_dot }
      : { whole: after_dot, decimals: '' };
  });
}
