/*
 * Lets the user type on a keypad how much of one place in a delivery is handed over. The inputs
 * are put together into that place, which serves both to look up the quantity entered so far and
 * to store the new one. Keys only change the local text; the delivery learns of it when the user
 * is done and the quantity passes the check.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
} from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { Dialogs } from '../core/overlays/dialogs';
import { format_number_money } from '../core/state/format-number-money';
import { setNumber } from '../core/text/set-number';
import { KeypadFrame } from '../core/ui/keypad-frame';
import { NumberCell } from '../core/ui/number-cell';
import { ProductHeading } from '../products/product-heading';
import type { DeliveredPlace } from '../records/delivered-goods';
import { difference } from '../records/goods-of-order';
import { DeliveryInProgress } from './delivery-in-progress';

/** How much of some ordered goods is handed over: never more than is to be delivered. */
@Component({
  selector: 'page-modalcheckqty',
  imports: [KeypadFrame, NumberCell, ProductHeading],
  templateUrl: './delivered-quantity-dialog.html',
  styles: `
    /* What was ordered stands right above what is typed. */
    .goods {
      display: flex;
      gap: var(--app-gap);
      align-items: end;
      justify-content: space-between;
    }

    p {
      flex: none;
      max-width: 50%;
      color: var(--app-ink-soft);
      text-align: end;
    }

    /* The name has room above the many keys: all that is typed stands in one line, and what was ordered beside the code. */
    @media (max-height: 640px) {
      .goods {
        position: relative;
        display: block;
      }

      p {
        position: absolute;
        right: 0;
        bottom: 0;
      }

      [app-number-cell] {
        display: grid;
        grid-template-columns: auto minmax(0, 1fr) auto;
        gap: var(--app-gap-s);
        align-items: center;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeliveredQuantityDialog {
  /**
   * This decides which of the other inputs matter: sku_info belongs to "r_and_o" and list_sku to
   * "gratis_cross_sku". For the other kinds both may be left out.
   */
  readonly status = input.required<DeliveredPlace['status']>();
  readonly data = input.required<DeliveredPlace['data'] & { unit?: string }>();
  readonly sku_info = input<Placed<'r_and_o'>['sku_info']>();
  readonly list_sku = input<Placed<'gratis_cross_sku'>['list_sku']>();

  private readonly delivery = inject(DeliveryInProgress);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  protected readonly value_label = inject(LanguageService).current();

  private readonly place = computed(() => {
    const [status, data, sku_info, list_sku] = [
      this.status(),
      this.data(),
      this.sku_info(),
      this.list_sku(),
    ];
    // The inputs are typed independently, so the compiler cannot see that the status fits its
    // data. The cast relies on the opener passing parts of one and the same place.
    return { status, data, sku_info, list_sku } as DeliveredPlace;
  });
  protected readonly ordered = computed(() => format_number_money(this.data().qty));
  /**
   * Starts from the quantity the delivery already has, or empty text if there is none. Typing
   * overwrites it locally, but a change of the place computes it anew and drops what was typed.
   */
  protected readonly qty = linkedSignal(() => String(this.delivery.quantityOf(this.place()) ?? ''));

  protected type(key: string): void {
    // The key is recognised by its label, so the keypad has to send exactly this text for it.
    const isFully = key === this.value_label.fully;
    // The full quantity replaces whatever was typed. Its thousands commas go, as the text is used
    // as a number later: "1,250" becomes "1250".
    this.qty.update((qty) => (isFully ? this.ordered().replaceAll(',', '') : setNumber(key, qty)));
  }

  protected async done(): Promise<void> {
    const qty = this.qty();
    // Exactly the ordered quantity passes, as only a difference above 0 is refused. After the
    // alert the dialog stays open with the typed text, and nothing has been delivered.
    if (difference(qty, this.data().qty) > 0) {
      return this.dialogs.alert(this.value_label.invalid_qty);
    }
    this.delivery.deliver(this.place(), qty);
    await this.close();
  }

  /**
   * Closing by itself stores nothing, so leaving without done drops the typed quantity.
   */
  protected close(): Promise<void> {
    return this.navigation.close('DeliveredQuantityDialog');
  }
}

/**
 * Picks the kind of place with this status, so the optional inputs take their types from the
 * record itself.
 */
type Placed<Status> = Extract<DeliveredPlace, { status: Status }>;
