import { inject, Injectable } from '@angular/core';

import { Dialler } from '../../platform/dialler';
import type { Value } from '../../records/keyed';
import { Busy } from './busy';
import { Dialogs } from './dialogs';

/** The routine behind every phone number that can be tapped. */
@Injectable({ providedIn: 'root' })
export class PhoneCalls {
  private readonly busy = inject(Busy);
  private readonly dialler = inject(Dialler);
  private readonly dialogs = inject(Dialogs);

  async funClickCall(phone: Value): Promise<void> {
    const number = String(phone).replaceAll(' ', '');
    const hasFailed = await this.busy.run(() =>
      this.dialler.call(number).then(
        () => false,
        () => true,
      ),
    );
    if (hasFailed) await this.dialogs.alert('Unable to dial call.');
  }
}
