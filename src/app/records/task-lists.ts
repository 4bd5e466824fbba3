import { type Empty, type Keyed, valuesOf } from './keyed';
import type { VisitSections } from './visit';
import type { OrderLine, PricedLine } from './visit-order';
import { linesOf, materialChecks } from './visit-work';

/** What a visit or a van sale has recorded. */
type Work<Line> = Partial<Omit<VisitSections, 'order'> & { order: Keyed<Line | Empty> }>;

/**
 * The work of a record as the server takes it: the JSON text of a list for each task, in the order of the fields. A
 * section that the record lacks is an empty list. `asSent` gives an order line the units in which it is sent.
 */
export function taskLists<Line extends PricedLine = OrderLine>(
  record: Work<Line>,
  asSent: (line: Line) => Line = (line) => line,
) {
  return texts({
    task_stock: linesOf(record.stock),
    // The prices that the outlet asks, not its order.
    task_sale: linesOf(record.survey),
    task_order: linesOf(record.order).map(asSent),
    task_promotion: linesOf(record.promotion),
    task_brand: linesOf(record.posm).map(({ material: _, ...brand }) => brand),
    task_audit: materialChecks(record.posm),
    task_feedback: linesOf(record.feedback),
    task_r_and_o: linesOf(record.r_and_o).map((returned) => ({
      ...returned,
      list_item: valuesOf(returned.list_item),
    })),
    task_consignment: linesOf(record.consignment),
    task_consignment_sale: linesOf(record.sale_consignment),
    task_consignment_return: linesOf(record.return_consignment),
    task_gratis: valuesOf(record.gratis_item)
      .filter(({ pro_id }) => pro_id)
      .map(({ pro_id, item }) => ({ id: pro_id, gratis_items: valuesOf(item.list) })),
    task_gratis_cross_sku: valuesOf(record.gratis_item_cross_sku).map((set) => ({
      ...set,
      list_items: valuesOf(set.list_items),
      list_gratis: [{ ...set.list_gratis, list: valuesOf(set.list_gratis.list) }],
    })),
  });
}

function texts<Name extends string>(lists: Record<Name, unknown[]>): Record<Name, string> {
  const entries = Object.entries<unknown[]>(lists);
  return Object.fromEntries(entries.map(([name, list]) => [name, JSON.stringify(list)])) as Record<
    Name,
    string
  >;
}
