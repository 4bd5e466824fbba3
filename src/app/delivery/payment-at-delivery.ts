import { inject, Injectable, signal } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Busy } from '../core/overlays/busy';
import { AppState } from '../core/state/app-state';
import { Store } from '../core/store/store';
import { amountOf, numberOf, withoutResidue } from '../core/text/numbers';
import type { SuccessMessage } from '../core/ui/success-panel';
import { PaymentInProgress } from '../payments/payment-in-progress';
import { putPayment } from '../payments/put-payment';
import type { DeliveryInvoice } from '../records/delivery';
import { isCovered } from '../records/deposit';
import { orderingOutlet } from '../records/outlet-snapshot';
import type { DeliveryOutletInfo } from '../records/places';

/** The payment that the customer makes when an order is delivered. The screen of the orders provides it. */
@Injectable()
export class PaymentAtDelivery {
  private readonly busy = inject(Busy);
  private readonly store = inject(Store);
  private readonly value_label = inject(LanguageService).current();
  private order?: DeliveryInvoice;
  private outlet?: DeliveryOutletInfo;

  readonly payment = signal<PaymentInProgress | undefined>(undefined);
  readonly success = signal<SuccessMessage | undefined>(undefined);

  /** Any payment of its own closes the matter for a delivery; else all that was received for the order counts. */
  isPaid({ idCheckTask, inv_amount, amount_receive }: DeliveryInvoice): boolean {
    const { dataInfo = {}, dataReceivedPayment } = AppState;
    const own = dataReceivedPayment[`_${idCheckTask}`]?.['amount_receive'];
    return amountOf(own) > 0 || isCovered(amountOf(inv_amount), amount_receive, dataInfo);
  }

  /** Asks for what is left of the whole order, however much of it was delivered. */
  begin(order: DeliveryInvoice, outlet?: DeliveryOutletInfo): void {
    const amount_due = withoutResidue(numberOf(order.inv_amount) - order.amount_receive);
    this.order = order;
    this.outlet = outlet;
    this.payment.set(new PaymentInProgress({ amount_due }));
  }

  callOff(): void {
    this.payment.set(undefined);
  }

  /** A payment that could not be stored stays, and can be confirmed again. */
  async save(): Promise<void> {
    const { order, outlet } = this;
    const amounts = this.payment()?.amounts();
    if (!amounts || !order?.idCheckTask) return;
    const { idCheckTask: id, id: invoice_id, inv_code: invoice_code } = order;
    const isStored = await this.busy.run(() =>
      this.store.saveWork((change) => {
        const outlet_info = orderingOutlet(outlet ?? {});
        const paid = { id, received_on: 'p.o', outlet_info, invoice_code, invoice_id } as const;
        putPayment(change, paid, amounts);
      }),
    );
    if (!isStored) return;
    this.callOff();
    const { receive_payment: title, successfully: message, ok: button } = this.value_label;
    this.success.set({ title, message, button });
  }
}
