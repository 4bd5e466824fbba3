import { inject, Injectable } from '@angular/core';

import { Dialler } from '../../platform/dialler';
import { Busy } from './busy';
import { Dialogs } from './dialogs';

/** The routine behind every phone number that can be tapped. */
@Injectable({ providedIn: 'root' })
export class PhoneCalls {
  private readonly busy = inject(Busy);
  private readonly dialler = inject(Dialler);
  private readonly dialogs = inject(Dialogs);

  async funClickCall(phone: string): Promise<void> {
    const number = phone.replaceAll(' ', '');
    const hasFailed = await this.busy.run(() =>
      this.dialler.call(number).then(
        () => false,
        () => true,
      ),
    );
    if (hasFailed) await this.dialogs.alert('Unable to dial call.');
  }
}
