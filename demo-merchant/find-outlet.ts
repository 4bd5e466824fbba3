import { Refusal } from './call.ts';
import type { Merchant } from './merchant.ts';
import type { Outlet } from './outlets.ts';

export function findOutlet({ outlets }: Merchant, id: string): Outlet {
  const outlet = outlets.find(({ pk_i_id }) => pk_i_id === id);
  if (!outlet) throw new Refusal('This outlet is not known.');
  return outlet;
}
