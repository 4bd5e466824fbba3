import { ChangeDetectionStrategy, Component, inject } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { SideMenus } from '../core/navigation/side-menus';
import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import { funGetDate } from '../core/text/dates';
import { ChoiceField } from '../core/ui/choice-field';
import { DateField } from '../core/ui/date-field';
import { MainButton } from '../core/ui/main-button';
import { OfferSchemeDownload } from '../downloads/offer-scheme-download';
import { FilterChoices } from '../home/reports/filter-choices';
import { entries } from '../records/keyed';

/** Narrows the catalogue of trade promotions, or downloads the offer schemes again. */
@Component({
  selector: 'app-trade-promotion-filter',
  imports: [ChoiceField, DateField, MainButton],
  templateUrl: './trade-promotion-filter.html',
  styleUrl: '../home/reports/filter-form.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradePromotionFilter {
  private readonly menus = inject(SideMenus);
  private readonly navigation = inject(Navigation);
  private readonly schemes = inject(OfferSchemeDownload);
  protected readonly choices = inject(FilterChoices);

  protected readonly value_label = inject(LanguageService).current();
  private readonly all = { value: '', text: this.value_label.all };

  protected readonly groups = [
    ...entries(AppState.dataInfo?.gratis_group).map(([, { id, code, name }]) => ({
      value: String(id),
      text: `${code} (${name})`,
    })),
    this.all,
  ];
  protected readonly codes = viewOf(() => [
    ...entries(AppState.dataInfo?.gratis_chart)
      .filter(([, { g_id }]) => String(g_id) === this.choices.groupOfCodes())
      .map(([, { id, code, description }]) => ({
        value: String(id),
        text: `${code} (${description})`,
      })),
    this.all,
  ]);
  protected readonly today = funGetDate();

  /** "All" leaves the offered codes and the chosen one as they are. */
  protected gratis_group_change(group: string): void {
    this.choices.id_select_gratis_group.set(group);
    if (!group) return;
    this.choices.groupOfCodes.set(group);
    this.choices.id_select_gratis_chart.set('');
  }

  protected searchGratis(): Promise<void> {
    const search = {
      id_gratis_group: this.choices.id_select_gratis_group(),
      id_gratis_chart: this.choices.id_select_gratis_chart(),
      date_from: this.choices.id_date_from_promotion() ?? this.today,
      date_to: this.choices.id_date_to_promotion() ?? this.today,
    };
    return this.menus.closeAnd(() =>
      this.navigation.reopenTop('TradePromotionCatalogScreen', search),
    );
  }

  protected download_gratis(): Promise<void> {
    return this.menus.closeAnd(async () => {
      if (await this.schemes.download_gratis_post()) {
        await this.navigation.reopenTop('TradePromotionCatalogScreen');
      }
    });
  }
}
