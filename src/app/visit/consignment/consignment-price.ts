import { amountOf } from '../../core/text/numbers';
import { type Value, valuesOf } from '../../records/keyed';
import type { OutletSchemeKeys } from '../../records/places';
import { selectScheme } from '../../records/select-scheme';
import type { StoredDataSet } from '../../records/stored-data-set';
import { priceMode } from '../../schemes/engine/pricing-terms';

/**
 * What a consigned product costs: the first price of the outlet's scheme, whatever the quantity and the day, or
 * else the product's own.
 */
export function consignmentPrice(
  id: Value,
  { price_scheme_group_id, price_scheme_code_id }: OutletSchemeKeys,
  data: StoredDataSet,
): number {
  const keys = [price_scheme_group_id, price_scheme_code_id] as const;
  const scheme = priceMode(data) === 'by outlet' && selectScheme(data.list_price_scheme, keys);
  const [tier] = valuesOf((scheme || {}).list_items?.[`_${id}`]?.list_price);
  return amountOf((tier ?? data.data_product?.[`pro_${id}`])?.price);
}
