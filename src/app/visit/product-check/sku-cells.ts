/*
 * Turns a task into the number cells of the dialog, by looking up its fields and captions and
 * marking a price that the user may not change.
 */
import type { LabelTable } from '../../core/labels/label-table';
import { isTextOne } from '../../records/flags';
import type { MerchantSettings } from '../../records/merchant-settings';
import type { ProductTask } from '../../records/visit';
import type { NumberField } from './sku-entry';

/**
 * The order of the pairs is the order of the cells. An empty list, as for promotions, gives no
 * cells.
 */
const captions: Record<ProductTask, [NumberField, keyof LabelTable][]> = {
  STOCK: [['qty', 'balance']],
  ORDER: [
    ['price', 'price'],
    ['qty', 'qty'],
  ],
  CONSIGNMENT: [
    ['price', 'price'],
    ['qty', 'qty'],
  ],
  SURVEY: [
    ['qty', 'average_sell_qty'],
    ['buying_price', 'buying_price'],
    ['price', 'selling_price'],
  ],
  PROMOTION: [],
};

export interface SkuCell {
  field: NumberField;
  caption: string;
  /** Not typed, only shown. */
  isFixed: boolean;
}

/** The numbers that the dialog shows in a task, in their order on the screen. */
export function skuCells(
  task: ProductTask,
  value_label: LabelTable,
  { is_edit_price_order }: MerchantSettings,
): SkuCell[] {
  // A consignment's price is fixed whatever the setting says, an order's unless the setting allows
  // editing. A survey's price stays open, since it is asked for and not given.
  const isPriceFixed =
    task === 'CONSIGNMENT' || (task === 'ORDER' && !isTextOne(is_edit_price_order));
  return captions[task].map(([field, caption]) => ({
    field,
    caption: value_label[caption],
    isFixed: field === 'price' && isPriceFixed,
  }));
}
