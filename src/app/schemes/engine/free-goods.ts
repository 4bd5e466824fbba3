import { convertObject } from '../../core/text/copy';
import type { Value } from '../../records/keyed';
import type { OfferTier, Product } from '../../records/schemes';
import type { FreeGoodsEntry } from '../../records/visit-order';

/** Records free goods in an order. The tier is copied: the user may swap its items for others later. */
export function freeGoodsEntry(
  product: Pick<Product, 'id' | 'code' | 'name' | 'api_code' | 'unit'>,
  pro_qty: Value,
  tier: OfferTier,
): FreeGoodsEntry {
  return {
    pro_id: product.id,
    pro_code: product.code,
    pro_name: product.name,
    api_code: product.api_code,
    pro_qty,
    pro_unit: product.unit,
    id_gratis: tier.id,
    item: convertObject(tier),
  };
}
