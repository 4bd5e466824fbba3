/*
 * Turns a downloaded purchase order into the form in which it is shown and delivered. An edit on
 * the phone is worked in first, because the lines, texts, payments and exchange amount are all
 * reckoned from the order that results. Lines without an edit are converted to single items before
 * their texts are made, so that numbers and texts agree. Nothing is stored: the result holds for
 * the data given and has to be made anew when that changes.
 */
import { amountOf, isGiven, numberOf, withoutResidue } from '../core/text/numbers';
import {
  isDepotDelivery,
  type DeliveryInvoice,
  type DeliveryLine,
  type DeliveryRecord,
  type DeliverySet,
  type OrderedGoods,
  type ServerCrossSkuSet,
  type ServerInvoice,
  type ServerInvoiceLine,
  type Shown,
} from './delivery';
import { balanceOf } from './deposit';
import { withEdit } from './edited-invoice';
import { isWholeOne } from './flags';
import { valuesOf, type Collection, type Keyed, type SavedRecord, type Value } from './keyed';
import { formatted, moneyTextOf, type MoneyText } from './money-text';
import { receivedFor, receivedSinceDownload } from './received-payment';
import type { StoredDataSet } from './stored-data-set';
import type { EditedPurchaseOrder } from './visit';

/** What the phone knows of purchase orders beside their download. */
export interface KnownOfOrders {
  dataInfo?: StoredDataSet;
  /**
   * Under "_" and the `task_id` of the order, not its `id`.
   */
  editPO: Keyed;
  checkedTaskDelivery: Keyed<SavedRecord>;
  dataReceivedPayment: Keyed<SavedRecord>;
}

const amounts = [
  'inv_sub_amount',
  'inv_amount',
  'inv_vat_amount',
  'inv_vat_percent',
  'inv_discount_percent',
  'inv_discount_amount_all',
] as const;
/**
 * Their texts stay empty unless the amount is above zero, whereas those of `amounts` are made for
 * a zero too.
 */
const charges = ['inv_SC_amount', 'inv_SC_percent', 'inv_creditTerm_amount'] as const;
const lineTexts = [
  'qty',
  'qty_in',
  'qty_out',
  'price',
  'amount',
  'sub_amount',
  'vat_amount',
  'vat_percent',
  'discount_amount',
  'discount_amount_all',
  'discount_percent',
] as const;
const statusTexts: Record<string, 'PENDING' | 'PARTIAL'> = {
  Pending: 'PENDING',
  Partial: 'PARTIAL',
};

/** A purchase order in delivery form. */
export function deliveryInvoice(invoice: ServerInvoice, known: KnownOfOrders): DeliveryInvoice {
  const { dataInfo: data = {} } = known;
  const money = moneyTextOf(data);
  const charge: MoneyText = (amount) => (numberOf(amount) > 0 ? money(amount) : '');
  const edit = known.editPO[`_${invoice.task_id}`] as EditedPurchaseOrder | undefined;
  const order = edit ? withEdit(invoice, edit, data) : invoice;
  // An edit has its lines in single items already.
  const lines = edit ? valuesOf(order.list_items) : valuesOf(order.list_items).map(inSingleItems);
  const list_items = lines.map((line) => deliveryLine(line, money));
  // A set without an id is no set: the list may hold an entry with an empty one.
  const list_gratis_cross_sku = valuesOf(order.list_gratis_cross_sku)
    .filter(({ id }) => id)
    .map((set) => deliverySet(set, money));
  const list_redemption = valuesOf(order.list_redemption).map((group) => ({
    ...group,
    list_redemption: shown(group.list_redemption, money),
  }));
  // The order comes first, so that the lists made here replace its own. `list_gratis` stays empty
  // because free goods lie below their line or their set.
  return {
    ...order,
    status_f: statusTexts[order.status] ?? '',
    list_items,
    list_gratis: [],
    list_gratis_cross_sku,
    list_redemption,
    is_item: hasAny(list_items),
    is_gratis_cross_sku: hasAny(list_gratis_cross_sku),
    is_redemption: hasAny(list_redemption),
    is_has_edit: edit ? 1 : 0,
    ...formatted(order, amounts, money),
    ...formatted(order, charges, charge),
    format_inv_inv_creditTerm_percent: charge(order.inv_creditTerm_percent ?? ''),
    ...deliveryOf(order.id, known.checkedTaskDelivery),
    ...paid(order, known, edit !== undefined, money),
    ...inLocalCurrency(order, data, money),
  };
}

