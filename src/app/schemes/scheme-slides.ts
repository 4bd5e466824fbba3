import type { LabelTable } from '../core/labels/label-table';
import type { Value } from '../records/keyed';
import type { SetProduct } from '../records/schemes';
import {
  discountUnit,
  type CrossDiscountRow,
  type DiscountTierRow,
} from './engine/discount-slides';
import type { FreeItemRow } from './engine/offer-slides';
import type { ReachedTiers, SkuSchemes } from './engine/sku-schemes';

interface Shown {
  value: string | undefined;
  note: string;
}

/** From which quantity or amount on something is given, and what. */
export interface SlideTier {
  id: Value;
  from: Shown;
  to: Shown;
  gives: Shown[];
}

/** Products that reach their tiers together. */
export interface SlideSet {
  id: Value;
  products: SetProduct[];
  tiers: SlideTier[];
}

/** One scheme for a product: the tiers of the product itself, or the sets that it belongs to. */
export interface SchemeSlide {
  title: string;
  /** "01-03-2024 TO 31-03-2024"; without a date it has none. */
  dates: string;
  /** The heading of what the tiers give. */
  gives: string;
  /** Tiers of this kind have a mark where the typed quantity reaches them. */
  kind?: keyof ReachedTiers;
  tiers?: SlideTier[];
  sets?: SlideSet[];
}

/** What the slides of one product are written in. */
export interface SlideTexts {
  value_label: LabelTable;
  currency: string;
  /** The unit in which the product is counted; `is_EA` 1: single items, which have schemes of their own. */
  unit: string;
  is_EA: number;
}

/** The schemes for a product, in the order in which they are shown. */
export function schemeSlides(schemes: SkuSchemes, texts: SlideTexts): SchemeSlide[] {
  return [
    ...offerSlides(schemes, texts),
    ...priceSlides(schemes, texts),
    ...discountSlides(schemes, texts),
  ].filter(({ tiers, sets }) => (tiers ?? sets)?.length);
}

function offerSlides(schemes: SkuSchemes, { value_label, unit, is_EA }: SlideTexts): SchemeSlide[] {
  const { item, offer_scheme, offer_scheme_cross, ea_offer_scheme_cross } = value_label;
  const { list_gratis, list_gratis_ea, gratis_item_unit } = schemes;
  const { list_gratis_cross_sku, list_gratis_ea_cross_sku } = schemes;
  const gives = (list: FreeItemRow[]) => list.map(({ qty_f, name }) => shown(qty_f, name));
  return [
    {
      title: is_EA ? `EA ${offer_scheme}` : offer_scheme,
      dates: dates(schemes.date_gratis_from, schemes.date_gratis_to),
      gives: item,
      kind: 'offer',
      tiers: (is_EA ? list_gratis_ea : list_gratis).map((tier) => ({
        ...bounds(
          tier,
          tier.qty_from_formate,
          tier.qty_to_formate,
          is_EA ? unit : gratis_item_unit,
        ),
        gives: gives(tier.list),
      })),
    },
    {
      title: is_EA ? ea_offer_scheme_cross : offer_scheme_cross,
      dates: dates(schemes.date_gratis_cross_sku_from, schemes.date_gratis_cross_sku_to),
      gives: item,
      sets: (is_EA ? list_gratis_ea_cross_sku : list_gratis_cross_sku).map(
        ({ id, items, gratis }) => ({
          id,
          products: items,
          tiers: gratis.map((tier) => ({
            ...bounds(tier, tier.qty_from_f, tier.qty_to_f, unit),
            gives: gives(tier.list),
          })),
        }),
      ),
    },
  ];
}

