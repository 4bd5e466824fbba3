import { hasVanSellerProfile, type EmployeeProfile } from './employee-profile';
import { isLooselyOne, isTextOne, isWholeOne } from './flags';
import type { StoredDataSet } from './stored-data-set';

export type GrantedModule =
  | 'approve_po'
  | 'ba'
  | 'consignment'
  | 'expenses'
  | 'instant_payment_receive'
  | 'order'
  | 'payment_receive'
  | 'sale';

/** The modules that an employee may use. */
export type EmployeeModuleGrants = Partial<
  Record<GrantedModule, { is_all?: string | number } | null>
>;

export type EmployeePermission =
  | GrantedModule
  | 'PMS_isDelivery'
  | 'PMS_isSale'
  | 'delivery'
  | 'feedback'
  | 'inventory'
  | 'isPmEm'
  | 'is_allow_create_outlet'
  | 'is_allow_update_outlet'
  | 'posm'
  | 'promotion'
  | 'r_and_o'
  | 'stock'
  | 'survey';

/** What the employee may do: the number 1 allows it. Empty until a home screen has shown. */
export type EmployeePermissions = Partial<Record<EmployeePermission, number>>;

/** What the section menu chooses its tiles by. */
export interface SectionMenuPermissions {
  emp_permission: EmployeePermissions;
  isPmEm: number;
  /** Empty for an ordinary field user. */
  user_type: string;
  is_allow_create_outlet?: number;
  is_allow_update_outlet?: number;
  group_id?: string;
}

/** Reads the grants in the profile's JSON text; a text that is none grants nothing. */
export function moduleGrants(employee: EmployeeProfile | undefined): EmployeeModuleGrants {
  try {
    return Object(JSON.parse(employee?.permission || '{}')) as EmployeeModuleGrants;
  } catch {
    return {};
  }
}

/** The server marks the grants in different forms, and each module knows its own. */
export function isGranted(grants: EmployeeModuleGrants, module: GrantedModule): boolean {
  const is_all = grants[module]?.is_all;
  switch (module) {
    case 'instant_payment_receive':
      // Any text grants it, "0" too.
      return Boolean(is_all);
    case 'consignment':
      return isLooselyOne(is_all);
    default:
      return isTextOne(is_all);
  }
}

/** The rights of all employees but van sellers. */
export function employeePermissions(set: StoredDataSet): EmployeePermissions {
  const { employee_info: employee, merchant_info: merchant } = set;
  const delivers = isTextOne(employee?.PMS_isDelivery);
  const hasStock = delivers || isTextOne(employee?.PMS_isSale);
  return {
    isPmEm: Number(isTextOne(merchant?.isPmEm)),
    delivery: Number(delivers),
    inventory: Number(hasStock && isTextOne(merchant?.isStockDirectSale)),
    ...granted(employee, [
      'instant_payment_receive',
      'payment_receive',
      'approve_po',
      'consignment',
      'ba',
    ]),
    is_allow_update_outlet: Number(isWholeOne(merchant?.allow_sale_rep_update_outlet)),
    is_allow_create_outlet: Number(isWholeOne(merchant?.allow_sale_rep_create_outlet)),
    // The tasks of a visit.
    stock: 1,
    survey: 1,
    posm: 1,
    feedback: 1,
    r_and_o: 1,
    promotion: 1,
  };
}

export function vanSellerPermissions({
  employee_info: employee,
}: StoredDataSet): EmployeePermissions {
  return {
    PMS_isSale: Number(isTextOne(employee?.PMS_isSale)),
    PMS_isDelivery: Number(isTextOne(employee?.PMS_isDelivery)),
    ...granted(employee, [
      'instant_payment_receive',
      'order',
      'expenses',
      'payment_receive',
      'sale',
    ]),
  };
}

export function sectionMenuPermissions(
  { employee_info, merchant_info, data_login }: StoredDataSet,
  emp_permission: EmployeePermissions,
): SectionMenuPermissions {
  return {
    emp_permission,
    isPmEm: Number(isTextOne(merchant_info?.isPmEm)),
    user_type: hasVanSellerProfile(employee_info) ? '5' : String(employee_info?.type_id ?? ''),
    is_allow_create_outlet: emp_permission.is_allow_create_outlet,
    is_allow_update_outlet: emp_permission.is_allow_update_outlet,
    group_id: String(data_login?.group_id),
  };
}

function granted(
  employee: EmployeeProfile | undefined,
  modules: readonly GrantedModule[],
): EmployeePermissions {
  const grants = moduleGrants(employee);
  return Object.fromEntries(modules.map((module) => [module, Number(isGranted(grants, module))]));
}
