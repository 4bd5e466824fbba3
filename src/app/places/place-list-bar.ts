import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  inject,
  Injector,
  input,
  output,
  viewChild,
} from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { SearchBox } from '../core/ui/search-box';
import { ToolButton } from '../core/ui/tool-button';
import { PlaceList } from './place-list';

/**
 * The tools of a list of places: nearest first, sorting, and the search by text and type. What is inside the
 * element stands in the place of the search while that is closed.
 */
@Component({
  selector: 'app-place-list-bar',
  imports: [SearchBox, ToolButton],
  templateUrl: './place-list-bar.html',
  styleUrl: './place-list-bar.css',
  host: { class: 'list-bar' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlaceListBar {
  /** The map has no search and no order. */
  readonly isMap = input(false);
  /** Whether the search can be narrowed to a type. */
  readonly hasTypes = input(true);
  /** Whether the order can be chosen. */
  readonly hasSort = input(true);
  readonly locate = output<void>();
  readonly sort = output<void>();

  protected readonly list = inject(PlaceList);
  protected readonly value_label = inject(LanguageService).current();
  private readonly injector = inject(Injector);
  private readonly searchBox = viewChild(SearchBox);

  protected showFilter(): void {
    this.list.isShowSearch.update((isShown) => !isShown);
    this.list.prepareSearch();
    afterNextRender(() => this.searchBox()?.focus(), { injector: this.injector });
  }
}
