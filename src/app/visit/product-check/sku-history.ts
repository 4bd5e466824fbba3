/*
 * Shows what an outlet had or bought of a product before, and downloads newer figures on request.
 * The history lives in AppState under the outlet's id with a leading underscore, and the rows are
 * worked out from there instead of from a copy in the component. A download replaces the outlet's
 * entry, saves it, notes the last count for the visit, renews the rows and then tells the parent,
 * in that order.
 */
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  type OnInit,
  output,
} from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { Dialogs } from '../../core/overlays/dialogs';
import { markup } from '../../core/overlays/markup';
import { viewOf } from '../../core/screen/view-of';
import { ServerCalls } from '../../core/server/server-calls';
import { AppState } from '../../core/state/app-state';
import { hasCredentials } from '../../core/state/login';
import { Store } from '../../core/store/store';
import { Figure } from '../../core/ui/figure';
import { ToolButton } from '../../core/ui/tool-button';
import { type Value, valuesOf } from '../../records/keyed';
import type { OutletStockSaleHistory } from '../../records/outlet-stock-history';
import { skuHistoryRows } from './sku-history-rows';

/** What the outlet had of a product and bought of it before; a download brings the history up to date. */
@Component({
  selector: 'app-sku-history',
  imports: [Figure, ToolButton],
  templateUrl: './sku-history.html',
  styleUrls: ['../../core/ui/table.css', '../../schemes/scheme-slide.css', './sku-history.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SkuHistory implements OnInit {
  readonly id_outlet = input.required<string>();
  readonly product = input.required<Value>();
  readonly task = input.required<'STOCK' | 'ORDER'>();
  readonly downloaded = output<void>();

  private readonly calls = inject(ServerCalls);
  private readonly dialogs = inject(Dialogs);
  private readonly store = inject(Store);
  protected readonly value_label = inject(LanguageService).current();

  /** None as long as nothing was downloaded for the outlet. */
  protected readonly rows = viewOf(() => {
    const history = this.history();
    return history && skuHistoryRows(history, this.product(), this.task());
  });

  ngOnInit(): void {
    // On opening, just the STOCK task notes the last count; after a download it is noted for
    // either task.
    if (this.task() === 'STOCK') this.noteLastStock();
  }

  protected async download_history(): Promise<void> {
    if (!hasCredentials()) return this.dialogs.alert(this.value_label.msg_37);
    // Read once before the wait, so that the reply is filed under the outlet it was asked for.
    const outlet_id = this.id_outlet();
    const reply = await this.calls.send({
      operation: {
        event_post: 'api_download_previous_stock_sale',
        fields: { outlet_id },
        namedIn: 'address',
      },
      // The order waits behind it.
      limit: 60_000,
      failure: ({ status }) => markup`${AppState.message_no_internet_connection} (${status}).`,
    });
    // Without a reply the former history stays, nothing is saved and the parent hears nothing.
    if (!reply) return;
    AppState.data_previous_stock_sale[`_${outlet_id}`] = reply['data'] as OutletStockSaleHistory;
    this.store.save('data_previous_stock_sale', `_${outlet_id}`);
    this.noteLastStock();
    // The rows read AppState, which was changed in place above, so they are renewed by hand before
    // the parent is told.
    this.rows.refresh();
    this.downloaded.emit();
  }

  private history(): OutletStockSaleHistory | undefined {
    return AppState.data_previous_stock_sale[`_${this.id_outlet()}`];
  }

  /** For the visit, which compares it with its own count. */
  private noteLastStock(): void {
    // Product 12 is found under "_12", both in the history and in current_stock.
    const key = `_${this.product()}`;
    const history = this.history();
    // Without earlier counts nothing is written, and an entry that is already there stays as it
    // is. With counts but no last one, last_stock becomes an empty object; the other members of
    // the entry are kept.
    if (valuesOf(history?.stock_list?.[key]).length === 0) return;
    AppState.current_stock[key] = {
      ...AppState.current_stock[key],
      last_stock: history?.last_check_stock?.[key] ?? {},
    };
  }
}
