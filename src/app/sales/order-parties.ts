import type { LabelTable } from '../core/labels/label-table';
import type { MerchantSettings } from '../records/merchant-settings';
import { fact, joined, type Party } from './document-head';

/** The outlet as a purchase order names it. */
interface OrderingOutlet {
  name?: string;
  address?: string;
  commune?: string;
  district?: string;
  city?: string;
  contact_name?: string;
  contact_phone?: string;
}

/** The merchant, with who took the order, and the outlet, with whom to ask for. */
export function orderParties(
  { emp_name, emp_phone }: { emp_name?: string; emp_phone?: string },
  outlet: OrderingOutlet,
  merchant: MerchantSettings = {},
  { tel, sale_rep, contact_name }: LabelTable,
): [merchant: Party, outlet: Party] {
  const { address, commune, district, city } = outlet;
  return [
    {
      name: merchant.name ?? '',
      address: joined(merchant.address, merchant.country),
      phone: fact(tel, merchant.phone),
      facts: [fact(sale_rep, emp_name), fact(tel, emp_phone)],
    },
    {
      name: outlet.name ?? '',
      address: joined(address, commune, district, city),
      phone: fact(tel, outlet.contact_phone),
      facts: [fact(contact_name, outlet.contact_name)],
    },
  ];
}
