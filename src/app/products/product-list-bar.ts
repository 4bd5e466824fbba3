/*
 * Lays out the search box and the group chips above a product list and passes what the user types
 * or chooses on to the injected ListFilter. The filter's signals are bound back into both, so a
 * reset made elsewhere reaches them too. Only the wish to scan leaves as an event, for the parent
 * to handle.
 */
import {
  ChangeDetectionStrategy,
  Component,
  effect,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';

import { type Chip, Chips } from '../core/ui/chips';
import { SearchBox } from '../core/ui/search-box';
import { ListFilter } from './list-filter';

/** The search and the groups above a list of products. What is put into it stands between them. */
@Component({
  selector: 'app-product-list-bar',
  imports: [Chips, SearchBox],
  template: `
    @if (isShowSearch()) {
      <app-search-box
        [text]="filter.text()"
        [canScan]="canScan()"
        (textChange)="filter.search($event)"
        (scan)="scan.emit()"
      />
    }
    <ng-content />
    @if (groups().length) {
      <app-chips
        [class.narrows]="filter.idSkuGroup()"
        [chips]="groups()"
        [value]="filter.idSkuGroup()"
        (chosen)="filter.clickSkuGroup($event)"
      />
    }
  `,
  host: { class: 'list-bar', '[class.searching]': 'isShowSearch()' },
  styles: `
    :host {
      display: flow-root;
    }

    app-search-box {
      margin: var(--app-gap-xs) var(--app-gap-m);
    }

    /* With the keyboard open, what is found needs the room. */
    @media (max-height: 480px) {
      :host(.searching) app-chips:not(.narrows) {
        display: none;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductListBar {
  readonly isShowSearch = input.required<boolean>();
  readonly canScan = input(true);
  readonly groups = input.required<readonly Chip[]>();
  readonly scan = output<void>();

  protected readonly filter = inject(ListFilter);
  private readonly searchBox = viewChild(SearchBox);

  constructor() {
    // The search box exists only while isShowSearch is true. The query is a signal, so the effect
    // runs again when the box appears and asks it to take the focus; until then the query gives
    // undefined.
    effect(() => this.searchBox()?.focus());
  }
}
