import { turnDate } from '../../core/text/dates';
import type { StoredFile } from '../../platform/files';
import { isTextOne } from '../../records/flags';
import type { Empty, Keyed } from '../../records/keyed';
import type { MerchantSettings } from '../../records/merchant-settings';
import type { Product } from '../../records/schemes';
import type { StockCheckLine } from '../../records/visit';
import { priceOf } from './sku-entry';

/** What was found on a product's shelf, beside its count. */
export type ShelfStatus = Pick<StockCheckLine, 'status' | 'status_num' | 'value_osa' | 'value_oss'>;

export const noStatus: ShelfStatus = { status: '', status_num: '', value_osa: '', value_oss: '' };
export const outOfStock: ShelfStatus = { ...noStatus, status: 'oos', status_num: 1 };
export const isVoid: ShelfStatus = { ...noStatus, status: 'void', status_num: 2 };

/** What the user had chosen for a count. Out of stock is not chosen: its quantity says it. */
export function chosenStatus(line: StockCheckLine): ShelfStatus {
  const { status, status_num, value_osa, value_oss } = line;
  const isChosen = status && (status_num === 2 || status_num === 3);
  return isChosen ? { status, status_num, value_osa, value_oss } : noStatus;
}

export function countedLine(
  { id, price, code, name, unit }: Product,
  qty: string,
  chosen: ShelfStatus,
  { expiry, photo }: { expiry: string; photo?: StoredFile },
): StockCheckLine {
  return {
    id,
    price: priceOf(price),
    code,
    name,
    qty,
    unit,
    expiration_date: turnDate(expiry),
    image_stock_name: photo?.name ?? '',
    url_image_stock: photo?.folder ?? '',
    ...(qty === '0' && !chosen.status ? outOfStock : chosen),
  };
}

/** Whether the merchant refuses a count without a photo of its own. */
export function needsPhoto(
  { check_stock_photo_require, isOnlyOnePhotoStock }: MerchantSettings,
  stock_list: Keyed<StockCheckLine | Empty>,
): boolean {
  if (!isTextOne(check_stock_photo_require)) return false;
  const hasOne = Object.values(stock_list).some(
    ({ id, image_stock_name }) => id && image_stock_name,
  );
  return isOnlyOnePhotoStock === '0' || (isOnlyOnePhotoStock === '1' && !hasOne);
}
