import { addDays, dayMonthYear, timeOfDay } from './calendar.ts';
import type { Call } from './call.ts';
import { keyed } from './keyed.ts';
import { DEPOTS } from './lookups.ts';
import { decimal } from './money.ts';
import { orderLines, orderTotals, type OrderLine } from './order-lines.ts';
import type { Outlet } from './outlets.ts';
import { SeededRandom } from './seeded-random.ts';
import { taskNaming } from './task-naming.ts';

/** The outlets with ordered goods that wait for delivery, each with its purchase orders. */
export function outletDeliveries({ merchant, employee, now }: Call) {
  const random = new SeededRandom(merchant.seed + 501);
  const waiting = random.sample(
    merchant.outlets.filter((outlet) => outlet.type === '0'),
    12,
  );
  const [depot] = DEPOTS;
  return {
    data: keyed(
      waiting.map((outlet) => ({
        id: outlet.pk_i_id,
        name: outlet.s_name,
        code: outlet.key_code,
        address: `${outlet.s_address}, ${outlet.commune_name}`,
        s_address: outlet.s_address,
        key_code: outlet.key_code,
        type: outlet.type,
        photo: outlet.photo,
        contact_name: outlet.contact_name,
        contact_phone: outlet.contact_phone,
        coord_lat: outlet.coord_lat,
        coord_lng: outlet.coord_lng,
        city: outlet.city,
        district: outlet.district_name,
        commune: outlet.commune_name,
        outlet_info: deliveryOutlet(outlet),
        list_invoices: Array.from({ length: random.whole(1, 2) }, (_, index) => {
          const lines = orderLines(random, merchant.products, random.chance(0.2));
          return purchaseOrder(random, outlet, `5${outlet.pk_i_id}${index + 1}`, lines, now);
        }),
      })),
    ),
    delivery_info: { name: employee.name, phone: employee.phone },
    branch_info: { code: depot?.code, phone: depot?.phone },
  };
}

function purchaseOrder(
  random: SeededRandom,
  outlet: Outlet,
  id: string,
  lines: readonly OrderLine[],
  now: Date,
) {
  const day = addDays(now, -random.whole(1, 3));
  const ordered = new Date(day.getTime() + random.whole(8 * 60, 17 * 60) * 60_000);
  const discountPercent = Number(outlet.discount_percent);
  const vatPercent = outlet.is_vat === '1' ? 10 : 0;
  const totals = orderTotals(lines, discountPercent, vatPercent);
  const [first, second] = lines as [OrderLine, OrderLine];
  return {
    id,
    task_id: `8${id}`,
    outlet_id: outlet.pk_i_id,
    order_code: random.chance(0.3) ? `ORD-${id}` : '',
    inv_code: `PO${id}`,
    date: dayMonthYear(ordered),
    time: timeOfDay(ordered),
    emp_name: outlet.emp_name,
    emp_phone: outlet.emp_phone,
    status: lines.some((line) => line.delivered !== '') ? 'Partial' : 'Pending',
    status_num: '1',
    inv_sub_amount: decimal(totals.total),
    inv_discount_percent: discountPercent ? String(discountPercent) : '',
    inv_discount_amount_all: discountPercent ? decimal(totals.discount) : '',
    inv_discount_by: discountPercent ? '1' : '',
    inv_SC_percent: '',
    inv_SC_amount: '',
    inv_creditTerm_percent: '',
    inv_creditTerm_amount: '',
    ct_code: '',
    inv_vat_percent: vatPercent ? String(vatPercent) : '',
    inv_vat_amount: vatPercent ? decimal(totals.vat) : '',
    inv_vat_by: vatPercent ? '1' : '',
    inv_amount: decimal(totals.due),
    list_items: keyed(lines.map((line, index) => invoiceLine(line, index === 1))),
    list_gratis_cross_sku: random.chance(0.25)
      ? keyed([
          {
            id: '1',
            list_sku: keyed([first, second].map(({ product }) => inSet(product))),
            list_gratis: keyed([{ ...freeItem(first, 2), merge_id: '1' }]),
          },
        ])
      : {},
    list_redemption: random.chance(0.25)
      ? keyed([
          {
            id: first.product.id,
            code: first.product.code,
            name: first.product.name,
            list_redemption: keyed([
              { id: '4', code: 'CAP', name: 'Winning cap redeemed', ...toDeliver(6) },
            ]),
          },
        ])
      : {},
  };
}

const toDeliver = (quantity: number) => ({
  qty: String(quantity),
  qty_in: String(quantity),
  qty_out: '',
});

const inSet = ({ id, code, name, ean }: OrderLine['product']) => ({
  id,
  code,
  name,
  ean_code: ean,
  merge_id: '1',
});

function freeItem({ product: { id, code, name } }: OrderLine, quantity: number) {
  return { id, code, name, ...toDeliver(quantity) };
}

function invoiceLine(line: OrderLine, singly: boolean) {
  const { product } = line;
  const discounted = line.discountPercent > 0;
  return {
    id: product.id,
    code: product.code,
    name: product.name,
    ean_code: product.ean,
    unit: product.unit,
    is_EA: singly && Number(product.EA_Calculate) > 1 ? '1' : '0',
    EA_Calculate: product.EA_Calculate,
    measurement_code: product.measurement_code,
    price: product.price,
    ...toDeliver(line.quantity),
    qty_out: String(line.delivered),
    sub_amount: decimal(line.subAmount),
    amount: decimal(line.amount),
    discount_percent: discounted ? String(line.discountPercent) : '',
    discount_amount: discounted ? decimal(line.discountAmount) : '',
    discount_amount_all: discounted ? decimal(line.discountAmount) : '',
    discount_status_id: discounted ? '1' : '',
    vat_percent: '',
    vat_amount: '',
    list_gratis: line.quantity >= 20 ? keyed([{ ...freeItem(line, 2), pro_id: product.id }]) : {},
  };
}

/** The outlet as a purchase order carries it: the naming of route-plan tasks, and some more. */
function deliveryOutlet(outlet: Outlet) {
  return {
    ...taskNaming(outlet),
    p_s_address: outlet.s_address,
    p_api_code: outlet.api_code,
    p_city: outlet.city,
    p_commune: outlet.commune_name,
    p_commune_name: outlet.commune_name,
    p_district: outlet.district_name,
    p_district_name: outlet.district_name,
    p_branch_code: outlet.branch_code,
    p_branch_name: outlet.branch_name,
    p_branch_address: outlet.branch_address,
    p_branch_phone: outlet.branch_phone,
    p_ds_id: outlet.ds_id,
    p_ds_name: outlet.ds_name,
    p_ds_phone: outlet.ds_phone,
    p_credit_term_group_id: outlet.credit_term_group_id,
    p_credit_term_id: outlet.credit_term_id,
    p_is_discount: outlet.is_discount,
    p_is_discount_byQty: outlet.is_discount_byQty,
    p_discount_by: outlet.discount_by,
    p_discount_amount: outlet.discount_amount,
    p_discount_percent: outlet.discount_percent,
    p_isServiceCharge: outlet.isServiceCharge,
    p_is_vat: outlet.is_vat,
    p_is_vat_option: outlet.is_vat_option,
    p_vat_reg: outlet.vat_reg,
  };
}
