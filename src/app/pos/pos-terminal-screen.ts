import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  Injector,
  input,
  type OnInit,
  signal,
  viewChildren,
} from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { LocationGate, pointOf } from '../core/location/location-gate';
import type { MapPoint } from '../core/map/map-marker';
import { PhotoPanel } from '../core/media/photo-panel';
import { Navigation } from '../core/navigation/navigation';
import { oneAtATime } from '../core/one-at-a-time';
import { CodeReader } from '../core/overlays/code-reader';
import { Dialogs } from '../core/overlays/dialogs';
import { markup } from '../core/overlays/markup';
import { afterFrame } from '../core/screen/after-frame';
import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import { AmountRows } from '../core/ui/amount-rows';
import { EmptyState } from '../core/ui/empty-state';
import { FooterButton } from '../core/ui/footer-button';
import { Panel } from '../core/ui/panel';
import { Picture } from '../core/ui/pictures';
import { ReturnButton } from '../core/ui/return-button';
import { ScanInput } from '../core/ui/scan-input';
import { ScreenFrame } from '../core/ui/screen-frame';
import { PaymentPanel } from '../payments/payment-panel';
import { isWholeOne } from '../records/flags';
import { hasMembers, type Value } from '../records/keyed';
import type { Outlet } from '../records/places';
import type { PosSaleLine, PosSaleRecord } from '../records/pos-sale';
import type { Product } from '../records/schemes';
import { RecordSectionBox } from '../sales/record-section-box';
import { TradeTerms } from '../sales/trade-terms/trade-terms';
import { TradeTermsFields } from '../sales/trade-terms/trade-terms-fields';
import { PosTradeTerms } from './pos-trade-terms';
import { SaleEnd } from './sale-end';
import { SaleInProgress } from './sale-in-progress';
import { type LineAction, SaleLineRow } from './sale-line-row';
import { SaleTotals } from './sale-totals';
import { saleView } from './sale-view';
import type { UnfinishedSale } from './unfinished-sale';

