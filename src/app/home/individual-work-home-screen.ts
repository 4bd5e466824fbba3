import { ChangeDetectionStrategy, Component } from '@angular/core';

import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import { ScreenFrame } from '../core/ui/screen-frame';

/** The home screen of representatives and supervisors. */
@Component({
  selector: 'page-welcome',
  imports: [ScreenFrame],
  templateUrl: './individual-work-home-screen.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IndividualWorkHomeScreen {
  protected readonly view = viewOf(() => ({
    name: AppState.dataInfo?.employee_name ?? '',
    merchant: AppState.dataInfo?.merchant_info?.name ?? '',
  }));
}
