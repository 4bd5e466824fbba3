import type { StoredDataSet } from '../records/stored-data-set';

export type Businesses = StoredDataSet['outlet_business'];

/** The name of a place's kind of business; empty when it has none. */
export function businessName(id: string | undefined, businesses: Businesses): string {
  return businesses?.[`biz_${id}`]?.name ?? '';
}
