/*
 * Shows a searchable list of options and hands the chosen one back to whoever opened the dialog.
 * The options come in as keyed records, become a list of keys and items, and are narrowed by the
 * text in search_data. Either way out closes the dialog with a status, 1 for a choice and 0 for
 * none.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';

import { Navigation } from '../../core/navigation/navigation';
import { TextSearch } from '../../core/text/text-search';
import { EmptyState } from '../../core/ui/empty-state';
import { EndlessList } from '../../core/ui/endless-list';
import { ListRow } from '../../core/ui/list-row';
import { ReturnButton } from '../../core/ui/return-button';
import { ScreenFrame } from '../../core/ui/screen-frame';
import { SearchBox } from '../../core/ui/search-box';
import { entries, type Keyed } from '../../records/keyed';
import type { OptionItem } from './option-item';

/** Lets the user choose one of the many options of a form's field. */
@Component({
  selector: 'page-modal-select-option',
  imports: [EmptyState, EndlessList, ListRow, ReturnButton, ScreenFrame, SearchBox],
  templateUrl: './option-picker-dialog.html',
  styleUrl: './option-picker-dialog.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OptionPickerDialog {
  readonly data = input.required<Keyed<OptionItem>>();
  readonly title_top = input.required<string>();
  readonly title_bottom = input.required<string>();

  private readonly navigation = inject(Navigation);
  private readonly search = new TextSearch<OptionItem>(({ s_name, key_code }) => [
    s_name,
    key_code,
  ]);
  protected readonly search_data = signal('');
  /**
   * Depends on data alone, so typing in the search box filters this list again without rebuilding
   * it.
   */
  private readonly dataListSearch = computed(() =>
    entries(this.data()).map(([key, item]) => ({ key, item })),
  );
  protected readonly data_list = computed(() => {
    // The search text is turned into a test once, and that test then runs on each item.
    const isFound = this.search.finds(this.search_data());
    return this.dataListSearch().filter(({ item }) => isFound(item));
  });

  /**
   * An option with an empty id is a choice too and closes with status 1, so the opener has to go
   * by the status and not by the id.
   */
  protected done(data: OptionItem): Promise<void> {
    return this.navigation.close('OptionPickerDialog', { status: 1, data });
  }

  protected leave(): Promise<void> {
    return this.navigation.close('OptionPickerDialog', { status: 0 });
  }
}
