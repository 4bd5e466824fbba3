import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { LocationGate } from '../core/location/location-gate';
import { Navigation } from '../core/navigation/navigation';
import { oneAtATime } from '../core/one-at-a-time';
import { Dialogs } from '../core/overlays/dialogs';
import { markup } from '../core/overlays/markup';
import { ServerCalls } from '../core/server/server-calls';
import { EmptyState } from '../core/ui/empty-state';
import { EndlessList } from '../core/ui/endless-list';
import { FooterButton } from '../core/ui/footer-button';
import { ListRow } from '../core/ui/list-row';
import { MainButton } from '../core/ui/main-button';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { SortPanel } from '../core/ui/sort-panel';
import { CustomerDownload } from '../downloads/customer-download';
import { PlaceList } from '../places/place-list';
import { PlaceListBar } from '../places/place-list-bar';
import { PlaceRow } from '../places/place-row';
import { CustomerList } from './customer-list';
import { CustomerSource } from './customer-source';
import { customerCard, outletSortKeys, type OutletRow } from './outlet-rows';

/** The outlet to which something is sold, or from which a payment comes. */
@Component({
  selector: 'page-pos-outlet-list',
  imports: [
    EmptyState,
    EndlessList,
    FooterButton,
    ListRow,
    MainButton,
    PlaceListBar,
    PlaceRow,
    ReturnButton,
    ScreenFrame,
    SortPanel,
  ],
  providers: [CustomerList, { provide: PlaceList, useExisting: CustomerList }],
  templateUrl: './customer-picker-dialog.html',
  styleUrl: './customer-picker-dialog.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomerPickerDialog {
  /** The customer so far. The list marks nobody. */
  readonly id_outlet = input.required<string>();

  protected readonly list = inject(CustomerList);
  private readonly customers = inject(CustomerDownload);
  private readonly source = inject(CustomerSource);
  private readonly calls = inject(ServerCalls);
  private readonly gate = inject(LocationGate);
  private readonly dialogs = inject(Dialogs);
  private readonly navigation = inject(Navigation);
  protected readonly value_label = inject(LanguageService).current();
  private readonly once = oneAtATime();

  protected readonly cardOf = customerCard;
  protected readonly isSorting = signal(false);
  protected readonly sortKeys = outletSortKeys(this.value_label, [
    'name',
    'contact',
    'code',
    'id',
    'phone_number',
  ]);

  protected select_outlet(row: OutletRow): Promise<void> {
    return this.navigation.close('CustomerPickerDialog', { outlet: this.list.choose(row) });
  }

  protected discard(): Promise<void> {
    return this.navigation.close('CustomerPickerDialog', { outlet: {} });
  }

  protected submit_sort(): void {
    this.isSorting.set(false);
    this.list.submit_sort();
  }

  /** The nearest outlets first. A fix with a 0 in it is none. */
  protected async fun_sortByLatLng(): Promise<void> {
    const point = await this.gate.locate('short', ({ message }) => {
      this.list.forgetPosition();
      return this.dialogs.alert(markup`${message}`);
    });
    // In a step of its own: the overlay goes first.
    if (point?.lat && point.lng) setTimeout(() => this.list.sortFrom(point));
  }

  /** Downloads the customers anew. One whom no stored outlet matches is looked for on the server instead. */
  protected download(): Promise<void> {
    return this.once(async () => {
      if (!(await this.calls.isConnected())) return this.dialogs.alert(this.value_label.msg_4);
      const wanted = await this.source.choose();
      if (!wanted) return;
      if ('lat' in wanted && this.list.isUnknown()) {
        const found = await this.customers.find(this.list.search_outlet(), wanted);
        if (found.length) this.list.showFound(found);
      } else if (await this.customers.download(wanted)) {
        this.list.load_outlet();
      }
    });
  }
}
