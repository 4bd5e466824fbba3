import { inject, Injectable } from '@angular/core';

import { Busy } from '../core/overlays/busy';
import { newId } from '../core/state/new-id';
import { Store } from '../core/store/store';
import type { Keyed } from '../records/keyed';
import type {
  PaidInvoice,
  PaymentMethodAmount,
  ReceivedPayment,
} from '../records/received-payment';
import { markInvoice } from './invoice-mark';
import { putPayment } from './put-payment';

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
        record = putPayment(change, { id: newId(), ...paid }, amounts);
        markInvoice(change, record, true);
      }),
    );
    return isStored ? record : undefined;
  }
}
