/*
 * Lists the reasons for returning a product, with the quantity already entered for each, and opens
 * the entry dialog for the one that is tapped. The line that comes back is put into the visit
 * here, and here the credit notes' balance is lowered by its quantity. The rows read the visit's
 * state, so they are renewed after each dialog.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { MediaFiles } from '../../core/media/media-files';
import { Navigation } from '../../core/navigation/navigation';
import { viewOf } from '../../core/screen/view-of';
import { TextSearch } from '../../core/text/text-search';
import { EndlessList } from '../../core/ui/endless-list';
import { ListRow } from '../../core/ui/list-row';
import { ReturnButton } from '../../core/ui/return-button';
import { ScreenFrame } from '../../core/ui/screen-frame';
import { SearchBox } from '../../core/ui/search-box';
import { valuesOf } from '../../records/keyed';
import type { ReturnableProduct, ReturnReason } from '../../records/visit-lookups';
import { ListFilter } from '../../products/list-filter';
import { NothingFound } from '../../products/nothing-found';
import { VisitRow } from '../../products/visit-row';
import { lowerBalances } from './credit-notes';
import { returnedFor, setReturned } from './returned-products';

/**
 * Finds a reason by its code or its name.
 */
const search = new TextSearch<ReturnReason>(({ code, name }) => [code, name]);

/** The reasons for which a product goes back, each with its quantity. */
@Component({
  selector: 'page-modalchooserando',
  imports: [EndlessList, ListRow, NothingFound, ReturnButton, ScreenFrame, SearchBox, VisitRow],
  providers: [ListFilter],
  templateUrl: './r-and-o-reason-picker-dialog.html',
  styleUrl: './r-and-o-reason-picker-dialog.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RandOReasonPickerDialog {
  readonly data = input.required<ReturnableProduct>();

  private readonly navigation = inject(Navigation);
  private readonly media = inject(MediaFiles);
  /**
   * Provided by this component, so each opened dialog has a search text of its own.
   */
  protected readonly filter = inject(ListFilter);
  protected readonly value_label = inject(LanguageService).current();

  private readonly r_and_o_list_all = viewOf(() =>
    valuesOf(this.data().list_r_and_o).map((reason) => ({
      id: reason.id,
      reason,
      qty: returnedFor(this.data(), reason)?.qty,
    })),
  );
  /**
   * Filters the prepared rows, so typing in the search does not look up the quantities again.
   */
  protected readonly r_and_o_list = computed(() => {
    const isFound = search.finds(this.filter.text());
    return this.r_and_o_list_all().filter(({ reason }) => isFound(reason));
  });

  protected async show_check_r_and_o(reason: ReturnReason): Promise<void> {
    const product = this.data();
    const result = await this.navigation.modal('RandOEntryDialog', {
      data_info: reason,
      product_info: product,
    });
    // No data means that there was no line before and none was entered, so neither balance nor
    // visit changes.
    if (result?.data) {
      // Must be read before setReturned puts the new line in its place.
      const before = returnedFor(product, reason);
      // The entry dialog has freed the former quantity, so the full new one is taken off: a
      // balance of 7 with a stored 3 becomes 10 on opening, and 6 after entering 4. A line with an
      // empty quantity takes nothing off, and the balance stays at 10.
      if (result.data.qty) lowerBalances(product, result.data.qty);
      setReturned(product, result.data);
      // Comes after the new line is set, because a recording that this line has taken over is
      // still in use.
      void this.media.discardFilesOf(before);
    }
    this.filter.clearAround(reason.id);
    // Renewed even without data, as a row shows the quantity that was read when the rows were last
    // worked out.
    this.r_and_o_list_all.refresh();
  }
}
