/*
 * Collects what a visit settles of an outlet's consigned stock and hands it back on closing. The
 * lines start from those in AppState but are replaced in a signal, so the visit's own maps stay as
 * they are while the dialog is open. Once the ledger is read, the rows are computed from the
 * stock, the settlements of other visits and these lines. Tapping a row sets the menu, settle runs
 * the quantity dialog and replaces or drops one line, and done or leave closes.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  Injector,
  input,
  type OnInit,
  signal,
} from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { Navigation } from '../../core/navigation/navigation';
import { Dialogs } from '../../core/overlays/dialogs';
import { ReadAgain } from '../../core/overlays/read-again';
import { ignoreSecondTap } from '../../core/second-tap';
import { AppState } from '../../core/state/app-state';
import { Store } from '../../core/store/store';
import { amountOf } from '../../core/text/numbers';
import { EndlessList } from '../../core/ui/endless-list';
import { FooterButton } from '../../core/ui/footer-button';
import { Icon } from '../../core/ui/icon';
import { ListRow } from '../../core/ui/list-row';
import { LoadingBox } from '../../core/ui/loading-box';
import { QuantityFigure } from '../../core/ui/quantity-figure';
import { ReturnButton } from '../../core/ui/return-button';
import { ScreenFrame } from '../../core/ui/screen-frame';
import { settledByOthers, type ConsignmentLedger } from '../../records/consignment-ledger';
import type { Keyed } from '../../records/keyed';
import type { RoutePlanTask } from '../../records/places';
import type { ConsignedStock } from '../../records/visit-lookups';
import { VisitRow } from '../../products/visit-row';
import { consignmentRows, type ConsignmentRow, type SettledLines } from './consignment-rows';

/** What the outlet has sold and gives back of its consigned goods. The visit takes it over with Done. */
@Component({
  selector: 'modal-consignment',
  imports: [
    EndlessList,
    FooterButton,
    Icon,
    ListRow,
    LoadingBox,
    QuantityFigure,
    ReturnButton,
    ScreenFrame,
    VisitRow,
  ],
  templateUrl: './consignment-settlement-dialog.html',
  styleUrl: './consignment-settlement-dialog.css',
  host: { '(keydown.escape)': 'menu.set(undefined)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConsignmentSettlementDialog implements OnInit {
  readonly data = input.required<ConsignedStock>();
  readonly id_outlet = input.required<string>();
  readonly task_info = input<RoutePlanTask>();

  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly store = inject(Store);
  private readonly readAgain = inject(ReadAgain);
  private readonly injector = inject(Injector);
  protected readonly value_label = inject(LanguageService).current();

  /**
   * Undefined until the ledger is read, which keeps list_consignment undefined too, so no balance
   * is computed that ignores other visits.
   */
  private readonly settledByOthers = signal<Keyed<number> | undefined>(undefined);
  private readonly lines = signal<SettledLines>({
    sale_consignment: AppState.consignment_list_sale,
    return_consignment: AppState.consignment_list_return,
  });
  /**
   * Taken once at the start, and declared after lines because the count reads that signal.
   */
  private readonly hadLines = this.total_checkData() > 0;
  protected readonly list_consignment = computed(() => {
    const others = this.settledByOthers();
    return others && consignmentRows(this.data(), others, this.lines());
  });
  protected readonly titles = computed(() => ({
    sale: this.count('sale_consignment') ? 'SALE' : '',
    return: this.count('return_consignment') ? 'RETURN' : '',
  }));
  /** There is something to take over once a quantity was looked at: lines, or that there are none any more. */
  protected readonly isDoneOffered = signal(false);
  /** The row that offers what can be done with it. */
  protected readonly menu = signal<string | undefined>(undefined);

  ngOnInit(): void {
    void this.load_consignment_checked();
  }

  protected click_row(id: string, row: HTMLElement): void {
    ignoreSecondTap();
    this.menu.set(id);
    // The page is rendered after this handler, so scrolling waits for the row's new size. Outside
    // an injection context afterNextRender needs the injector.
    afterNextRender(() => row.scrollIntoView({ block: 'nearest' }), { injector: this.injector });
  }

  protected async settle(type: 'sale' | 'return', { id, product }: ConsignmentRow): Promise<void> {
    const lines = this.lines();
    // The quantity of product is what other visits left, without this visit's lines taken off; the
    // quantity dialog subtracts the line of the other kind itself. With 10 consigned and 5 settled
    // elsewhere it gets 5, even if 2 are already sold here.
    const result = await this.navigation.modal('ConsignmentQuantityDialog', {
      type,
      data: product,
      sale_consignment: lines.sale_consignment[`_${id}`],
      return_consignment: lines.return_consignment[`_${id}`],
      id_outlet: this.id_outlet(),
      task_info: this.task_info(),
    });
    this.menu.set(undefined);
    if (result?.is_exit === 0) {
      const line = result.product_checked;
      const section = `${type}_consignment` as const;
      // Copies the section without the product's old line, so the map that came from AppState is
      // not changed.
      const { [`_${line.id}`]: _, ...others } = lines[section];
      // A quantity of zero takes the line away instead of keeping an empty one, since titles and
      // total_checkData count keys.
      const isSettled = amountOf(line.qty) > 0;
      this.lines.set({
        ...lines,
        [section]: isSettled ? { ...others, [`_${line.id}`]: line } : others,
      });
    }
    // Runs after a cancelled quantity dialog too. hadLines matters when the last line was removed:
    // the count is 0, but the visit still has to learn that its former line is gone.
    this.isDoneOffered.set(this.hadLines || this.total_checkData() > 0);
  }

  protected async leave(): Promise<void> {
    const question = '<br/>Do you want to discard without save data?';
    const answers = { title: 'DISCARD!', yes: 'Yes', no: 'No' };
    if (this.total_checkData() && !(await this.dialogs.ask(question, answers))) return;
    await this.navigation.close('ConsignmentSettlementDialog', { isDone: 0 });
  }

  protected done(): Promise<void> {
    return this.navigation.close('ConsignmentSettlementDialog', { isDone: 1, ...this.lines() });
  }

  private async load_consignment_checked(): Promise<void> {
    const ledger = await this.readAgain.until(() => this.store.read('data_consignment_checked'));
    const { last_id_checkedTask } = AppState;
    // The imported function, not the signal of the same name, leaves out what was saved under
    // last_id_checkedTask, so a corrected visit is not counted against itself.
    this.settledByOthers.set(
      settledByOthers(ledger as ConsignmentLedger, this.id_outlet(), last_id_checkedTask),
    );
  }

  private total_checkData(): number {
    return this.count('sale_consignment') + this.count('return_consignment');
  }

  private count(section: keyof SettledLines): number {
    return Object.keys(this.lines()[section]).length;
  }
}
