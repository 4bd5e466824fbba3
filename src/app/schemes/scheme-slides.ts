import type { LabelTable } from '../core/labels/label-table';
import type { Value } from '../records/keyed';
import type { MoneyText } from '../records/money-text';
import { rateInFull, usualRate } from '../records/scheme-tiers';
import type { DiscountRate, Validity } from '../records/schemes';
import type { ReachedTiers } from './engine/reached-tiers';
import type { SchemeSet, SkuScheme, SkuSchemes } from './engine/sku-schemes';
import { discountUnit, freeItemRows } from './tier-texts';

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
export type SlideSet = SchemeSet<SlideTier>;

/** One scheme for a product: the tiers of the product itself, or the sets that it belongs to. */
export interface SchemeSlide {
  title: string;
  /** "01-03-2024 TO 31-03-2024"; without a date it has none. */
  dates: string;
  /** The headings of the bounds, where they are not those of the user's language. */
  bounds?: readonly [from: string, to: string];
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
  money: MoneyText;
  currency: string;
  /** The unit in which the product is counted; `is_EA` 1: single items, which have schemes of their own. */
  unit: string;
  is_EA: number;
}

/** The schemes for a product, in the order in which they are shown. */
export function schemeSlides(schemes: SkuSchemes, texts: SlideTexts): SchemeSlide[] {
  const { offer, price, discount, discountInFull } = schemes;
  const { value_label: label, is_EA } = texts;
  const [usual, usualOfSets] = discountSlides(discount, usualRate, texts, [
    is_EA ? label.ea_discount_scheme : label.discount_scheme,
    is_EA ? label.ea_discount_scheme_cross : label.discount_scheme_cross,
  ]);
  const [inFull, inFullOfSets] = discountSlides(discountInFull, rateInFull, texts, [
    is_EA ? label.ea_discount_scheme_fully_payment : label.discount_scheme_fully_payment,
    is_EA ? label.ea_discount_cross_fully_payment : label.discount_cross_fully_payment,
  ]);
  return [
    ...offerSlides(offer, texts),
    ...priceSlides(price, texts),
    ...[usual, inFull, usualOfSets, inFullOfSets],
  ].filter(({ tiers, sets }) => (tiers ?? sets)?.length);
}

/** The slide of the product itself, and that of its sets. */
type SlidePair = [own: SchemeSlide, sets: SchemeSlide];

export function offerSlides(offer: SkuSchemes['offer'], texts: SlideTexts): SlidePair {
  const { value_label: label, money, unit, is_EA } = texts;
  return slidesOf(offer, is_EA, {
    kind: 'offer',
    titles: is_EA
      ? [`EA ${label.offer_scheme}`, label.ea_offer_scheme_cross]
      : [label.offer_scheme, label.offer_scheme_cross],
    gives: label.item,
    read: (tier, isOwn) => ({
      from: isOwn ? tier.qty_from_formate : money(tier.qty_from),
      to: isOwn ? tier.qty_to_formate : money(tier.qty_to),
      unit: isOwn && !is_EA ? offer.unit : unit,
      gives: freeItemRows(tier.list, money).map((item) => ({ value: item.qty_f, note: item.name })),
    }),
  });
}

export function priceSlides(price: SkuSchemes['price'], texts: SlideTexts): SlidePair {
  const { value_label: label, money, currency, unit, is_EA } = texts;
  return slidesOf(price, is_EA, {
    kind: 'price',
    titles: is_EA
      ? [label.ea_price_scheme, label.ea_price_scheme_cross]
      : [label.price_scheme, label.price_scheme_cross],
    gives: label.price,
    read: (tier) => ({
      from: tier.from_qty_formate ?? money(tier.qty_from ?? ''),
      to: tier.to_qty_formate ?? money(tier.qty_to ?? ''),
      unit,
      gives: [{ value: money(tier.price), note: currency }],
    }),
  });
}

/** Each discount has a second pair of slides for its rates when the invoice is paid in full. */
function discountSlides(
  discount: SkuSchemes['discount'],
  rateOf: (rate: DiscountRate) => number,
  { value_label, money, currency, unit, is_EA }: SlideTexts,
  titles: [own: string, sets: string],
): SlidePair {
  return slidesOf(discount, is_EA, {
    kind: 'discount',
    titles,
    gives: value_label.discount,
    read: (tier) => ({
      from: money(tier.value_from),
      to: money(tier.value_to),
      unit: discountUnit(tier, currency, unit),
      gives: [{ value: money(rateOf(tier)), note: '%' }],
    }),
  });
}

/** How the schemes of one kind read. */
interface Reading<Tier> {
  kind: keyof ReachedTiers;
  titles: [own: string, sets: string];
  gives: string;
  read(tier: Tier, isOwn: boolean): TierTexts;
}

interface TierTexts {
  from: string | undefined;
  to: string | undefined;
  /** Of both. */
  unit: string;
  gives: Shown[];
}

function slidesOf<Tier extends { id: Value }>(
  scheme: SkuScheme<Tier>,
  is_EA: number,
  { kind, titles: [title, titleOfSets], gives, read }: Reading<Tier>,
): SlidePair {
  const [tiers, sets] = is_EA ? [scheme.ownSingles, scheme.setsSingles] : [scheme.own, scheme.sets];
  const shown = (list: Tier[], isOwn: boolean): SlideTier[] =>
    list.map((tier) => {
      const { from, to, unit, gives } = read(tier, isOwn);
      return { id: tier.id, from: bound(from, unit), to: bound(to, unit), gives };
    });
  return [
    { kind, title, dates: dates(scheme.dates.own), gives, tiers: shown(tiers, true) },
    {
      title: titleOfSets,
      dates: dates(scheme.dates.sets),
      gives,
      sets: sets.map((set) => ({ ...set, tiers: shown(set.tiers, false) })),
    },
  ];
}

/** A missing one leaves its place empty. */
function bound(value: string | undefined, unit: string): Shown {
  return { value, note: value ? unit : '' };
}

function dates({ date_start, date_end }: Validity = {}): string {
  return [date_start, date_end && `TO ${date_end}`].filter(Boolean).join(' ');
}
