import { addDays, dayMonthYear } from './calendar.ts';
import type { Call } from './call.ts';
import { EMPLOYEES, type Employee } from './employees.ts';
import { keyed } from './keyed.ts';
import { DEPOTS } from './lookups.ts';
import { decimal } from './money.ts';
import { orderLines, orderTotals, type OrderLine } from './order-lines.ts';
import { SeededRandom } from './seeded-random.ts';

/** The depots whose purchase orders wait for delivery. */
export function depotDeliveries({ merchant, employee, now }: Call) {
  const random = new SeededRandom(merchant.seed + 502);
  const rate = Number(merchant.settings.exchange_rate_reils);
  return {
    list: keyed(
      DEPOTS.map((depot, index) => ({
        id: depot.id,
        name: depot.name,
        code: depot.code,
        address: depot.address,
        coord_lat: depot.latitude,
        coord_lng: depot.longitude,
        contact_name: depot.keeper,
        contact_phone: depot.phone,
        phone: depot.phone,
        email: '',
        city: 'Phnom Penh',
        district: '',
        commune: '',
        vat_tin: `K002-10000010${depot.id}`,
        photo: '',
        list_po: Array.from({ length: index === 0 ? 2 : 1 }, (_, order) => {
          const lines = orderLines(random, merchant.products, false);
          return depotOrder(`9${depot.id}0${order + 1}`, lines, employee, rate, now);
        }),
      })),
    ),
  };
}

function depotOrder(
  id: string,
  lines: readonly OrderLine[],
  driver: Employee,
  rate: number,
  now: Date,
) {
  const { total, discount, vat, due } = orderTotals(lines, 2, 10);
  const [seller] = EMPLOYEES;
  return {
    id,
    code: `DPO${id}`,
    date: dayMonthYear(addDays(now, -2)),
    date_due: dayMonthYear(addDays(now, 12)),
    emp_name: seller?.name,
    emp_phone: seller?.phone,
    emp_dl_name: driver.name,
    emp_dl_phone: driver.phone,
    list_item: lines.map((line) => ({
      id: line.product.id,
      code: line.product.code,
      name: line.product.name,
      ean_code: line.product.ean,
      unit: line.product.unit,
      ...open(line.quantity * 10),
      price: line.product.price,
      sub_amount: decimal(line.subAmount * 10),
      discount_percent: String(line.discountPercent || ''),
      discount_amount: line.discountPercent ? decimal(line.discountAmount * 10) : '',
      vat_percent: '',
      vat_amount: '',
      amount: decimal(line.amount * 10),
      list_offer: line.quantity >= 15 ? [offer(line, 5)] : [],
    })),
    list_offer_cross: [
      {
        id: '1',
        list_item: lines.slice(0, 2).map(({ product: { id, code, name } }) => ({ id, code, name })),
        list_offer: [offer(lines[0] as OrderLine, 10)],
      },
    ],
    sub_amount: decimal(total * 10),
    discount_percent: '2',
    discount_amount: decimal(discount * 10),
    sc_percent: '',
    sc_amount: '',
    credit_term_percent: '',
    credit_term_amount: '',
    vat_percent: '10',
    vat_amount: decimal(vat * 10),
    amount: decimal(due * 10),
    exchange_rate: String(rate),
    amount_in_exchange: decimal(due * 10 * rate),
    amount_out: '',
    balance: decimal(due * 10),
  };
}

const open = (quantity: number) => ({
  qty: String(quantity),
  qty_in: String(quantity),
  qty_out: '',
  qty_balance: String(quantity),
});

function offer({ product: { id, code, name } }: OrderLine, quantity: number) {
  return { id, code, name, ...open(quantity) };
}
