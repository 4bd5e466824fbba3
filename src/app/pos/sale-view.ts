import type { LabelTable } from '../core/labels/label-table';
import type { AmountRow } from '../core/ui/amount-rows';
import { valuesOf } from '../records/keyed';
import { moneyTextOf, type MoneyText } from '../records/money-text';
import type { PosSaleLine } from '../records/pos-sale';
import type { FreeItem } from '../records/schemes';
import type { StoredDataSet } from '../records/stored-data-set';
import { orderedLines } from '../records/visit-order';
import type { RecordSection } from '../sales/record-section';
import { recordSections } from '../sales/record-sections';
import { totalRows } from './total-rows';
import type { SaleSoFar } from './unfinished-sale';

export interface SaleView {
  currency: string;
  money: MoneyText;
  lines: { line: PosSaleLine; freeGoods: readonly FreeItem[] }[];
  /** What products have won together. */
  sets?: RecordSection;
  /** Only with lines. What is due is a part of them. */
  totals?: AmountRow[];
  due?: AmountRow[];
}

/** What the terminal shows of a sale. */
export function saleView(
  { order, customer, amounts }: SaleSoFar,
  data: StoredDataSet,
  value_label: LabelTable,
): SaleView {
  const money = moneyTextOf(data);
  const [sets] = recordSections(
    { gratis_item_cross_sku: order.gratis_item_list_cross_sku },
    {
      value_label,
      data,
      quantity: money,
      title_order: '',
      offer_scheme: 'TRADE PROMOTION :',
      offer_scheme_cross_sku: 'TRADE PROMOTION CROSS SKU',
      heads: { gratis_item_cross_sku: ['SKU', 'QTY'] },
      totals: [],
    },
  );
  const totals = customer && amounts && totalRows(amounts, customer, data);
  return {
    currency: data.merchant_info?.currency_symbol ?? '',
    money,
    lines: orderedLines(order).map((line) => ({
      line,
      freeGoods: valuesOf(order.gratis_item_list[`_${line.id}`]?.item?.list),
    })),
    sets,
    totals,
    due: totals?.filter(({ isMain }) => isMain),
  };
}
