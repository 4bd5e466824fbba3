import { inject } from '@angular/core';

import type { LabelKey } from '../../core/labels/label-table';
import { LanguageService } from '../../core/labels/language-service';
import { Navigation } from '../../core/navigation/navigation';
import type { SideMenuId } from '../../core/navigation/side-menus';
import { markup, ownMarkup } from '../../core/overlays/markup';
import { isAccepted } from '../../core/server/server-client';
import { AppState } from '../../core/state/app-state';
import type { PictureName } from '../../core/ui/pictures';
import { DeliveryDownload } from '../../downloads/delivery-download';
import type { PlaceCardView } from '../../places/place-card-view';
import { isDepotDelivery, type DeliveryOutlet } from '../../records/delivery';
import type { DeliveryDepot } from '../../records/depot-delivery';
import { valuesOf, type Value } from '../../records/keyed';

/** Where somebody waits for ordered goods. Most members have the same names in both. */
export type DeliveryPlace = DeliveryOutlet | DeliveryDepot;

/** What tells the list of outlets that wait for their goods from that of depots. */
export abstract class DeliverySource<Place extends DeliveryPlace = DeliveryPlace> {
  private readonly downloads = inject(DeliveryDownload);
  protected readonly navigation = inject(Navigation);
  private readonly value_label = inject(LanguageService).current();

  abstract readonly kind: 'outlets' | 'depots';
  abstract readonly menu: SideMenuId;
  /** What the list is one of. */
  abstract readonly name: LabelKey;
  abstract readonly picture: PictureName;

  /** As they were downloaded. */
  abstract places(): Place[];

  /** The ids of the purchase orders that wait there. */
  abstract orders(place: Place): Value[];

  /** False: nothing has changed, and the user has been told why. */
  download(): Promise<boolean> {
    const text = ownMarkup(this.value_label.msg_4);
    const operation = this.kind === 'outlets' ? ' (getdata_po_delivery)' : '';
    return this.downloads.download(this.kind, {
      accepts: isAccepted,
      failure: ({ status }) => markup`${text}<br/><br/>(${status})${operation}`,
    });
  }

  /** The ids of the purchase orders that were delivered since the download. */
  delivered(): ReadonlySet<string> {
    const records = valuesOf(AppState.checkedTaskDelivery).filter(
      (record) => isDepotDelivery(record) === (this.kind === 'depots'),
    );
    return new Set(records.map((record) => String(record['inv_id'])));
  }

  /** What the rows show of a place in its own way. */
  abstract rowOf(place: Place): Pick<PlaceCardView, 'address' | 'codes' | 'phone' | 'type'>;

  /** Its address and code, in the names by which the preview of a route reads an outlet. */
  abstract asOutlet(place: Place): { s_address?: string; key_code?: string };

  /** Where the preview leads to. */
  abstract destination(place: Place): { lat?: Value; lng?: Value };

  /** Opens the purchase orders of a place. */
  abstract open(place: Place): Promise<unknown>;
}
