import { AppState } from '../../core/state/app-state';
import { type Empty, entries, hasMembers, type Keyed, type Value } from '../../records/keyed';
import type { BrandAuditEntry, MaterialCheck, VisitSections } from '../../records/visit';

/*
 * The checks of materials within the visit in progress. The visit has those of all brands in two collections,
 * `brand_material_list` and `posm_list`; those of the brand whose audit is open are worked on in
 * `brand_material`, until its Done takes them into the visit.
 *
 * Nothing here changes a record in place: a saved visit that is being corrected may have the same ones.
 */

const brandKey = (id_brand: Value) => `brand_${id_brand}`;
const materialKey = (id_material: Value) => `material_${id_material}`;
const openKey = (id_brand: Value, id_material: Value) =>
  `${brandKey(id_brand)}_${materialKey(id_material)}`;

/** Begins the audit of a brand with the checks that the visit has. */
export function openAudit(id_brand: Value): void {
  const checks = entries(AppState.brand_material_list[brandKey(id_brand)]);
  AppState.brand_material = Object.fromEntries(
    checks.map(([, check]) => [openKey(id_brand, check.material_id), check]),
  );
}

/** What the open audit says of a material; undefined while that is nothing. */
export function checkOf(id_brand: Value, id_material: Value): MaterialCheck | undefined {
  const check = AppState.brand_material[openKey(id_brand, id_material)];
  return hasMembers<MaterialCheck>(check) ? check : undefined;
}

/** Answers for a material in the open audit; without members the answer is taken back. */
export function setCheck(id_brand: Value, id_material: Value, check: MaterialCheck | Empty): void {
  const key = openKey(id_brand, id_material);
  AppState.brand_material = { ...AppState.brand_material, [key]: check };
}

/**
 * For what counts at once, whether the audit ends with Done or not: changes a material's check in the open
 * audit and in both collections of the visit, which may have copies of it.
 */
export function changeCheck(
  id_brand: Value,
  id_material: Value,
  change: (check: MaterialCheck) => MaterialCheck,
): void {
  const openCheck = checkOf(id_brand, id_material);
  if (openCheck) setCheck(id_brand, id_material, change(openCheck));

  const key = materialKey(id_material);
  const changed = (checks: Keyed<MaterialCheck>) => {
    const check = checks[key];
    return check ? { ...checks, [key]: change(check) } : checks;
  };
  const checks = AppState.brand_material_list[brandKey(id_brand)];
  if (checks) {
    AppState.brand_material_list = {
      ...AppState.brand_material_list,
      [brandKey(id_brand)]: changed(checks),
    };
  }
  changeAudit(id_brand, (audit) => ({ ...audit, material: changed(audit.material) }));
}

/** What the visit has of a brand. */
export function auditOf(id_brand: Value): BrandAuditEntry | undefined {
  return AppState.posm_list[brandKey(id_brand)];
}

export function changeAudit(
  id_brand: Value,
  change: (audit: BrandAuditEntry) => BrandAuditEntry,
): void {
  const audit = auditOf(id_brand);
  if (!audit) return;
  AppState.posm_list = { ...AppState.posm_list, [brandKey(id_brand)]: change(audit) };
}

/** Takes the open audit into the visit, in place of an earlier one. */
export function commitAudit(id_brand: Value, image_brand: BrandAuditEntry['image_brand']): void {
  const { posm, brand_audit_material } = withAudit(id_brand, image_brand);
  AppState.posm_list = posm;
  AppState.brand_material_list = brand_audit_material;
  AppState.brand_material = {};
}

/** What the visit has of all brands, as if the open audit had ended with Done. */
export function withOpenAudit(): AuditSections {
  const [check] = openChecks();
  if (check) return withAudit(check.brand_id, auditOf(check.brand_id)?.image_brand ?? {});
  return { posm: AppState.posm_list, brand_audit_material: AppState.brand_material_list };
}

type AuditSections = Pick<VisitSections, 'posm' | 'brand_audit_material'>;

function withAudit(id: Value, image_brand: BrandAuditEntry['image_brand']): AuditSections {
  const key = brandKey(id);
  const { key_code_brand_audit = '', s_name_brand_audit = '' } =
    AppState.dataInfo?.data_brand_audit?.[key] ?? {};
  const material = Object.fromEntries(
    openChecks().map((check) => [materialKey(check.material_id), check]),
  );
  const audit: BrandAuditEntry = {
    id,
    code: key_code_brand_audit,
    brand_audit_name: s_name_brand_audit,
    note_brand: '',
    percentage: '',
    visible_level: '',
    image_brand,
    material,
  };
  return {
    posm: { ...AppState.posm_list, [key]: audit },
    brand_audit_material: { ...AppState.brand_material_list, [key]: material },
  };
}

function openChecks(): MaterialCheck[] {
  return Object.values(AppState.brand_material).filter(hasMembers<MaterialCheck>);
}
