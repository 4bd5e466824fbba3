import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { Navigation } from '../../core/navigation/navigation';
import { SideMenus } from '../../core/navigation/side-menus';
import { AppState } from '../../core/state/app-state';
import { ChoiceField } from '../../core/ui/choice-field';
import { MainButton } from '../../core/ui/main-button';
import { entries } from '../../records/keyed';
import type { Choice } from '../../records/lookups';
import type { Product } from '../../records/schemes';
import { FilterChoices } from './filter-choices';
import { choiceOf, filterOf, toggled } from './sale-revenue-report-filter';

/** Chooses what the sale-revenue report shows, and opens it anew. */
@Component({
  selector: 'app-sale-revenue-filter',
  imports: [ChoiceField, MainButton],
  templateUrl: './sale-revenue-filter.html',
  styleUrls: ['./filter-form.css', './sale-revenue-filter.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SaleRevenueFilter {
  private readonly menus = inject(SideMenus);
  private readonly navigation = inject(Navigation);
  protected readonly choices = inject(FilterChoices);

  protected readonly value_label = inject(LanguageService).current();
  protected readonly list_sku_group = skus('sku_group');
  protected readonly list_sku = skus('data_product');

  private readonly before = choiceOf(AppState.filterSearchAnalyticSaleRevenue);
  protected readonly groups = signal(this.before.groups);
  protected readonly items = signal(this.before.items);
  protected readonly isAmount = signal(this.before.isAmount);

  protected fun_check_sku_group(id: string): void {
    this.groups.update((ticks) => toggled(ticks, id));
  }

  protected fun_check_sku(id: string): void {
    this.items.update((ticks) => toggled(ticks, id));
  }

  /** The single boxes keep their ticks. */
  protected tickAll(list: typeof this.groups): void {
    list.update(({ all, ids }) => ({ all: !all, ids }));
  }

  protected searchReportAnalyticsSaleRevenue(): Promise<void> {
    const choice = {
      year: this.choices.id_select_year(),
      isAmount: this.isAmount(),
      groups: this.groups(),
      items: this.items(),
    };
    AppState.filterSearchAnalyticSaleRevenue = filterOf(choice, {
      groups: this.list_sku_group.map(({ id }) => id),
      items: this.list_sku.map(({ id }) => id),
    });
    return this.menus.closeAnd(() => this.navigation.reopenTop('SaleRevenueReportScreen'));
  }
}

function skus(member: 'sku_group' | 'data_product'): Choice[] {
  return entries<Choice | Product>(AppState.dataInfo?.[member]).map(([, { id, name }]) => ({
    id: String(id),
    name,
  }));
}
