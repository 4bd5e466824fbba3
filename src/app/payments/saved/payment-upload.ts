import { inject, Injectable } from '@angular/core';

import type { Failure } from '../../core/failure';
import { LanguageService } from '../../core/labels/language-service';
import { RecordQueues } from '../../core/media/record-queues';
import { refusalLines, refused, withStatus } from '../../core/server/server-calls';
import { AppState } from '../../core/state/app-state';
import { Store } from '../../core/store/store';
import { isGiven } from '../../core/text/numbers';
import { entries } from '../../records/keyed';
import { paymentOperation, paymentPhotos, withoutPhotos } from './payment-fields';
import { isTried, type SavedPayment } from './payment-rows';

/** With these nobody knows whether the request has reached the server: there was no answer, or none of its own. */
const silence = [0, 502, 503, 504];

/** Sends received payments. The photos of a collection follow by themselves. */
@Injectable({ providedIn: 'root' })
export class PaymentUpload {
  private readonly queues = inject(RecordQueues);
  private readonly store = inject(Store);
  private readonly language = inject(LanguageService);

  /** True when the server has it; otherwise the user has been told why not. */
  send(key: string, record: SavedPayment, isRefusalTold = true): Promise<boolean> {
    return this.queues.send('dataReceivedPayment', key, {
      operation: paymentOperation(record, AppState),
      firstTry: isTried(record) ? undefined : { first_sent: record.dateTime },
      files: () => paymentPhotos(record),
      left: withoutPhotos(record),
      whenFailed: async (failure) => {
        if (!isRefused(failure, record)) return false;
        await this.takeBack(key);
        return !isRefusalTold;
      },
      refusal: ({ error_message, message }) => refusalLines(error_message, message),
      failure: withStatus(this.language.current().msg_4),
    });
  }

  /**
   * Sends again what was paid for invoices when the answer was lost: the server's next amounts are less by what it
   * has booked, and only it knows that. False: it has still not answered, and the user has been told.
   */
  async settleTried(): Promise<boolean> {
    for (const [key, record] of entries(AppState.dataReceivedPayment)) {
      if (!isTried(record) || !isGiven(record['invoice_id'])) continue;
      await this.send(key, record as SavedPayment, false);
      if (isTried(AppState.dataReceivedPayment[key] ?? record)) return false;
    }
    return true;
  }

  /** It was not booked: from now on it is as if it had never been sent. */
  private takeBack(key: string): Promise<void> {
    return this.store.saveAccepted((change) => {
      const { first_sent: _, ...payment } = AppState.dataReceivedPayment[key]!;
      change.set(['dataReceivedPayment', key], payment);
    });
  }
}

/** A repeat on which the server fails counts as refused: nothing else would ever settle it. */
function isRefused({ name, status }: Failure, record: SavedPayment): boolean {
  return name === refused || (isTried(record) && !silence.includes(status));
}
