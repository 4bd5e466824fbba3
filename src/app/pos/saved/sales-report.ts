import { amountOf, sumOf } from '../../core/text/numbers';
import { isCovered, payable } from '../../records/deposit';
import { entries, type Keyed, type SavedRecord } from '../../records/keyed';
import { moneyTextOf } from '../../records/money-text';
import type { PosSaleRecord } from '../../records/pos-sale';
import type { StoredDataSet } from '../../records/stored-data-set';
import { hasAmounts, saleFace, type SaleRow } from './sale-rows';

const left: SaleRow['left'] = [{ name: 'show_po', caption: 'DETAIL', picture: 'detail' }];

const paid = { note: 'PAID', state: 'done' } as const;
const notPaid = { note: 'NOT PAID', state: 'refused' } as const;

/** All van sales on the phone, sent or not, and what they have brought. */
export function salesReport(dataSavedSale: Keyed<SavedRecord>, data: StoredDataSet) {
  const money = moneyTextOf(data, 1);
  const { currency_symbol = '' } = data.merchant_info ?? {};
  const rows = entries(dataSavedSale as Keyed<PosSaleRecord>).map(([key, record]): SaleRow => {
    const face = saleFace(record, data, money);
    // It is told of customers with a phone number only.
    const state = face.phone ? stateOf(record, data) : undefined;
    return { key, record, face: { ...face, ...state }, left, right: [] };
  });
  // The sum of the amounts as the rows show them: who has paid every sale owes nothing.
  const sum = (member: 'amount_due' | 'amount_receive') =>
    sumOf(rows.map(({ record }) => payable(amountOf(record.po_amount_info?.[member]), data)));
  const total = sum('amount_due');
  const totalPaid = sum('amount_receive');
  const totals = [
    { caption: 'Total', value: total },
    { caption: 'Paid', value: totalPaid },
    { caption: 'Balance', value: total - totalPaid, isMain: true },
  ].map((row) => ({ ...row, value: currency_symbol + money(row.value) }));
  return { rows, totals };
}

/** A sale that cost nothing is paid; one without amounts has no state. */
function stateOf(record: PosSaleRecord, data: StoredDataSet) {
  if (!hasAmounts(record)) return undefined;
  const { amount_due, amount_receive } = record.po_amount_info;
  return amountOf(amount_receive) > 0 || isCovered(amount_due, 0, data) ? paid : notPaid;
}
