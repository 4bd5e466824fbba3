import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';
import type { Empty } from '../records/keyed';
import type { ConsumerInfo } from '../records/visit';

/** To whom a sale was made. */
@Component({
  selector: 'page-consumer_info',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Consumer" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConsumerProfileDialog {
  readonly consumer_info = input.required<ConsumerInfo | Empty>();
}
