/*
 * Shows an order's state as a coloured word, with a mark beside it if the order is marked and its
 * state is not open.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';

import { StateMark } from '../core/ui/state-mark';

/** How far the delivery of an order has come, in a word. What is delivered on this phone has a mark as well. */
@Component({
  selector: 'app-order-state',
  imports: [StateMark],
  template: `
    <span>{{ text() }}</span>
    @if (marked() && state() !== 'open') {
      <app-state-mark [state]="state() === 'partly' ? 'partly' : 'done'" label="" />
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      gap: var(--app-gap-xs);
    }

    span {
      padding: 0 var(--app-gap-s);
      border-radius: var(--app-corner-s);
      background: var(--app-ink-soft);
      color: var(--app-on-color);
      font-size: var(--app-text-xs);
      font-weight: 600;
      line-height: 1.65;
      text-transform: uppercase;
    }

    :host(.partly) span {
      background: var(--app-accent);
    }

    :host(.done) span {
      background: var(--app-success);
    }
  `,
  host: { '[class]': 'state()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderStateBadge {
  /**
   * Also the class of the host, which picks the colour: 'partly' and 'done' have rules of their
   * own, while 'open' keeps the soft ink of the plain span. A renamed state needs its style rule
   * renamed too.
   */
  readonly state = input.required<'open' | 'partly' | 'done'>();
  readonly text = input.required<string>();
  readonly marked = input(false, { transform: booleanAttribute });
}
