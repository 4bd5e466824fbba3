/*
 * Builds the slides that show a product's own offer and price tiers to the seller, the offer
 * first, and leaves out a kind that has no tiers.
 */
import type { LabelTable } from '../core/labels/label-table';
import type { Product } from '../records/schemes';
import { load_offer_scheme, load_price_scheme } from '../schemes/engine/sku-schemes';
import { offerSlides, priceSlides, type SchemeSlide } from '../schemes/scheme-slides';
import type { SaleTerms } from './sale-terms';

const bounds = ['FROM', 'TO'] as const;

/** What the customer's schemes give for a quantity of a product by itself. */
export function saleSlides(
  terms: SaleTerms,
  product: Product,
  currency: string,
  value_label: LabelTable,
): SchemeSlide[] {
  const texts = { value_label, money: terms.money, currency, unit: product.unit, is_EA: 0 };
  // Only the first slide of a kind is used. Without one, spreading undefined adds no `tiers`, and
  // the filter below drops the entry.
  const [offer] = offerSlides(load_offer_scheme(terms, product.id), texts);
  const [price] = priceSlides(load_price_scheme(terms, product), texts);
  return [
    { ...offer, title: 'TRADE PROMOTION', gives: 'TRADE PROMOTION', bounds },
    { ...price, title: 'PRICE SCHEME', gives: 'PRICE', bounds },
  ].filter(({ tiers }) => tiers?.length);
}
