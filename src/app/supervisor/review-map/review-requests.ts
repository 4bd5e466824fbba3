/*
 * Turns a point and a filter into outlets ready for the map, and an outlet into its last recorded
 * visit. Both public methods go through one private sender, which decides whether a reply is
 * usable and which text the user gets otherwise. Callers only have to tell undefined, where the
 * user has been informed, from a result, which for the outlets may well be an empty list.
 */
import { inject, Injectable } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import type { MapPoint } from '../../core/map/map-marker';
import { markup } from '../../core/overlays/markup';
import type { Fields } from '../../core/server/request';
import { ServerCalls } from '../../core/server/server-calls';
import { isAccepted, type ServerReply } from '../../core/server/server-client';
import { AppState } from '../../core/state/app-state';
import { coordsOf } from '../../places/place-view';
import { valuesOf, type Collection, type Keyed } from '../../records/keyed';
import type { ReviewCandidateOutlet, ReviewedVisit } from '../../records/outlet-to-review';
import type { ReviewOutletFilter } from './review-outlet-filter';
import { foundOutlet, type ShownReviewOutlet } from './review-rows';

/** The server writes a visit that is not there as an empty list: it could never be reviewed. */
const isNoVisit = ({ data }: ServerReply) => Array.isArray(data) && !data.length;

/** Asks the server for outlets to review. The user is told when nothing usable comes, and then it is undefined. */
@Injectable({ providedIn: 'root' })
export class ReviewRequests {
  private readonly calls = inject(ServerCalls);
  private readonly language = inject(LanguageService);

  /** The outlets around a point that can be shown on a map, without those of the given representatives. */
  async outletsAround(
    point: MapPoint,
    representatives: readonly string[],
    filter: ReviewOutletFilter,
  ): Promise<ShownReviewOutlet[] | undefined> {
    // Representatives 401 and 402 are sent as "401,402", none as an empty text. The member names
    // are the server's keys, so their spelling has to stay.
    const fields = {
      ...point,
      emp_id_downloaded: representatives.join(),
      channel: filter.channel,
      domestic_trade: filter.domestic_trade,
      outelt_day: filter.outelt_day,
      outlet_business: filter.outlet_business,
      outlet_cluster: filter.outlet_cluster,
      outlet_geo_location: filter.outlet_geo_location,
      segment: filter.segment,
      sub_channel: filter.sub_channel,
    };
    const end = '. (download last task)';
    const reply = await this.ask('api_getdata_outlet_by_lat_lng', fields, 'list_outlet', end);
    if (!reply) return undefined;
    // Colours are keyed by an underscore and the representative's id, such as _401. The fallback
    // colour is stored without its hash sign, so it is added here.
    const colours = reply['list_color'] as Keyed<{ color?: string }> | undefined;
    // Positions are counted before the filter, so an outlet keeps its number when earlier ones
    // drop out. Ids are compared as text, since 401 and "401" mean the same representative.
    return valuesOf(reply['list_outlet'] as Collection<ReviewCandidateOutlet>)
      .map((outlet, position) => ({
        ...foundOutlet(outlet, position, point),
        color: colours?.[`_${outlet.emp_id}`]?.color ?? `#${AppState.list_color[0]}`,
      }))
      .filter((outlet) => coordsOf(outlet) && !representatives.includes(String(outlet.emp_id)));
  }

  async lastVisit(point: MapPoint, outlet_id: string): Promise<ReviewedVisit | undefined> {
    const reply = await this.ask('api_getdata_task_by_outlet', { ...point, outlet_id }, 'data');
    return reply?.['data'] as ReviewedVisit | undefined;
  }

  private ask(event_post: string, fields: Fields, member: string, end = '') {
    // Labels are read at each request, because this service lives as long as the app and the
    // language can change in between.
    const { msg_4, please_try_again } = this.language.current();
    return this.calls.send({
      operation: { event_post, fields, namedIn: 'address' },
      // A missing member is refused, while an empty outlet list passes; only an empty list under
      // data counts as nothing.
      accepts: (reply) =>
        isAccepted(reply) && typeof reply[member] === 'object' && !isNoVisit(reply),
      refusal: ({ message }) => message || please_try_again,
      // Status 500 with the ending of the outlet search reads "(500). (download last task)" below
      // the message.
      failure: ({ status }) => markup`${msg_4}<br/>(${status})${end}`,
    });
  }
}
