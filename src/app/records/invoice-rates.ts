import { amountOf, numberOf } from '../core/text/numbers';
import { employingStore } from './employee-profile';
import type { StoredDataSet } from './stored-data-set';

/** The rates by which invoices are made out. */
export interface InvoiceRates {
  /** 0 is none. */
  service_charge_percent: number;
  /** Whether each outlet pays the service charge, or only those that are marked for it. */
  isServiceForAll: boolean;
  /** 0 is a rate; without any there is no VAT. */
  vat_percent?: number;
  /** To the local currency; 0 is none. */
  exchange_rate: number;
}

/** Those of the store that the employee works under, also where it gives none; else the merchant's. */
export function invoiceRates(data: StoredDataSet): InvoiceRates {
  const { merchant_info: merchant } = data;
  const store = employingStore(data);
  const [service, vat, exchange] = store
    ? [store.service_charge, store.vat_percent, store.exchange_rate]
    : [merchant?.service_charge_percent, merchant?.vat_percent, merchant?.exchange_rate_reils];
  return {
    service_charge_percent: Math.max(amountOf(service), 0),
    isServiceForAll: store !== undefined,
    vat_percent: numberOf(vat) > -1 ? numberOf(vat) : undefined,
    exchange_rate: Math.max(amountOf(exchange), 0),
  };
}
