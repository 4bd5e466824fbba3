import type { Keyed, Value } from './keyed';

/** A brand whose point-of-sale materials are audited. */
export interface AuditBrand {
  id_brand_audit: string;
  s_name_brand_audit: string;
  key_code_brand_audit: string;
  /** "0": not the merchant's own. */
  owner?: Value;
}

/** The materials of a brand under "material_" and their id. */
export interface BrandMaterials {
  count_row: number;
  material: Keyed<AuditMaterial>;
}

export interface AuditMaterial {
  audit_material_id: string;
  material_name: string;
  material_key_code: string;
  material_type: string;
  material_group: string;
  material_duration: string;
}

/** A product that outlets may hand back, with the reasons for which it is taken. */
export interface ReturnableProduct {
  pro_id: string;
  pro_code: string;
  pro_key_ean: string;
  pro_name: string;
  pro_group_id: string;
  pro_group_name: string;
  pro_unit?: string;
  pro_api_code?: string;
  photo?: string;
  /** A list that has lost one of its records comes with names in place of its order. */
  list_r_and_o?: ReturnReason[] | Keyed<ReturnReason>;
}

export interface ReturnReason {
  id: string;
  code: string;
  name: string;
  api_code: string;
  /** The product's id. */
  item_id: string;
}

/** How much of a product may still go back. Without any there is no limit. */
export interface OpenCreditNote {
  id: Value;
  /** The product's. */
  api_code: string;
  qty_balance: Value;
}

/** What an outlet holds on consignment, under "_" and the product's id. */
export interface ConsignedStock {
  list_items: Keyed<ConsignedProduct>;
}

export interface ConsignedProduct {
  id: string;
  code: string;
  ean_code: string;
  name: string;
  unit: string;
  images: string;
  qty: string | number;
}
