/*
 * Tells the user that a list has no rows, and offers a button to clear the filter when a search
 * text or a group is set. The button resets the injected ListFilter, which empties both, so the
 * button itself then goes away.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { EmptyState } from '../core/ui/empty-state';
import { MainButton } from '../core/ui/main-button';
import { ListFilter } from './list-filter';

/** Is shown in place of a list without rows; what hides them can be taken away. */
@Component({
  selector: 'app-nothing-found',
  imports: [EmptyState, MainButton],
  template: `
    <app-empty-state picture="products">
      {{ what() }}: 0
      @if (isFiltered()) {
        <button app-main-button second (click)="filter.reset()">{{ value_label.clear }}</button>
      }
    </app-empty-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NothingFound {
  readonly what = input.required<string>();

  /**
   * ListFilter is not provided in root, so something above this component has to provide it.
   */
  protected readonly filter = inject(ListFilter);
  protected readonly value_label = inject(LanguageService).current();
  protected readonly isFiltered = computed(() => this.filter.text() || this.filter.idSkuGroup());
}
