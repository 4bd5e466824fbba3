import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';

import type { VisitEntryParams } from '../check-in/visit-entry';
import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { CodeReader } from '../core/overlays/code-reader';
import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import { type Chip, Chips } from '../core/ui/chips';
import { FooterButton } from '../core/ui/footer-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { ToolButton } from '../core/ui/tool-button';
import type { DeliveryOutletInfo, RoutePlanTask } from '../records/places';
import type { VisitTask } from '../records/visit';
import { hasEntry, hasWork } from '../records/visit-work';
import type { CrossSkuKind } from '../schemes/engine/cross-sku-schemes';
import { load_outlet_discount_scheme } from '../schemes/engine/outlet-discount-tiers';
import { OrderInProgress } from '../schemes/order-in-progress';
import { OutletDiscountPanel } from '../schemes/outlet-discount-panel';
import { consignedStock } from './consignment/consigned-stock';
import { BrandList } from './lists/brand-list';
import { FeedbackList } from './lists/feedback-list';
import { ListFilter } from '../products/list-filter';
import { ProductList } from './lists/product-list';
import { ReturnList } from './lists/return-list';
import { ProductListBar } from '../products/product-list-bar';
import { skuGroupChips } from '../products/sku-groups';
import { OutletVisit } from './outlet-visit';
import { VisitTradeTerms } from './visit-trade-terms';
import { TradeTerms } from '../sales/trade-terms/trade-terms';
import { TradeTermsBlock } from '../sales/trade-terms/trade-terms-block';
import type { UnfinishedVisit } from './unfinished-visit';
import { VisitConsumer } from './visit-consumer';
import { VisitEnd } from './visit-end';
import { VisitEntries } from './visit-entries';
import { visitTabs } from './visit-tasks';

/** The work at an outlet, task by task, from the check-in to the review. */
@Component({
  selector: 'page-checkin',
  imports: [
    BrandList,
    Chips,
    FeedbackList,
    FooterButton,
    OutletDiscountPanel,
    ProductList,
    ProductListBar,
    ReturnList,
    ScreenFrame,
    ToolButton,
    TradeTermsBlock,
  ],
  providers: [
    ListFilter,
    OutletVisit,
    VisitConsumer,
    VisitEnd,
    VisitEntries,
    VisitTradeTerms,
    { provide: TradeTerms, useExisting: VisitTradeTerms },
  ],
  templateUrl: './visit-screen.html',
  styleUrl: './visit-screen.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VisitScreen implements OnInit {
  readonly outlet_id = input.required<string>();
  readonly task_id = input.required<string>();
  readonly lat = input.required<VisitEntryParams['lat']>();
  readonly long = input.required<VisitEntryParams['long']>();
  readonly info = input.required<object>();
  readonly objectImageShopSign = input.required<VisitEntryParams['objectImageShopSign']>();
  readonly task = input<RoutePlanTask>();
  readonly isDownLineTask = input<number>();
  readonly update_task = input<number>();
  readonly is_edit_po = input<number>();
  readonly outlet_info = input<DeliveryOutletInfo>();
  readonly unfinished = input<UnfinishedVisit>();

  protected readonly visit = inject(OutletVisit);
  protected readonly terms = inject(VisitTradeTerms);
  protected readonly consumer = inject(VisitConsumer);
  protected readonly entries = inject(VisitEntries);
  protected readonly end = inject(VisitEnd);
  protected readonly filter = inject(ListFilter);
  protected readonly order = inject(OrderInProgress);
  private readonly navigation = inject(Navigation);
  private readonly reader = inject(CodeReader);
  protected readonly value_label = inject(LanguageService).current();
  private readonly permissions = AppState.emp_permission;

  /** The lists come after the frame: the tap that opened the visit is answered first. */
  protected readonly isLoadComplete = signal(false);
  protected readonly st = signal<VisitTask>('STOCK');
  protected readonly tabs = computed((): Chip<VisitTask>[] => {
    const { lbl_sale_orders, is_has_order_sale } = this.visit.mode();
    const { isPosm } = this.visit.outlet;
    return visitTabs(this.permissions, { isPosm, is_has_order_sale }).map(([st, label]) => ({
      value: st,
      text: (label ? [label] : lbl_sale_orders).map((name) => this.value_label[name]).join('/'),
      isEntered: hasEntry(st, this.visit.sections()),
    }));
  });
  protected readonly canProceed = computed(() =>
    hasWork(this.visit.sections(), this.consumer.consumer_info()),
  );
  /** For what the ordered products win together; only the open order shows them. */
  protected readonly crossSku = viewOf(() => {
    this.visit.sections();
    return this.st() === 'ORDER' ? this.order.buttons() : [];
  });
  protected readonly consigned = viewOf(() => consignedStock(this.visit, AppState.dataInfo ?? {}));
  protected readonly discounts = viewOf(() => load_outlet_discount_scheme(this.order.terms()));
  protected readonly isDiscountOpen = signal(true);

  private readonly data = AppState.dataInfo ?? {};
  private readonly colours = AppState.list_color_sku_group;
  /** Only products have some. */
  protected readonly groups = computed(() => {
    const st = this.st();
    if (st === 'POSM' || st === 'FEEDBACK') return [];
    const all = st === 'R&O' ? 'ALL' : this.value_label.all;
    return skuGroupChips(this.data, all, this.colours);
  });
  protected readonly isShowSearch = signal(false);

  ngOnInit(): void {
    AppState.last_outlet_check_task = '';
    const is_edit_po = this.is_edit_po();
    const unfinished = this.unfinished();
    const entry = {
      outlet_id: this.outlet_id(),
      task_id: this.task_id(),
      lat: this.lat(),
      long: this.long(),
      info: this.info(),
      objectImageShopSign: this.objectImageShopSign(),
      task: this.task(),
      isDownLineTask: this.isDownLineTask(),
      update_task: this.update_task(),
      is_edit_po,
      outlet_info: this.outlet_info(),
    };
    this.visit.begin(entry, unfinished);
    this.terms.begin();
    this.consumer.begin();
    this.end.begin(unfinished?.review);
    setTimeout(() => this.isLoadComplete.set(true));
    if (this.visit.outlet.isPosm) this.st.set('POSM');
    if (is_edit_po !== 1) return;
    this.st.set('ORDER');
    if (!unfinished) void this.entries.check_data_to_edit_po(this.info());
  }

  protected async openTask(st: VisitTask): Promise<void> {
    this.isShowSearch.set(false);
    if (st === 'ORDER' && this.visit.isChoiceOpen && !(await this.visit.choose('sale'))) return;
    this.st.set(st);
    this.filter.reset();
  }

  protected async scanBarcode(): Promise<void> {
    const text = await this.reader.read();
    if (text !== undefined) this.filter.search(text);
  }

  protected openOutletDetail(): Promise<void> {
    const { outlet_id: id, task: task_info } = this.visit.entry;
    return this.navigation.push('OutletDetailScreen', { id, task_info, is_by_checkin: 1 });
  }

  protected async applySets(kind: CrossSkuKind): Promise<void> {
    await this.order.applySets(kind);
    this.visit.changed();
  }
}
