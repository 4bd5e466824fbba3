import { ChangeDetectionStrategy, Component, inject, input, model, output } from '@angular/core';

import { LanguageService } from '../labels/language-service';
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
 * the panel is closed; the screen judges them when it gets `sort`, and closes the panel.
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
  readonly sort = output<void>();
  readonly closed = output<void>();

  protected readonly value_label = inject(LanguageService).current();
  protected readonly directions = ['a_z', 'z_a'] as const;

  /** A second tap takes the tick away again. */
  protected tick(direction: SortDirection): void {
    this.direction.update((before) => (before === direction ? '' : direction));
  }
}
