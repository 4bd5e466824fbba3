/*
 * Shows one outlet's record and, on request, loads its photo and a map picture of the way between
 * the outlet and the phone. `record` picks the raw record, `outlet` turns it into texts, and the
 * two image signals start with bundled pictures until `load_img` replaces them. The route preview
 * is open only to an outlet with coordinates, while no visit is going on and no task led here.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { LocationGate } from '../core/location/location-gate';
import { Dialogs } from '../core/overlays/dialogs';
import { markup } from '../core/overlays/markup';
import { PhoneCalls } from '../core/overlays/phone-calls';
import { ServerCalls } from '../core/server/server-calls';
import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import { FooterButton } from '../core/ui/footer-button';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { coordsOf, placeView } from '../places/place-view';
import { RoutePreview } from '../places/route-preview/route-preview';
import { storedOutlets } from '../places/stored-outlets';
import type { Outlet, RoutePlanTask } from '../records/places';
import { detailRecord, outletDetail } from './outlet-detail-view';
import { shownOf } from './outlet-rows';

const noPhoto = 'assets/images/bg_login_page.jpg';
/** A picture of a map until the real one is asked for. */
const noMap = 'assets/icon/full_color/icons8-world-map-continents-96.png';
const mapLimit = 60_000;

/** All about one outlet, to read. */
@Component({
  selector: 'page-myoutletdetail',
  imports: [FooterButton, NgTemplateOutlet, ReturnButton, ScreenFrame],
  templateUrl: './outlet-detail-screen.html',
  styleUrl: './outlet-detail-screen.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OutletDetailScreen {
  /** Empty when a task is given. */
  readonly id = input.required<string>();
  /**
   * A `p_id` in it holds over `id`. An empty object counts as no task.
   */
  readonly task_info = input<Partial<RoutePlanTask>>();
  /** 1 when a visit is going on there. */
  readonly is_by_checkin = input(0);

  protected readonly phones = inject(PhoneCalls);
  private readonly gate = inject(LocationGate);
  private readonly calls = inject(ServerCalls);
  private readonly dialogs = inject(Dialogs);
  private readonly routePreview = inject(RoutePreview);
  protected readonly value_label = inject(LanguageService).current();

  private readonly record = viewOf(() =>
    detailRecord(AppState.dataInfo, this.id(), this.task_info()),
  );
  /**
   * The `!` holds because `detailRecord` gives no record without a data set, so a record means
   * that `dataInfo` is there.
   */
  protected readonly outlet = viewOf(() => {
    const record = this.record();
    return record && outletDetail(AppState.dataInfo!, record);
  });
  protected readonly img_outlet = signal(noPhoto);
  protected readonly img_map_outlet = signal(noMap);
  /**
   * Neither the bundled picture nor an empty text counts as a map, so this turns true only once a
   * reply has brought an address.
   */
  protected readonly hasMap = computed(() => ![noMap, ''].includes(this.img_map_outlet()));
  /**
   * The task's id is tested, not the task itself, because the input may be a partial object
   * without one.
   */
  protected readonly canShowRoute = computed(() => {
    const record = this.record();
    const isFree = this.is_by_checkin() === 0 && !this.task_info()?.task_id;
    return isFree && record !== undefined && coordsOf(record) !== undefined;
  });

  /** Loads the outlet's photo and a picture of the way there. */
  protected async load_img(): Promise<void> {
    // Without a connection neither picture is touched.
    if (!(await this.calls.isConnected())) return this.dialogs.alert(this.value_label.msg_4);
    const photo = this.outlet()?.photo;
    // Set before the coordinates are looked at, so an outlet without them still shows its photo
    // and then gets the message about the map.
    if (photo) this.img_outlet.set(photo);
    const record = this.record();
    if (record && coordsOf(record)) return this.loadMap(record);
    await this.dialogs.alert("unable to load map, because this outlet doesn't have latlng.");
  }

  protected async show_route(): Promise<void> {
    const record = this.record();
    if (!record || !(await this.gate.pass('full'))) return;
    const { coord_lat, coord_lng } = placeView(record);
    // Only a downloaded outlet has a way to be shown. It looks as it does in the list.
    const outlet = record as Outlet;
    // The position is found by object identity: a record that is not the stored object itself,
    // such as a copy or a task, would get -1.
    const row = { outlet, position: storedOutlets().indexOf(outlet) };
    await this.routePreview.show({
      outlet_lat: coord_lat,
      outlet_lng: coord_lng,
      outlet_info: { ...outlet, ...shownOf(row, AppState.dataInfo?.outlet_business) },
      from_page: 'outlet_detail',
    });
  }

  protected showNoPhoto(): void {
    this.img_outlet.set(noPhoto);
  }

  private async loadMap(record: object): Promise<void> {
    // The callback tells the user about a failure. Without a point the method then ends, and the
    // picture shown so far stays.
    const point = await this.gate.locate('short', ({ message }) =>
      this.dialogs.alert(markup`${message}`),
    );
    if (!point) return;
    const { coord_lat, coord_lng } = placeView(record);
    // Takes away the earlier picture while the server is asked. After a failed call the text stays
    // empty, so `hasMap` stays false.
    this.img_map_outlet.set('');
    const reply = await this.calls.send({
      operation: {
        event_post: 'api_static_mp_with_route',
        namedIn: 'address',
        fields: {
          origin: `${coord_lat},${coord_lng}`,
          destination: `${point.lat},${point.lng}`,
        },
      },
      limit: mapLimit,
      noConnection: false,
      // Only a real `true` is accepted. A `success` of 1, as the stored data set may carry, would
      // count as a failure here.
      accepts: ({ success }) => success === true,
      failure: ({ status }) =>
        markup`Sorry, unable to download last task. Please check your internet connection. (${status}). (static_mp_with_route)`,
    });
    // A reply without a `url` gives an empty text instead of the word "undefined", so it does not
    // pass for a map.
    if (reply) this.img_map_outlet.set(String(reply['url'] ?? ''));
  }
}
