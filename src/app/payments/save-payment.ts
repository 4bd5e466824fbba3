import { inject, Injectable } from '@angular/core';

import { Busy } from '../core/overlays/busy';
import { AppState } from '../core/state/app-state';
import { newId } from '../core/state/new-id';
import { Store } from '../core/store/store';
import type { Keyed } from '../records/keyed';
import {
  receivedPayment,
  type PaidInvoice,
  type PaymentMethodAmount,
  type ReceivedPayment,
} from '../records/received-payment';
import { markInvoice } from './invoice-mark';

/** Stores a payment that belongs to no sale. The invoice that it is for counts as paid from the same step on. */
@Injectable({ providedIn: 'root' })
export class SavePayment {
  private readonly store = inject(Store);
  private readonly busy = inject(Busy);

  /** Nothing when it could not be stored: the user was told, and can try again. */
  async save(
    paid: Omit<PaidInvoice, 'id'>,
    amounts: Keyed<PaymentMethodAmount>,
  ): Promise<ReceivedPayment | undefined> {
    let record: ReceivedPayment | undefined;
    const isStored = await this.busy.run(() =>
      this.store.saveWork((change) => {
        record = receivedPayment({ id: newId(), ...paid }, amounts, AppState.dataInfo ?? {});
        change.set(['dataReceivedPayment', `_${record.id}`], record);
        markInvoice(change, record, true);
      }),
    );
    return isStored ? record : undefined;
  }
}
