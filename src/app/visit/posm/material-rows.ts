import { entries } from '../../records/keyed';
import type { BrandMaterials } from '../../records/visit-lookups';
import type { MaterialCheck } from '../../records/visit';

/** A material of a brand, with what its check says. */
export interface MaterialRow {
  id: string;
  code: string;
  description: string;
  status?: MaterialCheck['status'];
}

export function materialRows(
  materials: BrandMaterials | undefined,
  checkOf: (id: string) => MaterialCheck | undefined,
): MaterialRow[] {
  return entries(materials?.material).map(([, material]) => ({
    id: material.audit_material_id,
    code: material.material_key_code,
    description: `${material.material_type}, ${material.material_group}`,
    status: checkOf(material.audit_material_id)?.status,
  }));
}

/** Only the code is searched. */
export function foundMaterials(rows: MaterialRow[], text: string): MaterialRow[] {
  if (!text.trim()) return rows;
  const searched = text.toLowerCase();
  return rows.filter(({ code }) => code.toLowerCase().includes(searched));
}
