/*
 * Lets the user type on a keypad how much of one consigned product is sold or given back, and
 * hands it to the caller as a line. The type decides which line of the visit is edited and which
 * one lowers the balance. ClickNumber changes the quantity as long as it fits that balance. done
 * checks it again and closes with is_exit 0 and the line, while leave closes with is_exit 1 and no
 * line.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { Navigation } from '../../core/navigation/navigation';
import { Dialogs } from '../../core/overlays/dialogs';
import { AppState } from '../../core/state/app-state';
import { amountOf } from '../../core/text/numbers';
import { setNumber } from '../../core/text/set-number';
import { KeypadFrame } from '../../core/ui/keypad-frame';
import { NumberCell } from '../../core/ui/number-cell';
import { ProductHeading } from '../../products/product-heading';
import { consignmentBalance } from '../../records/consignment-ledger';
import { outletKey, type RoutePlanTask } from '../../records/places';
import type { ConsignmentReturnLine, ConsignmentSaleLine } from '../../records/visit';
import type { ConsignedProduct } from '../../records/visit-lookups';
import { consignmentPrice } from './consignment-price';

/** How much of a consigned product the outlet has sold, or gives back: never more than is there. */
@Component({
  selector: 'modal-consignment-settle',
  imports: [KeypadFrame, NumberCell, ProductHeading],
  templateUrl: './consignment-quantity-dialog.html',
  styleUrl: './consignment-quantity-dialog.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConsignmentQuantityDialog {
  readonly type = input.required<'sale' | 'return'>();
  /** With the quantity that the other visits have left. */
  readonly data = input.required<ConsignedProduct>();
  readonly sale_consignment = input<ConsignmentSaleLine>();
  readonly return_consignment = input<ConsignmentReturnLine>();
  readonly id_outlet = input.required<string>();
  readonly task_info = input<RoutePlanTask>();

  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  protected readonly value_label = inject(LanguageService).current();
  private readonly stored = AppState.dataInfo ?? {};
  protected readonly currency = this.stored.merchant_info?.currency_code || 'USD';

  /** What this visit settles of the product in the same way, and in the other. */
  private readonly lines = computed(() => {
    // The first entry is the line being edited, the second the one of the other kind; balance and
    // id_txt_qty rely on this order.
    const lines = [this.sale_consignment(), this.return_consignment()];
    return this.type() === 'sale' ? lines : lines.reverse();
  });
  /**
   * With 10 left by the other visits and 3 returned, a sale may take 7. The old quantity of the
   * edited line is not subtracted, as the new one replaces it.
   */
  private readonly balance = computed(() =>
    consignmentBalance(this.data().qty, this.lines()[1]?.qty),
  );
  protected readonly id_txt_qty = linkedSignal(() => this.lines()[0]?.qty ?? '');
  protected readonly id_txt_price = computed(() => {
    const task = this.task_info();
    // A task with an id brings its own scheme keys. Otherwise the stored outlet gives them, and an
    // unknown outlet leaves no keys.
    const outlet = task?.task_id ? task : this.stored.data_outlet?.[outletKey(this.id_outlet())];
    return consignmentPrice(this.data().id, outlet ?? {}, this.stored);
  });
  protected readonly lbl_error_qty_check = signal('');

  protected ClickNumber(key: string): void {
    const qty = setNumber(key, this.id_txt_qty());
    const error = key === 'C' ? '' : this.errorOf(qty);
    this.lbl_error_qty_check.set(error);
    // A refused key leaves the quantity as it was: at a balance of 7, typing 6 after 2 makes 26,
    // so 2 stays.
    if (!error) this.id_txt_qty.set(qty);
  }

  protected done(): Promise<void> {
    const { id, unit } = this.data();
    const qty = this.id_txt_qty();
    const product = this.stored.data_product?.[`pro_${id}`];
    // The starting quantity did not pass through ClickNumber, so it is checked here.
    const error = this.errorOf(qty);
    if (error || !product) {
      return this.dialogs.alert(error || 'Invalid sku, please check and try again.');
    }
    const known = { id: product.id, code: product.code, name: product.name };
    const price = this.id_txt_price();
    // A sale takes its unit from the product data, a return from the consigned product.
    const product_checked =
      this.type() === 'sale'
        ? { ...known, unit: product.unit, qty, price, price_before_cross: price }
        : { ...known, qty, unit };
    return this.navigation.close('ConsignmentQuantityDialog', { is_exit: 0, product_checked });
  }

  protected leave(): Promise<void> {
    return this.navigation.close('ConsignmentQuantityDialog', { is_exit: 1 });
  }

  private errorOf(qty: string): string {
    const balance = this.balance();
    // An empty quantity passes even when the balance is negative, whereas a typed 0 is refused at
    // -1.
    if (!qty || amountOf(qty) <= balance) return '';
    return `Invalid QTY, because qty(${qty}) is greater than balance(${balance}).`;
  }
}