/** The quantities and the price of a line that is sold in single items. Without a pack size it stays in packs. */
function inSingleItems(line: ServerInvoiceLine): ServerInvoiceLine {
  if (!isWholeOne(line.is_EA)) return line;
  const items = amountOf(line.EA_Calculate);
  // There is nothing to divide by. `is_EA` has to become 0 along with it, since `deliveryRecord`
  // reads it to mark what was counted in single items.
  if (items <= 0) return { ...line, is_EA: 0 };
  // An empty quantity stays empty, as it means none, not 0.
  const times = (qty: Value) => (isGiven(qty) ? withoutResidue(numberOf(qty) * items) : qty);
  // The amounts of the line need no change, because the two conversions cancel out: 2 cases at
  // 24.00 and 24 items at 2 are both 48.00.
  return {
    ...line,
    unit: line.measurement_code,
    price: isGiven(line.price) ? numberOf(line.price) / items : line.price,
    qty: times(line.qty),
    qty_in: times(line.qty_in),
    qty_out: times(line.qty_out),
  };
}

function deliveryLine(line: ServerInvoiceLine, money: MoneyText): DeliveryLine {
  // `pro_id` is set from the line even if the goods bring one, so that `deliveredAt` looks below
  // the right line.
  const list_gratis = shown(line.list_gratis, money).map((item) => ({ ...item, pro_id: line.id }));
  return {
    ...line,
    ...formatted(line, lineTexts, money),
    is_gratis: list_gratis.length ? 1 : 0,
    list_gratis,
  };
}

function deliverySet(set: ServerCrossSkuSet, money: MoneyText): DeliverySet {
  const list_gratis = shown(set.list_gratis, money).map((item) => ({ ...item, merge_id: set.id }));
  return { ...set, list_sku: valuesOf(set.list_sku), list_gratis };
}

function shown<Goods extends OrderedGoods>(
  goods: Collection<Goods> | undefined,
  money: MoneyText,
): Shown<Goods>[] {
  return valuesOf(goods).map((entry) => ({ ...entry, ...formatted(entry, ['qty_in'], money) }));
}

function hasAny(list: readonly { id: Value }[]): 0 | 1 {
  // Entries without an id do not count, so a list may have members and still give 0.
  return list.some(({ id }) => id) ? 1 : 0;
}

/** The latest one on the phone counts. */
function deliveryOf(
  id: Value,
  deliveries: Keyed<SavedRecord>,
): Pick<DeliveryInvoice, 'delivery' | 'delivery_status' | 'delivery_status_f' | 'idCheckTask'> {
  // The latest is the last one put into the map; `datetime` is not compared. Ids are compared as
  // texts, since one side may be a number. What `deletedDelivery` leaves has no `inv_id` and does
  // not match, which opens the order again.
  const record = Object.values(deliveries)
    .filter((delivery) => !isDepotDelivery(delivery) && String(delivery['inv_id']) === String(id))
    .at(-1) as DeliveryRecord | undefined;
  if (!record) return { delivery: 0, delivery_status: 'Pending' };
  const { idCheckTask, delivery_status } = record;
  const delivery_status_f = delivery_status === 'Fully' ? 'FULLY' : 'PARTIAL';
  return { delivery: 1, delivery_status, delivery_status_f, idCheckTask };
}

/** What the server had received when it gave an amount is not in that amount; an edit has the whole one. */
function paid(
  { id, inv_amount }: ServerInvoice,
  { dataReceivedPayment: payments, dataInfo: data = {} }: KnownOfOrders,
  isEdited: boolean,
  money: MoneyText,
): Pick<DeliveryInvoice, `${'amount_receive' | 'balance'}${'' | '_format'}`> {
  const received = isEdited ? receivedFor(id, payments) : receivedSinceDownload(id, payments);
  const isPaid = received > 0;
  // Without a payment, or with nothing due, the balance is 0 and its text empty. A 0 alone
  // therefore does not say that the order is paid.
  const hasBalance = isPaid && numberOf(inv_amount) > 0;
  const balance = hasBalance ? balanceOf(numberOf(inv_amount), received, data) : 0;
  return {
    amount_receive: isPaid ? received : 0,
    amount_receive_format: isPaid ? money(received) : '',
    balance,
    balance_format: hasBalance ? money(balance) : '',
  };
}

function inLocalCurrency(
  { inv_amount }: ServerInvoice,
  { merchant_info }: StoredDataSet,
  money: MoneyText,
): Pick<DeliveryInvoice, 'total_exchange' | 'total_exchange_f'> {
  const rate = amountOf(merchant_info?.exchange_rate_reils);
  // Both the rate and the symbol are needed. The text is fixed here and does not follow the
  // decimals of the settings.
  if (rate <= 0 || !merchant_info?.local_currency_symbol) {
    return { total_exchange: 0, total_exchange_f: '0.00' };
  }
  const total_exchange = amountOf(inv_amount) * rate;
  return { total_exchange, total_exchange_f: money(total_exchange) };
}
