import { numberOf } from '../../core/text/numbers';
import type { StoredFile } from '../../platform/files';
import { hasMembers, type Value, valuesOf } from '../../records/keyed';
import type { Product } from '../../records/schemes';
import type { ProductTask, PromotionCheck, VisitSections } from '../../records/visit';
import { isLine, isPricedBySet } from '../../records/visit-order';

/** What a row shows of a product's part in the visit. An absent member is not shown. */
export interface ProductMark {
  quantity?: { text: string; unit?: string };
  /** That of the catalogue. */
  price?: { text: string; unit?: string };
  /** At which the quantity is sold. */
  unitPrice?: { text: string; isOfSet?: boolean; discount?: string };
  /** A product that is out of stock, or how it stands on the shelf. */
  status?: string;
  expiration_date?: string;
  photo?: StoredFile;
  freeGoods?: FreeGoodsMark[];
  promotion?: { date_start: string; date_end: string; note: string };
}

/** An empty one keeps the room of one that a quantity may win: the row stays as high when it comes. */
interface FreeGoodsMark {
  quantity: string;
  name: string;
}

export interface MarkTerms {
  /** How the merchant writes numbers and money. */
  money: (value: Value) => string;
  currency_symbol: string;
  mostFreeGoods: (product: Value) => number;
  /** Whether the stock is photographed. */
  hasPhotos: boolean;
}

type MarkOf = (product: Product, visit: VisitSections, terms: MarkTerms) => ProductMark;

const marks: Record<ProductTask, MarkOf> = {
  STOCK({ id }, { stock }, { money }) {
    const line = stock[`pro_${id}`];
    if (!line?.id) return {};
    const { qty, unit, status, expiration_date, image_stock_name: name } = line;
    return {
      quantity: numberOf(qty) > -1 ? { text: money(qty), unit } : undefined,
      status,
      expiration_date,
      photo: name ? { folder: line.url_image_stock, name } : undefined,
    };
  },

  ORDER(product, visit, terms) {
    const line = visit.order[`pro_${product.id}`];
    const freeGoods = freeGoodsOf(product.id, visit, terms);
    if (!isLine(line)) return { price: cataloguePrice(product, terms), freeGoods };
    return {
      quantity: { text: terms.money(line.qty), unit: line.unit },
      unitPrice: {
        text: priceText(line.price, terms),
        isOfSet: isPricedBySet(line),
        discount: line.is_discount === 1 ? line.discount_info.discount_percent_format : undefined,
      },
      freeGoods,
    };
  },

  SURVEY(product, { survey }, terms) {
    const line = survey[`pro_${product.id}`];
    if (!line?.id) return { price: cataloguePrice(product, terms) };
    const { qty, unit, price } = line;
    return {
      quantity: { text: terms.money(qty), unit },
      unitPrice: { text: priceText(price, terms) },
    };
  },

  PROMOTION({ id }, { promotion }) {
    const line = promotion[`pro_${id}`];
    return hasMembers<PromotionCheck>(line) ? { promotion: line } : {};
  },

  CONSIGNMENT({ id }, { consignment }, { money }) {
    const line = consignment[`_${id}`];
    return line?.id ? { quantity: { text: money(line.qty), unit: line.unit } } : {};
  },
};

export function productMark(
  st: ProductTask,
  product: Product,
  visit: VisitSections,
  terms: MarkTerms,
): ProductMark {
  return marks[st](product, visit, terms);
}

/** Those of the line itself; those of a set of products stand once, at the set's first product. */
function freeGoodsOf(
  id: Value,
  { gratis_item, gratis_item_cross_sku }: VisitSections,
  { money, mostFreeGoods }: MarkTerms,
): FreeGoodsMark[] {
  const sets = Object.values(gratis_item_cross_sku).filter(
    ({ list_items }) => Object.keys(list_items)[0] === `_${id}`,
  );
  const won = [gratis_item[`_${id}`]?.item, ...sets.map(({ list_gratis }) => list_gratis)]
    .flatMap((tier) => valuesOf(tier?.list))
    .map(({ qty, name }) => ({ quantity: money(qty), name }));
  const missing = Math.max(0, mostFreeGoods(id) - won.length);
  return [...won, ...Array<FreeGoodsMark>(missing).fill({ quantity: '', name: '' })];
}

function cataloguePrice({ price, unit }: Product, terms: MarkTerms) {
  return { text: priceText(price, terms), unit };
}

/** Nothing where there is no price. */
function priceText(price: Value, { money, currency_symbol }: MarkTerms): string {
  const text = money(price);
  return text && currency_symbol + text;
}
