import { ChangeDetectionStrategy, Component, inject, input, model, output } from '@angular/core';

import { LanguageService } from '../labels/language-service';
import { Dialogs } from '../overlays/dialogs';
import { FooterButton } from './footer-button';
import { Panel } from './panel';
import { ReturnButton } from './return-button';

export interface SortKey {
  value: string;
  text: string;
}

/** The direction of an order; empty while none is chosen. */
export type SortDirection = 'a_z' | 'z_a' | '';

/**
 * The panel in which a list's order is chosen: one key and one direction. Both stay as they were chosen when
 * the panel is closed. With `sort` the screen gets a whole order, and closes the panel.
 */
@Component({
  selector: 'app-sort-panel',
  imports: [FooterButton, Panel, ReturnButton],
  templateUrl: './sort-panel.html',
  styleUrl: './sort-panel.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SortPanel {
  readonly keys = input.required<readonly SortKey[]>();
  /** The value of the chosen key; empty while none is chosen. */
  readonly key = model('');
  readonly direction = model<SortDirection>('');
  /** What the user is told while one of the two is missing. */
  readonly missing = input<{ key: string; direction: string }>();
  readonly sort = output<void>();
  readonly closed = output<void>();

  protected readonly value_label = inject(LanguageService).current();
  protected readonly directions = ['a_z', 'z_a'] as const;
  private readonly dialogs = inject(Dialogs);

  /** A second tap takes the tick away again. */
  protected tick(direction: SortDirection): void {
    this.direction.update((before) => (before === direction ? '' : direction));
  }

  protected async submit(): Promise<void> {
    const { invalid_sort_by, invalid_order_by } = this.value_label;
    const missing = this.missing();
    if (!this.key()) return this.dialogs.alert(missing?.key ?? invalid_sort_by);
    if (!this.direction()) return this.dialogs.alert(missing?.direction ?? invalid_order_by);
    this.sort.emit();
  }
}
