import { amountOf, sumOf } from '../../core/text/numbers';
import { entries, type Keyed, type SavedRecord } from '../../records/keyed';
import { moneyTextOf } from '../../records/money-text';
import type { PosSaleRecord } from '../../records/pos-sale';
import type { StoredDataSet } from '../../records/stored-data-set';
import { saleFace, type SaleRow } from './sale-rows';

const left: SaleRow['left'] = [{ name: 'show_po', caption: 'DETAIL', picture: 'detail' }];

const paid = { note: 'PAID', state: 'done' } as const;
const notPaid = { note: 'NOT PAID', state: 'refused' } as const;

/** All van sales on the phone, sent or not, and what they have brought. */
export function salesReport(dataSavedSale: Keyed<SavedRecord>, data: StoredDataSet) {
  const money = moneyTextOf(data, 1);
  const { currency_symbol = '' } = data.merchant_info ?? {};
  const rows = entries(dataSavedSale as Keyed<PosSaleRecord>).map(([key, record]): SaleRow => {
    const face = saleFace(record, data, money);
    const state = received(record) > 0 ? paid : notPaid;
    // It is told of customers with a phone number only.
    return { key, record, face: face.phone ? { ...face, ...state } : face, left, right: [] };
  });
  const total = sumOf(rows.map(({ record }) => record.po_amount_info.amount_due));
  const totalPaid = sumOf(rows.map(({ record }) => received(record)));
  const totals = [
    { caption: 'Total', value: total },
    { caption: 'Paid', value: totalPaid },
    { caption: 'Balance', value: total - totalPaid, isMain: true },
  ].map((row) => ({ ...row, value: currency_symbol + money(row.value) }));
  return { rows, totals };
}

function received({ po_amount_info }: PosSaleRecord): number {
  return amountOf(po_amount_info.amount_receive);
}
