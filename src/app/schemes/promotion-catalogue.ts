import { funFormatDate } from '../core/text/dates';
import { type Collection, type Keyed, type Value, valuesOf } from '../records/keyed';
import { dayOf } from '../records/scheme-dates';
import type {
  CrossSkuOfferScheme,
  FreeItem,
  OfferScheme,
  OfferTier,
  SchemeGroups,
  SetProduct,
  Validity,
} from '../records/schemes';
import type { StoredDataSet } from '../records/stored-data-set';

/** What the catalogue is narrowed to; empty texts narrow nothing. */
export interface PromotionFilter {
  id_gratis_group?: string;
  /** One promotion: the dates then count for nothing. */
  id_gratis_chart?: string;
  /** "YYYY-MM-DD"; they count only together. */
  date_from?: string;
  date_to?: string;
}

interface Named {
  id: Value;
  code: string;
  name: string;
}

interface Promotion extends Named {
  date_start?: string;
  date_end?: string;
}

/** The promotions of one offer group, with the rows that show them. */
export interface PromotionGroup extends Named {
  rows: () => PromotionRow[];
}

/** A row is the head of a promotion, or what it gives for a product or for a set of products. */
export interface PromotionRow {
  key: string;
  promotion?: Promotion;
  offer?: PromotionOffer;
}

export interface PromotionOffer {
  products: Pick<SetProduct, 'code' | 'name'>[];
  unit: string;
  tiers: { from: Value; to: Value; items: FreeItem[] }[];
}

/** The groups of promotions that give free goods for single products. */
export function by_sku(data: StoredDataSet, filter: PromotionFilter): PromotionGroup[] {
  return listed<OfferScheme>(data.gratis_promotion_item, filter, ({ list_items }) =>
    valuesOf(list_items as Keyed<ProductItem>).map(({ code, name, unit = '', list_gratis }) => ({
      products: [{ code, name }],
      unit,
      tiers: tiersOf(list_gratis),
    })),
  );
}

type ProductItem = NonNullable<OfferScheme['list_items']>[string] & Named;

/** The groups of promotions that give free goods for sets of products. */
export function cross_sku(data: StoredDataSet, filter: PromotionFilter): PromotionGroup[] {
  const groups = data.gratis_promotion_cross_sku;
  return listed<CrossSkuOfferScheme>(groups, filter, ({ list_items = {}, list_gratis }) => {
    const sets = Object.entries(list_items).filter(([, set]) => valuesOf(set).length > 0);
    // One unit stands for the whole promotion: that of its last product.
    const unit = sets.flatMap(([, products]) => valuesOf(products)).at(-1)?.unit ?? '';
    return sets.map(([key, products]) => ({
      products: valuesOf(products),
      unit,
      tiers: tiersOf(list_gratis?.[key]),
    }));
  });
}

function tiersOf(tiers: Collection<OfferTier> | undefined): PromotionOffer['tiers'] {
  return valuesOf(tiers).map(({ qty_from, qty_to, list }) => ({
    from: qty_from,
    to: qty_to,
    items: valuesOf(list),
  }));
}

function listed<Scheme extends Validity>(
  groups: SchemeGroups<Scheme> | undefined,
  filter: PromotionFilter,
  offersOf: (scheme: Scheme) => PromotionOffer[],
): PromotionGroup[] {
  const { id_gratis_group } = filter;
  return valuesOf(groups as Keyed<Named & { list?: Keyed<Named & Scheme> }>)
    .filter(({ id }) => !id_gratis_group || String(id) === id_gratis_group)
    .map(({ id, code, name, list }) => ({
      id,
      code,
      name,
      rows: () =>
        valuesOf(list)
          .filter((promotion) => isWanted(promotion, filter))
          .flatMap((promotion) => rowsOf(promotion, offersOf(promotion))),
    }));
}

function isWanted(
  { id, date_start, date_end }: Promotion,
  { id_gratis_chart, date_from, date_to }: PromotionFilter,
): boolean {
  if (id_gratis_chart) return String(id) === id_gratis_chart;
  if (!date_from || !date_to) return true;
  // The whole promotion must lie within the dates; one without dates never does.
  return (
    dayOf(date_start ?? '') >= dayOf(funFormatDate(date_from)) &&
    dayOf(date_end ?? '') <= dayOf(funFormatDate(date_to))
  );
}

function rowsOf(promotion: Promotion, offers: PromotionOffer[]): PromotionRow[] {
  const { id } = promotion;
  return [
    { key: String(id), promotion },
    ...offers.map((offer, index) => ({ key: `${id}/${index}`, offer })),
  ];
}