function priceSlides(
  schemes: SkuSchemes,
  { value_label, currency, unit, is_EA }: SlideTexts,
): SchemeSlide[] {
  const { price, price_scheme, ea_price_scheme } = value_label;
  const { price_scheme_cross, ea_price_scheme_cross } = value_label;
  const { list_price_scheme, list_ea_price_scheme } = schemes;
  const { list_price_scheme_cross, list_ea_price_scheme_cross } = schemes;
  const { date_price_scheme_cross_sku_from, date_price_scheme_cross_sku_to } = schemes;
  return [
    {
      title: is_EA ? ea_price_scheme : price_scheme,
      dates: dates(schemes.date_price_scheme_from, schemes.date_price_scheme_to),
      gives: price,
      kind: 'price',
      tiers: (is_EA ? list_ea_price_scheme : list_price_scheme).map((tier) => ({
        ...bounds(tier, tier.from_qty_formate, tier.to_qty_formate, unit),
        gives: [shown(tier.price_format, currency)],
      })),
    },
    {
      title: is_EA ? ea_price_scheme_cross : price_scheme_cross,
      dates: dates(date_price_scheme_cross_sku_from, date_price_scheme_cross_sku_to),
      gives: price,
      sets: (is_EA ? list_ea_price_scheme_cross : list_price_scheme_cross).map(
        ({ id, items, prices }) => ({
          id,
          products: items,
          tiers: prices.map((tier) => ({
            ...bounds(tier, tier.qty_from_f, tier.qty_to_f, unit),
            gives: [shown(tier.price_f, currency)],
          })),
        }),
      ),
    },
  ];
}

/** Each scheme has a second slide for its rates when the invoice is paid in full. */
function discountSlides(
  schemes: SkuSchemes,
  { value_label, currency, unit, is_EA }: SlideTexts,
): SchemeSlide[] {
  const usual = 'discount_value_formate';
  const inFull = 'discount_value_full_pay_formate';
  type Rate = typeof usual | typeof inFull;
  const tiersOf = (tiers: DiscountTierRow[], rate: Rate): SlideTier[] =>
    tiers.map((tier) => {
      const note = discountUnit(tier, currency, unit);
      const gives = [shown(tier[rate], '%')];
      return { ...bounds(tier, tier.value_from_formate, tier.value_to_formate, note), gives };
    });
  const own = (title: string, tiers: DiscountTierRow[], rate: Rate): SchemeSlide => ({
    title,
    dates: dates(schemes.date_discount_scheme_from, schemes.date_discount_scheme_to),
    gives: value_label.discount,
    kind: 'discount',
    tiers: tiersOf(tiers, rate),
  });
  const cross = (title: string, sets: CrossDiscountRow[], rate: Rate): SchemeSlide => ({
    title,
    dates: dates(schemes.date_discount_scheme_cross_from, schemes.date_discount_scheme_cross_to),
    gives: value_label.discount,
    sets: sets.map(({ id, _list_items, _list_discounts }) => ({
      id,
      products: _list_items,
      tiers: tiersOf(_list_discounts, rate),
    })),
  });
  const label = value_label;
  return is_EA
    ? [
        own(label.ea_discount_scheme, schemes.list_discount_scheme_ea, usual),
        own(
          label.ea_discount_scheme_fully_payment,
          schemes.list_discount_scheme_ea_full_pay,
          inFull,
        ),
        cross(label.ea_discount_scheme_cross, schemes.list_discount_scheme_ea_cross, usual),
        cross(
          label.ea_discount_cross_fully_payment,
          schemes.list_discount_scheme_ea_cross_full_pay,
          inFull,
        ),
      ]
    : [
        own(label.discount_scheme, schemes.list_discount_scheme, usual),
        own(label.discount_scheme_fully_payment, schemes.list_discount_scheme_full_pay, inFull),
        cross(label.discount_scheme_cross, schemes.list_discount_scheme_cross, usual),
        cross(
          label.discount_cross_fully_payment,
          schemes.list_discount_scheme_cross_full_pay,
          inFull,
        ),
      ];
}

function shown(value: string | undefined, note: string): Shown {
  return { value, note };
}

function bounds(
  { id }: Pick<SlideTier, 'id'>,
  from: string | undefined,
  to: string | undefined,
  note: string,
): Omit<SlideTier, 'gives'> {
  return { id, from: shown(from, note), to: shown(to, note) };
}

function dates(from: string, to: string): string {
  return [from, to && `TO ${to}`].filter(Boolean).join(' ');
}
