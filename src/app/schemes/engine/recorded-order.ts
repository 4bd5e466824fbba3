import { convertObject } from '../../core/text/copy';
import { valuesOf } from '../../records/keyed';
import type { VisitRecord } from '../../records/visit';
import { orderedLines, type VisitOrder } from '../../records/visit-order';
import { freeGoodsEntry } from './free-goods';
import type { PricingTerms } from './pricing-terms';
import { agreedOffer } from './product-schemes';

/** What a visit's record says about its order. */
export type RecordedOrder = Partial<
  Pick<
    VisitRecord,
    | 'order'
    | 'gratis_item'
    | 'gratis_item_cross_sku'
    | 'domestic_trade_id'
    | 'is_edit_po'
    | 'dateTime_finish_task'
  >
>;

/**
 * A copy of the recorded order, to go on with. A record lacks the free goods that those of a set replace;
 * they are made anew from what their lines were promised, also when the offer has ended since.
 */
export function reopenedOrder(recorded: RecordedOrder, terms: PricingTerms): VisitOrder {
  const order: VisitOrder = convertObject({
    order_list: recorded.order ?? {},
    gratis_item_list: recorded.gratis_item ?? {},
    gratis_item_list_before_cross_sku: {},
    gratis_item_list_cross_sku: recorded.gratis_item_cross_sku ?? {},
  });
  for (const line of orderedLines(order)) {
    const { id, qty, list_gratis_before_cross: list } = line;
    if (order.gratis_item_list[`_${id}`] || valuesOf(list).length === 0) continue;
    const tier = agreedOffer(terms, qty, line) ?? { id: '', qty_from: '', qty_to: '' };
    const unit = terms.data.data_product?.[`pro_${id}`]?.unit ?? line.unit ?? '';
    const entry = freeGoodsEntry({ ...line, unit }, qty, { ...tier, list });
    order.gratis_item_list_before_cross_sku[`_${id}`] = entry;
  }
  return order;
}
