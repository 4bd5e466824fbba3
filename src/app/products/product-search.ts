import { TextSearch } from '../core/text/text-search';
import { entries } from '../records/keyed';
import type { Product } from '../records/schemes';
import type { StoredDataSet } from '../records/stored-data-set';
import type { ProductTask, VisitSections } from '../records/visit';
import { isLine } from '../records/visit-order';

/** Where only a part of the products belongs: the merchant's own, or those of others. */
const owners: Partial<Record<ProductTask, string>> = { ORDER: '1', PROMOTION: '0' };

const search = new TextSearch<Product>(({ code, ean, name }) => [code, ean, name]);
const codeSearch = new TextSearch<Product>(({ code, ean }) => [code, ean]);

/** The products of a task, in the order of the catalogue. */
export function productsOf(st: ProductTask, { data_product }: StoredDataSet): Product[] {
  const owner = owners[st];
  const products = entries(data_product).map(([, product]) => product);
  return owner ? products.filter(({ is_owner }) => String(is_owner) === owner) : products;
}

/**
 * What is ordered beside the products of that task: a saved visit or a purchase order may hold products that
 * have left the catalogue since, or are not the merchant's own any more.
 */
export function orderedBeside(
  { order }: VisitSections,
  { data_product }: StoredDataSet,
): Product[] {
  return Object.values(order)
    .filter(isLine)
    .map(({ id, code, name, ean, price, unit = '' }) => ({
      ...{ id, code, name, ean, price, unit },
      ...data_product?.[`pro_${id}`],
    }))
    .filter(({ is_owner }) => String(is_owner) !== owners.ORDER);
}

/** Readies the products for the first letter. */
export function prepareSearch({ data_product }: StoredDataSet): void {
  search.prepare(Object.values(data_product ?? {}));
}

/** A text is searched within the chosen group; a scanned one is never part of a name. */
export function foundProducts(
  products: readonly Product[],
  { text, idSkuGroup, isCode }: { text: string; idSkuGroup: string; isCode?: boolean },
): Product[] {
  const isFound = (isCode ? codeSearch : search).finds(text);
  return products.filter(
    (product) => (!idSkuGroup || String(product.group_id) === idSkuGroup) && isFound(product),
  );
}
