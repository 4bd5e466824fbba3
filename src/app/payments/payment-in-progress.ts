import { computed, signal } from '@angular/core';

import { AppState } from '../core/state/app-state';
import { amountOf, numberOf, withoutResidue } from '../core/text/numbers';
import { balanceOf, isCovered } from '../records/deposit';
import type { Keyed, Value } from '../records/keyed';
import { moneyTextOf } from '../records/money-text';
import { totalReceived, type PaymentMethodAmount } from '../records/received-payment';

/** What differs between the places where money is taken. */
export interface PaymentTerms {
  /** What the customer owes: the balance is what is left of it. Without it there is no balance. */
  amount_due?: Value;
  /** Filled in for one method where it is above 0; the amount due unless it is given. */
  amount_to_pay?: Value;
  /** The id of that method; the first one unless it is given. */
  method?: Value;
  /** Where nothing is due, it can be confirmed without an amount: it ends a sale that costs nothing. */
  canBeNothing?: boolean;
  /** It is taken as it was filled in or not at all: a discount depends on it. */
  isFixed?: boolean;
  /** After each amount the next method is chosen; else the user chooses again. */
  choosesNext?: boolean;
  /** Told where an amount is wanted but no method is chosen. */
  noMethod?: { title?: string; message: string };
  /**
   * Asked before a further amount is keyed, and with the total that any new amount gives. When true, the user was
   * told why.
   */
  refusesAmount?(total?: number): boolean | Promise<boolean>;
  /** Asked when the payment is confirmed. When true, the user was told why it cannot be. */
  refusesPayment?(): boolean | Promise<boolean>;
}

/**
 * A payment while it is taken, split over the merchant's payment methods. The screen that takes it makes one at
 * each opening, and keeps it for as long as the payment counts. Besides its terms, all that it holds are the
 * amounts received.
 */
export class PaymentInProgress {
  private readonly data = AppState.dataInfo ?? {};
  private readonly methods = Object.values(this.data.payment_method ?? {});
  private readonly currency_symbol = this.data.merchant_info?.currency_symbol ?? '';
  /** Amounts are stored as they are, and shown in the merchant's decimals. */
  private readonly storedText = moneyTextOf(this.data);
  readonly money = moneyTextOf(this.data, 1);

  /** Under "_" and the method's id, in the order of their entry. */
  readonly amounts = signal<Keyed<PaymentMethodAmount>>({});
  readonly entries = computed(() => Object.values(this.amounts()));
  /** The methods that have no amount. */
  readonly freeMethods = computed(() => {
    const amounts = this.amounts();
    return this.methods.filter(({ id }) => !(`_${id}` in amounts));
  });
  /** The id of the method that gets the next amount; empty while none is chosen. */
  readonly method = signal('');

  readonly total = computed(() => totalReceived(this.amounts()));
  /** What is shown to be left. Below 0 where more was received than is due. */
  readonly balance = computed(() => {
    const { amount_due } = this.terms;
    return amount_due === undefined
      ? undefined
      : balanceOf(amountOf(amount_due), this.total(), this.data);
  });
  readonly canBeConfirmed = computed(() => {
    const { canBeNothing, amount_due } = this.terms;
    return this.total() > 0 || (canBeNothing === true && !this.isAboveZero(amount_due));
  });

  constructor(readonly terms: PaymentTerms = {}) {
    const { amount_due, amount_to_pay = amount_due, choosesNext } = terms;
    const method = this.methods.find(({ id }) => id === terms.method) ?? this.methods[0];
    const isFilledIn = method && this.isAboveZero(amount_to_pay);
    if (isFilledIn) this.amounts.set(this.receivedWith(method.id, amount_to_pay));
    this.choose(choosesNext || !isFilledIn);
  }

  /** An amount with its currency. */
  price(amount: Value): string {
    return this.currency_symbol + this.money(amount);
  }

  receive(id: Value, amount: Value): void {
    this.amounts.set(this.receivedWith(id, amount));
    this.choose(this.terms.choosesNext);
  }

  /** The total that another amount of a method gives. */
  totalWith(id: Value, amount: Value): number {
    return totalReceived(this.receivedWith(id, amount));
  }

  /**
   * What is filled in where a method's amount is keyed: the amount that it has. Without one, or when more was
   * received than is due, it is what the other methods leave, if anything.
   */
  amountToKey(id: Value): Value | undefined {
    const received = this.amounts()[`_${id}`]?.amount;
    const left = this.balanceWithout(id);
    if (received !== undefined) {
      if (left === undefined || isCovered(amountOf(received), left, this.data)) return received;
    }
    return this.isAboveZero(left) ? left : undefined;
  }

  /** What the other methods leave to be paid. */
  balanceWithout(id: Value): number | undefined {
    const { amount_due } = this.terms;
    if (amount_due === undefined) return undefined;
    return withoutResidue(amountOf(amount_due) - this.totalWith(id, ''));
  }

  /** An amount that is not above 0 takes the method out of the payment. */
  private receivedWith(id: Value, amount: Value): Keyed<PaymentMethodAmount> {
    const received = this.amounts();
    if (numberOf(amount) > 0) return { ...received, [`_${id}`]: this.entryOf(id, amount) };
    const { [`_${id}`]: _, ...others } = received;
    return others;
  }

  private entryOf(id: Value, amount: Value): PaymentMethodAmount {
    const name = this.methods.find((method) => method.id === id)?.name ?? '';
    return { id, name, amount, amount_f: this.storedText(amount) };
  }

  /** In the merchant's decimals: nobody pays less than the smallest coin. */
  private isAboveZero(amount: Value | undefined): amount is Value {
    return !isCovered(amountOf(amount), 0, this.data);
  }

  private choose(isWanted = false): void {
    this.method.set((isWanted && this.freeMethods()[0]?.id) || '');
  }
}
