/*
 * Loads the waiting orders in one request, turns each into a display row and opens the detail
 * dialog for a chosen one. The request ends in either data or a problem text, and load_po writes
 * both signals each time, so rows and problem never come from different loads. A decision reported
 * by the dialog removes its row locally, without asking the server again.
 */
import { ChangeDetectionStrategy, Component, inject, signal, type OnInit } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { Avatar } from '../core/ui/avatar';
import type { ShownDate } from '../core/ui/date-block';
import { DatedRow } from '../core/ui/dated-row';
import { EmptyState } from '../core/ui/empty-state';
import { EndlessList } from '../core/ui/endless-list';
import { FooterButton } from '../core/ui/footer-button';
import { ListRow } from '../core/ui/list-row';
import { LoadingBox } from '../core/ui/loading-box';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { InvoiceCaptions } from '../payments/invoice-captions';
import { initialAvatar } from '../places/list-marks';
import { valuesOf, type Collection } from '../records/keyed';
import type { PendingPurchaseOrder } from '../records/pending-purchase-order';
import { PurchaseOrderRequests } from './purchase-order-requests';

/** The purchase orders that wait for the employee's approval, as far as the server lists them at once. */
@Component({
  selector: 'page-ListApprovePO',
  imports: [
    Avatar,
    DatedRow,
    EmptyState,
    EndlessList,
    FooterButton,
    InvoiceCaptions,
    ListRow,
    LoadingBox,
    ReturnButton,
    ScreenFrame,
  ],
  templateUrl: './purchase-order-approval-screen.html',
  styleUrl: './purchase-order-approval-screen.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PurchaseOrderApprovalScreen implements OnInit {
  private readonly navigation = inject(Navigation);
  private readonly requests = inject(PurchaseOrderRequests);

  protected readonly value_label = inject(LanguageService).current();
  protected readonly heading = [this.value_label.list, `${this.value_label.approve} P.O`];
  /** Nothing stands at the end of a row. */
  protected readonly captions = [
    this.value_label.date,
    `${this.value_label.outlet} / ${this.value_label.sale_rep}`,
    '',
  ];
  protected readonly isLoading = signal(true);
  protected readonly problem = signal('');
  protected readonly rows = signal<ReturnType<typeof rowOf>[]>([]);

  ngOnInit(): void {
    void this.load_po();
  }

  /**
   * The first load and later ones take the same path. The loading flag is cleared last, after rows
   * and problem are in place, so the end of loading never reveals the previous result.
   */
  protected async load_po(): Promise<void> {
    this.isLoading.set(true);
    // ask fills only one of the two members. The defaults clear the other: a failed load empties
    // the rows, and a successful one wipes an earlier problem.
    const { data = [], problem = '' } = await this.requests.ask(
      {
        event_post: 'api_getdata_list_po',
        fields: { page_start: '1' },
        failure: 'Sorry, unable to load P.O, please check your internet connection.',
      },
      (reply) => {
        const orders = valuesOf(reply['list_data'] as Collection<PendingPurchaseOrder> | undefined);
        // An empty array would count as data and leave the page with neither rows nor a message.
        // Returning undefined makes ask supply a problem text instead: the server's message_error,
        // or please_try_again when that is empty.
        return orders.length ? orders : undefined;
      },
    );
    this.rows.set(data.map(rowOf));
    this.problem.set(problem);
    this.isLoading.set(false);
  }

  /** One that was decided leaves the list. */
  protected async open_po(data: PendingPurchaseOrder): Promise<void> {
    const result = await this.navigation.modal('PurchaseOrderDetailDialog', { data });
    // Orders are compared by object identity, so data has to be the very object held in the row; a
    // copy with the same id would stay listed.
    if (result?.success) this.rows.update((rows) => rows.filter(({ order }) => order !== data));
  }
}

/** The colour of an order stays when others leave the list. */
function rowOf(order: PendingPurchaseOrder, position: number) {
  // The avatar is made once from the position at loading time. With three orders, removing the
  // first leaves the others with the avatars of positions 1 and 2. A missing date is passed on as
  // it is, without conversion.
  return {
    id: order.id,
    order,
    date: order.date && shownDate(order.date),
    avatar: initialAvatar(order.place_name, position),
  };
}

function shownDate(date: NonNullable<PendingPurchaseOrder['date']>): ShownDate {
  // Three members get the names that ShownDate uses and the rest pass through unchanged. The
  // renamed ones are written after the spread, so month_m wins should the rest also hold a month.
  const { month_m: month, hour_12: hour, status_time: status_hour, ...rest } = date;
  return { ...rest, month, hour, status_hour };
}
