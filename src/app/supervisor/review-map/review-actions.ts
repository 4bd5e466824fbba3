import { inject, Injectable } from '@angular/core';

import { ShopCloseFlow } from '../../check-in/shop-close-flow';
import { ShopSignPhoto } from '../../check-in/shop-sign-photo';
import { recordedPosition } from '../../check-in/visit-entry';
import { LanguageService } from '../../core/labels/language-service';
import { Navigation } from '../../core/navigation/navigation';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { markup } from '../../core/overlays/markup';
import { AppState } from '../../core/state/app-state';
import { coordsOf } from '../../places/place-view';
import { noRouteText, RoutePreview } from '../../places/route-preview/route-preview';
import { isTextOne } from '../../records/flags';
import { reviewKey, type ReviewOutletBundle } from '../../records/outlet-to-review';
import { OpenReviewOutlet } from './open-review-outlet';
import { ReviewList } from './review-list';
import type { ShownReviewOutlet } from './review-rows';

/** What a superior can do at an outlet from its panel. */
@Injectable()
export class ReviewActions {
  private readonly list = inject(ReviewList);
  private readonly open = inject(OpenReviewOutlet);
  private readonly shopSign = inject(ShopSignPhoto);
  private readonly shopClose = inject(ShopCloseFlow);
  private readonly routePreview = inject(RoutePreview);
  private readonly dialogs = inject(Dialogs);
  private readonly navigation = inject(Navigation);
  private readonly value_label = inject(LanguageService).current();
  private readonly once = oneAtATime();

  /** Nothing is sent: the review itself tells where and when. */
  async funConfirmCheckIn(outlet: ShownReviewOutlet): Promise<void> {
    const bundle = bundleOf(outlet);
    if (!bundle) return;
    await this.once(async () => {
      const isPhotoRequired = AppState.dataInfo?.merchant_info?.isRequiredImageCheckIn;
      this.open.fun_close_modal_detail_outlet();
      const photo = isTextOne(isPhotoRequired) ? await this.shopSign.take() : {};
      if (!photo) return;
      await this.navigation.push('WorkReviewFormScreen', {
        outlet_id: outlet.pk_i_id,
        task_id: '',
        ...recordedPosition(this.list.located),
        info: {},
        objectImageShopSign: photo,
        OutletListToCheckWorkReview: bundle,
      });
    });
  }

  async show_route(outlet: ShownReviewOutlet): Promise<void> {
    if (!bundleOf(outlet)) {
      return this.dialogs.alert('Sorry,unable to show route (this module is under developing).');
    }
    if (!coordsOf(outlet)) return this.dialogs.alert(noRouteText);
    const point = await this.routePreview.show({
      outlet_lat: outlet.coord_lat ?? '',
      outlet_lng: outlet.coord_lng ?? '',
      outlet_info: outlet,
    });
    if (point) await this.open.show_map_before_check_in(outlet);
  }

  shop_close_map(outlet: ShownReviewOutlet): Promise<void> {
    return this.shopClose.begin({
      question: markup`<b>${outlet.s_name}</b> is closed?`,
      abuse: this.value_label.abuse_to_shop_close,
      params: { outlet_id: outlet.pk_i_id, task_id: '', outletInfo: outlet },
      closeCard: () => this.open.fun_close_modal_detail_outlet(),
    });
  }
}

function bundleOf({ pk_i_id }: ShownReviewOutlet): ReviewOutletBundle | undefined {
  return AppState.OutletListToCheckWorkReview[reviewKey(pk_i_id)];
}
