/*
 * Shows the stored promotions page by page and lets the user fetch them again. The data set is
 * read once when the screen is created; from it and the filter inputs `gratis_list` computes the
 * groups, either by product or by sets of products. `page` picks the group, and `rows` follows
 * from it. After a download the screen is opened afresh instead of being updated.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';

import { Navigation } from '../core/navigation/navigation';
import { AppState } from '../core/state/app-state';
import { EmptyState } from '../core/ui/empty-state';
import { EndlessList } from '../core/ui/endless-list';
import { Figure } from '../core/ui/figure';
import { FooterButton } from '../core/ui/footer-button';
import { Icon } from '../core/ui/icon';
import { ListRow } from '../core/ui/list-row';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { Swipe } from '../core/ui/swipe';
import { OfferSchemeDownload } from '../downloads/offer-scheme-download';
import { valuesOf } from '../records/keyed';
import { by_sku, cross_sku } from './promotion-catalogue';

/** The merchant's trade promotions as they are on the phone, one page for each group. */
@Component({
  selector: 'page-promotion',
  imports: [
    EmptyState,
    EndlessList,
    Figure,
    FooterButton,
    Icon,
    ListRow,
    ReturnButton,
    ScreenFrame,
    Swipe,
  ],
  templateUrl: './trade-promotion-catalog-screen.html',
  styleUrl: './trade-promotion-catalog-screen.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradePromotionCatalogScreen {
  readonly id_gratis_group = input<string>();
  readonly id_gratis_chart = input<string>();
  /** "YYYY-MM-DD" */
  readonly date_from = input<string>();
  readonly date_to = input<string>();

  protected readonly navigation = inject(Navigation);
  private readonly download = inject(OfferSchemeDownload);
  /** A download always opens a new catalogue: this one never changes. */
  private readonly data = AppState.dataInfo ?? {};
  /**
   * Without this mark the list by product stays empty, while the list by sets does not ask for it.
   */
  protected readonly isComplete = Boolean(this.data.success);

  protected readonly isByCrossSku = signal(false);
  /**
   * Reads its signals inside, so a changed filter or a switch of the list computes the groups
   * again.
   */
  protected readonly gratis_list = computed(() => {
    const filter = {
      id_gratis_group: this.id_gratis_group(),
      id_gratis_chart: this.id_gratis_chart(),
      date_from: this.date_from(),
      date_to: this.date_to(),
    };
    if (this.isByCrossSku()) return cross_sku(this.data, filter);
    return this.isComplete ? by_sku(this.data, filter) : [];
  });
  protected readonly hasCrossSku = valuesOf(this.data.gratis_promotion_cross_sku).length > 0;

  protected readonly page = signal(0);
  /**
   * Undefined when there are no groups; the rows are then empty.
   */
  protected readonly group = computed(() => this.gratis_list()[this.page()]);
  protected readonly rows = computed(() => this.group()?.rows() ?? []);
  /**
   * `read` asks for the host element in place of the component, as `turn` animates it.
   */
  private readonly list = viewChild<EndlessList, ElementRef<HTMLElement>>(EndlessList, {
    read: ElementRef,
  });

  protected show(isByCrossSku: boolean): void {
    this.isByCrossSku.set(isByCrossSku);
    // The other list may have fewer pages, so the old page number cannot be kept.
    this.page.set(0);
  }

  protected turn(pages: 1 | -1): void {
    // Stops at both ends: from page 0 a turn by -1 looks at index -1, which is undefined.
    if (!this.gratis_list()[this.page() + pages]) return;
    this.page.update((page) => page + pages);
    // Forward, the list slides in from 48px to the right, backward from the left. The empty last
    // frame stands for the element's own style.
    const from = { transform: `translateX(${pages * 48}px)`, opacity: 0 };
    this.list()?.nativeElement.animate([from, {}], { duration: 180, easing: 'ease-out' });
  }

  protected async downloadGratis(): Promise<void> {
    if (await this.download.downloadGratis()) {
      // Reached only when the download reports success; the new screen then reads
      // `AppState.dataInfo` again.
      await this.navigation.root('TradePromotionCatalogScreen');
    }
  }
}
