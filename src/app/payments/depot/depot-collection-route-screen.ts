/*
 * Shows the route of depots and leads from a row to the depot's panel, and from there to its
 * unpaid invoices. The screen has its own DepotList and OpenDepot, and useExisting gives the same
 * two instances to whatever injects PlaceList or OpenPlace, so that screen and shared components
 * work on one state. The rows are a snapshot of AppState: load_task builds them on entry and again
 * after a collection was saved. A row is turned into a ShownDepot before it is opened, and the
 * panel's depot goes on to the invoices dialog as its stored stop.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { routeTitle, twoLines } from '../../core/labels/titles';
import { Navigation } from '../../core/navigation/navigation';
import { Dialogs } from '../../core/overlays/dialogs';
import { AppState } from '../../core/state/app-state';
import { EmptyState } from '../../core/ui/empty-state';
import { EndlessList } from '../../core/ui/endless-list';
import { FooterButton } from '../../core/ui/footer-button';
import { ListRow } from '../../core/ui/list-row';
import { MainButton } from '../../core/ui/main-button';
import { ReturnButton } from '../../core/ui/return-button';
import { ScreenFrame } from '../../core/ui/screen-frame';
import { SortPanel } from '../../core/ui/sort-panel';
import { OpenPlace } from '../../places/open-place';
import { PlaceActionPanel } from '../../places/place-action-panel';
import { PlaceList } from '../../places/place-list';
import { PlaceListBar } from '../../places/place-list-bar';
import { PlaceRow } from '../../places/place-row';
import { isDoneText } from '../../places/planned-visit';
import { DepotList } from './depot-list';
import {
  depotCard,
  depotRowCard,
  depotSortKeys,
  shownDepot,
  type DepotRow,
  type ShownDepot,
} from './depot-rows';
import { OpenDepot } from './open-depot';

/** The route of depots at which payments are collected. */
@Component({
  selector: 'page-route-plan-receive-payment-depo',
  imports: [
    EmptyState,
    EndlessList,
    FooterButton,
    ListRow,
    MainButton,
    PlaceActionPanel,
    PlaceListBar,
    PlaceRow,
    ReturnButton,
    ScreenFrame,
    SortPanel,
  ],
  providers: [
    DepotList,
    OpenDepot,
    { provide: PlaceList, useExisting: DepotList },
    { provide: OpenPlace, useExisting: OpenDepot },
  ],
  templateUrl: './depot-collection-route-screen.html',
  styleUrl: './depot-collection-route-screen.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DepotCollectionRouteScreen {
  protected readonly list = inject(DepotList);
  protected readonly open = inject(OpenDepot);
  private readonly dialogs = inject(Dialogs);
  private readonly navigation = inject(Navigation);
  /**
   * Has to stand above the fields below: cardHeading and sortKeys read it while the instance is
   * being built.
   */
  protected readonly value_label = inject(LanguageService).current();

  protected readonly heading = computed(() => routeTitle(this.value_label, this.list.total_task()));
  protected readonly cardHeading = twoLines(this.value_label, 'depo', 'detail');
  protected readonly rowCard = depotRowCard;
  protected readonly panelCard = depotCard;
  protected readonly sortKeys = depotSortKeys.map((value) => ({
    value,
    text: this.value_label[value],
  }));

  /**
   * Ionic calls this on each entry, also on the way back from a pushed page, where ngOnInit does
   * not run again. Collections stored or deleted meanwhile show up through it.
   */
  ionViewWillEnter(): void {
    AppState.temp_emp = {};
    this.list.load_task();
  }

  protected show_map_before_check_in(row: DepotRow): Promise<void> {
    // A collected stop does not open. With a stored collection for task 9, the row of task 9 is
    // checked, and a tap on it gives only the message.
    return row.checked
      ? this.dialogs.alert(isDoneText(row.task_id))
      : this.open.show_map_before_check_in(shownDepot(row));
  }

  /**
   * The panel is closed before the dialog opens. The formatted phone goes along only if there is a
   * number: spreading an empty depo_phone adds no key.
   */
  protected async checkInByOutletInfo({ stop, contact_phone_f }: ShownDepot): Promise<void> {
    this.open.fun_close_modal_detail_outlet();
    const result = await this.navigation.modal('DepotUnpaidInvoicesDialog', {
      depo_info: { ...stop, ...(stop.depo_phone && { depo_phone_f: contact_phone_f }) },
      receive_payment_by: 'received_payment',
    });
    // The dialog gives 1 after a saved collection and 0 when it was given up. Without the rebuild
    // the depot would stay open in the list, since `checked` is worked out only in load_task.
    if (result?.is_seleted === 1) this.list.load_task();
  }

  protected downloadTask(): Promise<void> {
    // The push is handed over as a function, so withLogin decides when it runs.
    return this.navigation.withLogin(() =>
      this.navigation.push('DownloadFilterScreen', {
        is_download: 1,
        is_download_task: 1,
        is_my_task: 1,
        s_task_for: 3,
      }),
    );
  }

  protected click_return(): Promise<void> {
    return this.navigation.pop();
  }
}
