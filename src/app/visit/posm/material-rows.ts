/*
 * Flattens the materials of one brand into rows for a list, joins each with the status of its
 * check, and searches those rows by code.
 */
import { TextSearch } from '../../core/text/text-search';
import { entries } from '../../records/keyed';
import type { AuditMaterial, BrandMaterials } from '../../records/visit-lookups';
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
  // A material without a check has an undefined status, which must stay distinct from 0, the
  // answer No.
  return entries(materials?.material).map(([, material]) => ({
    id: material.audit_material_id,
    code: material.material_key_code,
    description: materialKind(material),
    status: checkOf(material.audit_material_id)?.status,
  }));
}

export function materialKind({ material_type, material_group }: AuditMaterial): string {
  // A missing part takes its comma along: "Paper" without a group stays "Paper".
  return [material_type, material_group].filter(Boolean).join(', ');
}

/** Only the code is searched. */
export const materialSearch = new TextSearch<MaterialRow>(({ code }) => [code]);
