import { keyed, keyedBy } from './keyed.ts';
import { PRODUCT_GROUPS, RIVAL_BRANDS } from './product-range.ts';
import type { Product } from './products.ts';

/**
 * The brands whose point-of-sale materials are audited: the first brand of each drinks group, and those of
 * other makers.
 */
const AUDITED_BRANDS = [
  ...PRODUCT_GROUPS.slice(0, 5).map(({ brands }) => ({ name: brands[0] as string, owner: '1' })),
  ...RIVAL_BRANDS.map((name) => ({ name, owner: '0' })),
].map(({ name, owner }, index) => ({
  id_brand_audit: String(index + 1),
  s_name_brand_audit: name,
  key_code_brand_audit: name.slice(0, 3).toUpperCase(),
  owner,
}));

/** This brand has no material yet. */
const WITHOUT_MATERIAL = 4;

const MATERIALS = [
  ['Poster A2', 'PST', 'Paper', 'Temporary', '30 days'],
  ['Shelf strip', 'STR', 'Plastic', 'Temporary', '60 days'],
  ['Cooler 280 l', 'COO', 'Equipment', 'Permanent', '5 years'],
  ['Parasol', 'PAR', 'Fabric', 'Semi-permanent', '1 year'],
  ['Light box', 'LBX', 'Equipment', 'Permanent', '3 years'],
  ['Banner 3 × 1 m', 'BAN', 'Fabric', 'Temporary', '90 days'],
] as const;

export function brandsAndMaterials() {
  return {
    data_brand_audit: keyedBy(AUDITED_BRANDS, (brand) => `brand_${brand.id_brand_audit}`),
    data_brand_materail: Object.fromEntries(
      AUDITED_BRANDS.map((brand, index) => {
        const count = Math.max(1, MATERIALS.length - index);
        const materials = MATERIALS.slice(0, index === WITHOUT_MATERIAL ? 0 : count);
        return [
          `brand_audit_${brand.id_brand_audit}`,
          {
            count_row: materials.length,
            material: keyedBy(
              materials.map(([name, code, type, group, duration], at) => ({
                audit_material_id: `${brand.id_brand_audit}0${at + 1}`,
                material_name: `${brand.s_name_brand_audit} ${name}`,
                material_key_code: `${brand.key_code_brand_audit}-${code}`,
                material_type: type,
                material_group: group,
                material_duration: duration,
              })),
              (material) => `material_${material.audit_material_id}`,
            ),
          },
        ];
      }),
    ),
  };
}

const RETURN_REASONS = [
  ['1', 'EXP', 'Expired'],
  ['2', 'DMG', 'Damaged in transport'],
  ['3', 'LEAK', 'Leaking'],
  ['4', 'CAP', 'Winning cap redeemed'],
] as const;

/** The products that outlets may hand back, each with the reasons for which it is taken. */
export function returnableProducts(products: readonly Product[]) {
  return keyed(
    products
      .filter((_, index) => index % 3 === 0)
      .map((product) => ({
        id: product.id,
        pro_id: product.id,
        pro_code: product.code,
        pro_key_ean: product.ean,
        pro_name: product.name,
        pro_group_id: product.group_id,
        pro_group_name: product.group_name,
        pro_unit: product.unit,
        pro_api_code: product.api_code,
        photo: product.photo,
        list_r_and_o: RETURN_REASONS.slice(0, product.group_id === '1' ? 4 : 3).map(
          ([id, code, name]) => ({ id, code, name, api_code: `R${code}`, item_id: product.id }),
        ),
      })),
    'pro_',
  );
}