/** The sale from the van, from its customer to the printed receipt. */
@Component({
  selector: 'page-pos',
  imports: [
    AmountRows,
    EmptyState,
    FooterButton,
    Panel,
    PaymentPanel,
    PhotoPanel,
    Picture,
    RecordSectionBox,
    ReturnButton,
    SaleLineRow,
    SaleTotals,
    ScanInput,
    ScreenFrame,
    TradeTermsFields,
  ],
  providers: [PosTradeTerms, SaleEnd, { provide: TradeTerms, useExisting: PosTradeTerms }],
  templateUrl: './pos-terminal-screen.html',
  styleUrl: './pos-terminal-screen.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PosTerminalScreen implements OnInit {
  readonly outlet_info = input<Outlet>();
  readonly task_info = input<PosSaleRecord>();
  readonly unfinished = input<UnfinishedSale>();

  protected readonly sale = inject(SaleInProgress);
  protected readonly terms = inject(PosTradeTerms);
  protected readonly end = inject(SaleEnd);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly reader = inject(CodeReader);
  private readonly gate = inject(LocationGate);
  private readonly injector = inject(Injector);
  protected readonly value_label = inject(LanguageService).current();
  private readonly once = oneAtATime();

  protected readonly shown = viewOf(() =>
    saleView(this.sale.asItIs(), AppState.dataInfo ?? {}, this.value_label),
  );
  /** The totals scroll with the lines. */
  protected readonly isShort = signal(false);
  private readonly rows = viewChildren(SaleLineRow, { read: ElementRef<HTMLElement> });

  ngOnInit(): void {
    const unfinished = this.unfinished();
    this.sale.begin({
      outlet_info: this.outlet_info(),
      task_info: this.task_info(),
      unfinished,
    });
    if (unfinished) this.end.goOn(unfinished);
  }

  protected async select_outlet(): Promise<void> {
    await this.once(async () => {
      const id_outlet = this.sale.customer()?.pk_i_id ?? '';
      const result = await this.navigation.modal('CustomerPickerDialog', { id_outlet });
      if (!hasMembers<Outlet>(result?.outlet)) return;
      const place = this.sale.chooseCustomer(result.outlet);
      // The sale goes on meanwhile, also without a position.
      if (place) void this.locate(place);
    });
  }

  protected async openSkuList(): Promise<void> {
    await this.once(async () => {
      const outlet_info = this.sale.customer();
      if (!outlet_info) return;
      const domestic_trade = this.sale.domestic_trade_id();
      await this.navigation.modal('PosProductPickerDialog', { outlet_info, domestic_trade });
      this.sale.calculate_sale();
    });
  }

  protected async scanBarcode(): Promise<void> {
    await this.once(async () => {
      while (await this.scanOne()) await lineIsSeen();
    });
  }

  /** What a scanner has typed. */
  protected async scanBarCodeDevice(code: string): Promise<void> {
    if (this.sale.customer()) return void (await this.searchSKU(code));
    const question = 'You need to select Customer first.';
    if (await this.dialogs.ask(question, { yes: 'SELECT' })) await this.select_outlet();
  }

  protected async changeLine(line: PosSaleLine, action: LineAction): Promise<void> {
    this.keepInPlace(line);
    if (action === 'add') this.sale.add_sku_sale(line.id);
    if (action === 'subtract') this.sale.sub_sku_sale(line.id);
    if (action === 'delete') this.sale.delete_sku_sale(line.id);
    if (action === 'open') await this.click_sku(line);
  }

  protected async new_sale(): Promise<void> {
    await this.once(async () => {
      if (!(await this.dialogs.ask('Are you sure, you want to new sale?'))) return;
      this.sale.newSale();
      this.end.forget();
    });
  }

  protected async discard(): Promise<void> {
    await this.once(async () => {
      const edit = this.sale.saved() ? 'edit ' : '';
      if (!(await this.dialogs.ask(`Do you want to discard ${edit}POS?`))) return;
      this.sale.discard();
      this.end.forget();
      await this.navigation.pop();
    });
  }

  /** Not while the sale is being saved. */
  protected async close_proceed(): Promise<void> {
    await this.once(async () => this.end.payment.set(undefined));
  }

  /** The receipt opens over the next sale, or over the list from which a saved one was opened. */
  protected async save_pos(): Promise<void> {
    await this.once(async () => {
      const task_info = await this.end.save();
      if (!task_info) return;
      await afterFrame();
      const receipt = this.navigation.modal('SalesDocumentDialog', { task_info });
      if (this.task_info() ?? this.unfinished()?.sale.saved) await this.navigation.pop();
      await receipt;
    });
  }

  private async click_sku({ sku_info: data }: PosSaleLine): Promise<void> {
    await this.once(async () => {
      const outlet_info = this.sale.customer();
      if (!outlet_info) return;
      const domestic_trade = this.sale.domestic_trade_id();
      await this.navigation.modal('SaleLineQuantityDialog', { data, outlet_info, domestic_trade });
    });
  }

  /** Whether another product is to be scanned. */
  private async scanOne(): Promise<boolean> {
    const code = await this.reader.read((_, reason) => markup`Unable to scan barcode.${reason}`);
    const { merchant_info } = AppState.dataInfo ?? {};
    const isFound = !!code && (await this.searchSKU(code));
    return isFound && isWholeOne(merchant_info?.allow_auto_scan_sku_code_pos);
  }

  /** Adds a product by its code. Without one the user is told, and the answer is false. */
  private async searchSKU(code: string): Promise<boolean> {
    const product = this.sale.searchSKU(code);
    if (product) this.scrollTo(product);
    else if (code.trim()) await this.dialogs.alert('Find SKU Not Found..');
    return product !== undefined;
  }

  private scrollTo({ id }: Product): void {
    const show = () => this.rowOf(id)?.scrollIntoView({ block: 'nearest' });
    afterNextRender(show, { injector: this.injector });
  }

  /** Lines above may gain or lose their free goods: the buttons of this one stay under the thumb. */
  private keepInPlace({ id }: PosSaleLine): void {
    const topOf = (row?: HTMLElement) => row?.getBoundingClientRect().top ?? 0;
    const before = topOf(this.rowOf(id));
    const scroll = () => {
      const row = this.rowOf(id);
      void row?.closest('ion-content')?.scrollByPoint(0, topOf(row) - before, 0);
    };
    afterNextRender(scroll, { injector: this.injector });
  }

  private rowOf(id: Value): HTMLElement | undefined {
    const index = this.sale.lines().findIndex((line) => line.id === id);
    return this.rows()[index]?.nativeElement;
  }

  private async locate(place: (position: MapPoint) => void): Promise<void> {
    if (!(await this.gate.pass('full'))) return;
    await this.gate.takeFix().then(
      (fix) => place(pointOf(fix)),
      () => undefined,
    );
  }
}

/** The seller sees the new line before the camera opens again. */
const lineIsSeen = () => new Promise<void>((resolve) => setTimeout(resolve, 500));
