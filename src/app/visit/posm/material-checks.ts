import { AppState } from '../../core/state/app-state';
import { type Empty, entries, hasMembers, type Keyed, type Value } from '../../records/keyed';
import type { BrandAuditEntry, MaterialCheck } from '../../records/visit';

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
export function commitAudit(audit: Omit<BrandAuditEntry, 'material'>): void {
  const checks = Object.values(AppState.brand_material).filter(hasMembers<MaterialCheck>);
  const material = Object.fromEntries(
    checks.map((check) => [materialKey(check.material_id), check]),
  );
  const key = brandKey(audit.id);
  AppState.brand_material_list = { ...AppState.brand_material_list, [key]: material };
  AppState.posm_list = { ...AppState.posm_list, [key]: { ...audit, material } };
  AppState.brand_material = {};
}
