import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  signal,
  type OnInit,
} from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { twoLines } from '../core/labels/titles';
import { Navigation } from '../core/navigation/navigation';
import { markup } from '../core/overlays/markup';
import { viewOf } from '../core/screen/view-of';
import { ServerCalls } from '../core/server/server-calls';
import { AppState } from '../core/state/app-state';
import { EmptyState } from '../core/ui/empty-state';
import { FooterButton } from '../core/ui/footer-button';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { CreditNotes } from '../downloads/credit-notes';
import { VanStockDownload } from '../downloads/van-stock-download';
import { hasMembers } from '../records/keyed';
import { RecordSectionBox } from '../sales/record-section-box';
import { stockSections } from './goods-sections';

/**
 * The goods on the van as the server has them now: what an earlier download has left on the phone is not shown.
 * The button of the credit notes that wait for the employee leads to their list.
 */
@Component({
  selector: 'page-list-inventory',
  imports: [EmptyState, FooterButton, RecordSectionBox, ReturnButton, ScreenFrame],
  templateUrl: './van-stock-screen.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VanStockScreen implements OnInit {
  private readonly navigation = inject(Navigation);
  private readonly calls = inject(ServerCalls);
  private readonly vanStock = inject(VanStockDownload);
  private readonly notes = inject(CreditNotes);

  protected readonly value_label = inject(LanguageService).current();
  protected readonly heading = twoLines(this.value_label, 'inventory', 'list');

  /** The stock was downloaded since the screen opened. */
  protected readonly isThere = signal(false);
  protected readonly hasFailed = signal(false);
  /** The server has told which credit notes wait. */
  private readonly hasAskedForNotes = signal(false);

  protected readonly sections = viewOf(() =>
    this.isThere() ? stockSections(AppState.dataInfo ?? {}, this.value_label) : [],
  );
  private readonly isMissing = viewOf(() => !hasMembers(AppState.dataInfo?.stock_inventory));
  protected readonly total_pending = viewOf(() =>
    this.isThere() ? this.notes.pending().length : 0,
  );
  /** An empty van needs no second download once it is known that no goods wait for it either. */
  protected readonly canDownload = computed(() => {
    if (this.hasFailed()) return true;
    if (!this.isThere() || this.sections().length || this.total_pending()) return false;
    return !this.hasAskedForNotes() || this.isMissing();
  });

  ngOnInit(): void {
    void this.download_stock_inventory();
  }

  protected async download_stock_inventory(): Promise<void> {
    const { msg_16, msg_60 } = this.value_label;
    const isThere = await this.vanStock.download({
      refusal: () => msg_60,
      failure: ({ status }) => markup`${msg_16}<br/>(${status})`,
    });
    this.hasFailed.set(!isThere);
    if (!isThere) return;
    AppState.is_accept_credit_note = 0;
    this.isThere.set(true);
    this.sections.refresh();
    this.isMissing.refresh();
    await this.checkCreditNotePending();
  }

  /** An accepted credit note has changed the stock. One whose decision was refused may have, until it is known. */
  protected async open_pending_credit_note(): Promise<void> {
    await this.navigation.modal('PendingCreditNotesDialog');
    const mayDiffer = AppState.is_accept_credit_note === 1 || this.notes.isAsking();
    if (mayDiffer) await this.download_stock_inventory();
    else await this.checkCreditNotePending();
  }

  /** Asks the server only when no note is left on the phone. */
  private async checkCreditNotePending(): Promise<void> {
    this.hasAskedForNotes.set(false);
    if (this.notes.pending().length || !(await this.calls.mayAsk())) return;
    this.hasAskedForNotes.set(await this.notes.download());
  }
}
