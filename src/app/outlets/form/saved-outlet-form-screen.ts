import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingScreen } from '../../core/ui/coming-screen';

/** The form in which a new outlet is seen or changed while it waits to be sent. */
@Component({
  selector: 'page-saved-outlet-update',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Saved outlet" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SavedOutletFormScreen {
  /** The record's `offline_id`. */
  readonly id = input.required<number>();
  readonly type = input.required<'detail' | 'update'>();
}
