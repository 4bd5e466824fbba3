/*
 * Lists the products that can be returned, marks those for which the visit has returned items, and
 * emits the product that is tapped. The products are read from AppState.dataInfo once at
 * construction; the product group, the search text and the visit's sections are signals that build
 * the rows again when they change. The component only reads the visit.
 */
import { ChangeDetectionStrategy, Component, computed, inject, output } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { AppState } from '../../core/state/app-state';
import { TextSearch } from '../../core/text/text-search';
import { EndlessList } from '../../core/ui/endless-list';
import { ListRow } from '../../core/ui/list-row';
import { StateMark } from '../../core/ui/state-mark';
import { entries, hasMembers } from '../../records/keyed';
import type { ReturnableProduct } from '../../records/visit-lookups';
import { OutletVisit } from '../outlet-visit';
import { ListFilter } from '../../products/list-filter';
import { NothingFound } from '../../products/nothing-found';
import { VisitRow } from '../../products/visit-row';

/**
 * A product is found by its EAN key, its name or its code, the same three texts that its row
 * displays.
 */
const search = new TextSearch<ReturnableProduct>(({ pro_key_ean, pro_name, pro_code }) => [
  pro_key_ean,
  pro_name,
  pro_code,
]);

/** The products that the outlet may hand back; a mark tells which it does. */
@Component({
  selector: 'app-return-list',
  imports: [EndlessList, ListRow, NothingFound, StateMark, VisitRow],
  template: `
    <div class="heads">
      <span>{{ value_label.sku }}</span>
    </div>
    <app-endless-list [order]="filter.order()" [held]="filter.held()">
      <button
        *appRow="let row of r_and_o(); key: 'id'"
        app-visit-row
        [photo]="row.product.photo"
        [heading]="row.product.pro_code"
        [code]="row.product.pro_key_ean"
        [name]="row.product.pro_name"
        [group]="row.product.pro_group_name"
        (click)="opened.emit(row.product)"
      >
        @if (row.isReturned) {
          <app-state-mark [label]="value_label.yes" />
        }
      </button>
    </app-endless-list>
    @if (!r_and_o().length) {
      <app-nothing-found [what]="value_label.r_and_o" />
    }
  `,
  styleUrl: './visit-list.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReturnList {
  readonly opened = output<ReturnableProduct>();

  private readonly visit = inject(OutletVisit);
  protected readonly filter = inject(ListFilter);
  protected readonly value_label = inject(LanguageService).current();
  private readonly products = entries(AppState.dataInfo?.R_and_O).map(([, product]) => product);
  /**
   * All three signals are read before the filtering, so each is tracked even when no product gets
   * as far as using it. The search test is also made once per run and not once per product.
   */
  protected readonly r_and_o = computed(() => {
    const { r_and_o } = this.visit.sections();
    const idSkuGroup = this.filter.idSkuGroup();
    const isFound = search.finds(this.filter.text());
    // An empty group lets every product through. The id is turned into text because the filter
    // holds text: 12 has to match '12' under a strict comparison.
    return this.products
      .filter((product) => !idSkuGroup || String(product.pro_group_id) === idSkuGroup)
      .filter(isFound)
      .map((product) => ({
        id: product.pro_id,
        product,
        isReturned: hasMembers(r_and_o[`_${product.pro_id}`]?.list_item),
      }));
  });
}
