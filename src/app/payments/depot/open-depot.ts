import { Injectable } from '@angular/core';

import type { MapPoint } from '../../core/map/map-marker';
import { OpenPlace } from '../../places/open-place';
import type { ShownDepot } from './depot-rows';

/** The depot whose panel is open. Nobody checks in there: the position only tells how far it is. */
@Injectable()
export class OpenDepot extends OpenPlace<ShownDepot> {
  protected override async findPhone(): Promise<MapPoint | undefined> {
    return (await this.gate.pass('quiet')) ? super.findPhone() : undefined;
  }
}
