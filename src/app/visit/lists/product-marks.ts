import { numberOf } from '../../core/text/numbers';
import type { StoredFile } from '../../platform/files';
import { hasMembers, type Value, valuesOf } from '../../records/keyed';
import type { FreeItem, Product } from '../../records/schemes';
import type { ProductTask, PromotionCheck, VisitSections } from '../../records/visit';
import { isLine, isPricedBySet } from '../../records/visit-order';

/** What a row shows of a product's part in the visit. An absent member is not shown. */
export interface ProductMark {
  quantity?: { text: string; unit?: string };
  /** The unit is that of the catalogue's price. */
  price?: { text: string; unit?: string; isOfSet?: boolean; discount?: string };
  /** A product that is out of stock, or how it stands on the shelf. */
  status?: string;
  expiration_date?: string;
  photo?: StoredFile;
  freeGoods?: { quantity: string; name: string }[];
  promotion?: { date_start: string; date_end: string; note: string };
}

/** How the merchant writes numbers and money. */
export interface MoneyTerms {
  money: (value: Value) => string;
  currency_symbol: string;
}

type MarkOf = (product: Product, visit: VisitSections, terms: MoneyTerms) => ProductMark;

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
    if (!isLine(line)) return { price: cataloguePrice(product, terms) };
    return {
      quantity: { text: terms.money(line.qty), unit: line.unit },
      price: {
        text: priceText(line.price, terms),
        isOfSet: isPricedBySet(line),
        discount: line.is_discount === 1 ? line.discount_info.discount_percent_format : undefined,
      },
      freeGoods: freeGoods(product.id, visit).map(({ qty, name }) => ({
        quantity: terms.money(qty),
        name,
      })),
    };
  },

  SURVEY(product, { survey }, terms) {
    const line = survey[`pro_${product.id}`];
    if (!line?.id) return { price: cataloguePrice(product, terms) };
    const { qty, unit, price } = line;
    return {
      quantity: { text: terms.money(qty), unit },
      price: { text: priceText(price, terms) },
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
  terms: MoneyTerms,
): ProductMark {
  return marks[st](product, visit, terms);
}

/** Those of the line itself; those of a set of products stand once, at the set's first product. */
function freeGoods(id: Value, { gratis_item, gratis_item_cross_sku }: VisitSections): FreeItem[] {
  const sets = Object.values(gratis_item_cross_sku).filter(
    ({ list_items }) => Object.keys(list_items)[0] === `_${id}`,
  );
  return [gratis_item[`_${id}`]?.item, ...sets.map(({ list_gratis }) => list_gratis)].flatMap(
    (tier) => valuesOf(tier?.list),
  );
}

function cataloguePrice({ price, unit }: Product, terms: MoneyTerms) {
  return { text: priceText(price, terms), unit };
}

/** Nothing where there is no price. */
function priceText(price: Value, { money, currency_symbol }: MoneyTerms): string {
  const text = money(price);
  return text && currency_symbol + text;
}
