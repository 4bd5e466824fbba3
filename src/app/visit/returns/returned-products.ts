import { AppState } from '../../core/state/app-state';
import type { RandOReasonLine } from '../../records/visit';
import type { ReturnableProduct, ReturnReason } from '../../records/visit-lookups';

/** What the visit takes back of a product for a reason. */
export function returnedFor(
  { pro_id }: ReturnableProduct,
  { id }: ReturnReason,
): RandOReasonLine | undefined {
  return AppState.r_and_o_list[`_${pro_id}`]?.list_item[`_${id}`];
}

/** Puts the line of a reason into the visit; one without a quantity takes the reason out. */
export function setReturned(product: ReturnableProduct, line: RandOReasonLine): void {
  const { list_item } = (AppState.r_and_o_list[`_${product.pro_id}`] ??= {
    id: product.pro_id,
    name: product.pro_name,
    code: product.pro_code,
    unit: product.pro_unit ?? '',
    key_ean: product.pro_key_ean,
    group_name: product.pro_group_name,
    api_code: product.pro_api_code ?? '',
    list_item: {},
  });
  if (line.qty) list_item[`_${line.id}`] = line;
  else delete list_item[`_${line.id}`];
}
