/*
 * Turns a depot's purchase order into the invoice that is shown and delivered, and reduces a depot
 * to what its delivery keeps. One money formatter, made from the stored data set, passes through
 * the order's lines, free goods and amounts. Raw values stay beside their texts, which go under
 * `format_` names. The saved deliveries are only read, to tell whether this order is among them.
 */
import { isGiven, numberOf, withoutResidue } from '../core/text/numbers';
import { isDepotDelivery } from './delivery';
import type {
  DeliveryDepot,
  DepotDeliveryInvoice,
  DepotDeliveryLine,
  DepotInfo,
  DepotLineOffer,
  DepotOrderLine,
  DepotPurchaseOrder,
  ShownOffer,
} from './depot-delivery';
import { valuesOf, type Collection, type Keyed, type SavedRecord } from './keyed';
import { formatted, moneyTextOf, type MoneyText } from './money-text';
import type { StoredDataSet } from './stored-data-set';

/** A zero that the server sends as a number is no charge. */
const charges = [
  'sub_amount',
  'sc_percent',
  'sc_amount',
  'credit_term_percent',
  'credit_term_amount',
  'vat_percent',
  'vat_amount',
  'exchange_rate',
] as const;
/**
 * Unlike the charges, a numeric zero here goes to the formatter, so moving a name between the two
 * lists changes how its zero is treated.
 */
const amounts = ['amount', 'discount_percent', 'discount_amount', 'amount_in_exchange'] as const;
const lineTexts = [
  'price',
  'sub_amount',
  'amount',
  'discount_percent',
  'discount_amount',
  'vat_percent',
  'vat_amount',
] as const;

/** A depot's purchase order in the form in which it is shown and delivered. */
export function depotInvoice(
  order: DepotPurchaseOrder,
  { dataInfo = {}, checkedTaskDelivery }: DepotKnowledge,
): DepotDeliveryInvoice {
  const money = moneyTextOf(dataInfo);
  const list_item = valuesOf(order.list_item).map((line) => shownLine(line, money));
  // Sets without an id are dropped before `is_offer_cross` is derived, so an order with only such
  // sets has 0 there.
  const list_offer_cross = valuesOf(order.list_offer_cross)
    .filter(({ id }) => id)
    .map((set) => ({
      ...set,
      list_item: valuesOf(set.list_item),
      list_offer: shownOffers(set.list_offer, money),
    }));
  const { sub_amount, discount_amount } = order;
  // The strict comparison excludes only the number 0, not the text "0". A subtotal of 100 with a
  // discount of 15 gives net sales of 85; without a discount they stay empty.
  const isDiscounted = isGiven(discount_amount) && discount_amount !== 0;
  const net_sales = isDiscounted
    ? withoutResidue(numberOf(sub_amount) - numberOf(discount_amount))
    : '';
  // Ids may be texts or numbers, so 12 has to match "12".
  const isDelivered = Object.values(checkedTaskDelivery).some(
    (record) => isDepotDelivery(record) && String(record.inv_id) === String(order.id),
  );
  // The order is spread first, so that the values worked out here replace its own. Net sales of 0
  // get an empty text, like missing ones.
  return {
    ...order,
    list_item,
    is_item: list_item.some(({ id }) => id) ? 1 : 0,
    list_offer_cross,
    is_offer_cross: list_offer_cross.length ? 1 : 0,
    net_sales,
    format_net_sales: net_sales ? money(net_sales) : '',
    ...formatted(order, charges, (amount) => (amount === 0 ? '' : money(amount))),
    ...formatted(order, amounts, money),
    delivery: isDelivered ? 1 : 0,
    delivery_status: isDelivered ? 'Fully' : 'Pending',
  };
}

interface DepotKnowledge {
  dataInfo?: StoredDataSet;
  checkedTaskDelivery: Keyed<SavedRecord>;
}

function shownLine(line: DepotOrderLine, money: MoneyText): DepotDeliveryLine {
  const list_offer = shownOffers(line.list_offer, money);
  // The balance gets a text only where `qty_in` is given, though the text itself is made from
  // `qty_balance`.
  return {
    ...line,
    ...formatted(line, lineTexts, money),
    format_qty_balance: isGiven(line.qty_in) ? money(line.qty_balance) : '',
    is_gratis: list_offer.length ? 1 : 0,
    list_offer,
  };
}

function shownOffers(
  offers: Collection<DepotLineOffer> | undefined,
  money: MoneyText,
): ShownOffer[] {
  return valuesOf(offers).map((offer) => ({
    ...offer,
    ...formatted(offer, ['qty_balance'], money),
  }));
}

/** What a delivery keeps of its depot. */
export function depotInfo(depot: DeliveryDepot): DepotInfo {
  // The fields are picked by name, which keeps the photo and the purchase orders in `list_po` out
  // of each saved delivery.
  const { id, name, code, address, coord_lng, coord_lat, contact_name, phone, email } = depot;
  const { city, district, commune, vat_tin } = depot;
  return {
    ...{ id, name, code, address, coord_lng, coord_lat, contact_name },
    contact_phone: phone,
    contact_mail: email,
    ...{ city, district, commune, vat_tin },
  };
}
