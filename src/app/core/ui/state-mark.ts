import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import { Icon } from './icon';

/** What is still open has no mark. */
export type WorkState = 'done' | 'partly' | 'refused';

/** How far something has come, in a row, a tab or a tile. */
@Component({
  selector: 'app-state-mark',
  imports: [Icon],
  template: `<app-icon [name]="icon()" />`,
  host: { role: 'img', '[attr.aria-label]': 'label()', '[class]': 'state()' },
  styles: `
    :host {
      display: inline-grid;
      flex: none;
      border: 2px solid var(--app-surface);
      border-radius: 50%;
      background: var(--app-success);
      color: var(--app-on-color);
    }

    :host(.partly) {
      background: var(--app-accent);
    }

    :host(.refused) {
      background: var(--app-danger);
    }

    app-icon {
      --icon: 16px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StateMark {
  readonly state = input<WorkState>('done');
  /** The state in words. */
  readonly label = input.required<string>();
  protected readonly icon = computed(() => (this.state() === 'refused' ? 'cross' : 'tick'));
}
