import { ChangeDetectionStrategy, Component } from '@angular/core';

import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import { ScreenFrame } from '../core/ui/screen-frame';

/** The home screen of van sellers. */
@Component({
  selector: 'page-welcome-pos',
  imports: [ScreenFrame],
  templateUrl: './pos-home-screen.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PosHomeScreen {
  protected readonly view = viewOf(() => ({
    name: AppState.dataInfo?.employee_name ?? '',
    merchant: AppState.dataInfo?.merchant_info?.name ?? '',
  }));
}
