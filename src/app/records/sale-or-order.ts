import { isGranted, moduleGrants } from './employee-permissions';
import { isTextOne } from './flags';
import type { StoredDataSet } from './stored-data-set';
import type { SaleOrOrder, VisitRecord } from './visit';

/** Whether a visit sells or takes orders, as far as that is settled. */
export interface SaleOrOrderMode {
  /** What the visit may do: "0" take orders, "1" sell, "2" either. */
  status_sale_order: string;
  /** The user's choice of the two: "0" sale, "1" order; empty before it and where there is none. */
  is_order_choose: '' | '0' | '1';
  lbl_order: SaleOrOrder;
  /** The labels that name the tab for it. */
  lbl_sale_orders: readonly ('sale' | 'sales' | 'orders')[];
  /** 0 only after the choice of an order, and where neither is allowed. */
  is_sale: 0 | 1;
  /** 0: the employee may neither sell nor order. */
  is_has_order_sale: 0 | 1;
}

const order = { lbl_order: 'ORDER', lbl_sale_orders: ['orders'] } as const;
const sale = { lbl_order: 'SALE', lbl_sale_orders: ['sale'] } as const;
const either = { lbl_order: 'SALE/ORDER', lbl_sale_orders: ['sale', 'orders'] } as const;

function modeOf(status_sale_order: string): SaleOrOrderMode {
  return {
    status_sale_order,
    is_order_choose: '',
    ...({ 0: order, 1: sale, 2: either }[status_sale_order] ?? {
      lbl_order: '',
      lbl_sale_orders: [],
    }),
    is_sale: 1,
    is_has_order_sale: 1,
  };
}

/** By the rights to sell and to order. An employee without either has no such tab. */
const modeOfRights: Record<string, string> = { '1 1': '2', '0 1': '0', '1 0': '1' };

/**
 * What a visit begins with: the merchant says it, or the rights of the employee where they count. Where nothing
 * says it, the user chooses. A purchase order that is edited stays an order, whatever the employee may do.
 */
export function saleOrOrder(
  { merchant_info, employee_info }: StoredDataSet,
  { your_group_id, is_edit_po }: { your_group_id: string; is_edit_po?: number },
): SaleOrOrderMode {
  const isOrder = isGranted(moduleGrants(employee_info), 'order') ? 1 : 0;
  const ofEmployee = your_group_id === '5' ? '1 0' : `${employee_info?.PMS_isSale} ${isOrder}`;
  const rights = isTextOne(merchant_info?.isPmEm) ? ofEmployee : '';
  const ofMerchant = String(merchant_info?.is_auto_place_order ?? '') || '2';
  const mode = modeOf(modeOfRights[rights] ?? ofMerchant);
  const allowed =
    rights === '0 0' ? ({ ...mode, is_sale: 0, is_has_order_sale: 0 } as const) : mode;
  return is_edit_po === 1
    ? { ...allowed, ...order, is_order_choose: '1', is_has_order_sale: 1 }
    : allowed;
}

/** The user has to say first whether it is a sale or an order. */
export function isChoiceOpen({ status_sale_order, is_order_choose }: SaleOrOrderMode): boolean {
  return status_sale_order === '2' && !is_order_choose;
}

export function withChoice(mode: SaleOrOrderMode, is_order_choose: '0' | '1'): SaleOrOrderMode {
  return is_order_choose === '1'
    ? { ...mode, ...order, is_order_choose, is_sale: 0 }
    : { ...mode, ...sale, is_order_choose, is_sale: 1 };
}

/**
 * A saved visit that is corrected stays a sale or an order, whatever the merchant says by now; only one without a
 * choice asks again.
 */
export function withSavedChoice(
  mode: SaleOrOrderMode,
  { order_or_sale, is_sale }: Pick<VisitRecord, 'order_or_sale' | 'is_sale'>,
): SaleOrOrderMode {
  if (order_or_sale !== 'SALE' && order_or_sale !== 'ORDER') return mode;
  if (mode.lbl_order === order_or_sale) return { ...mode, is_sale };
  // Its lines say it as well where the merchant's setting does not.
  const either = { ...mode, status_sale_order: '2' };
  return { ...withChoice(either, order_or_sale === 'ORDER' ? '1' : '0'), is_sale };
}
