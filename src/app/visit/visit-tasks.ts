import type { EmployeePermissions } from '../records/employee-permissions';
import type { VisitTask } from '../records/visit';

/** The tasks of a visit in the order of their tabs, each with the permission that shows it. */
const tasks = [
  ['STOCK', 'stock'],
  ['ORDER', undefined],
  ['CONSIGNMENT', 'consignment'],
  ['SURVEY', 'survey'],
  ['POSM', 'posm'],
  ['FEEDBACK', 'feedback'],
  ['R&O', 'r_and_o'],
  ['PROMOTION', 'promotion'],
] as const satisfies [VisitTask, keyof EmployeePermissions | undefined][];

export type VisitTab = (typeof tasks)[number];

export function visitTabs(
  permissions: EmployeePermissions,
  { isPosm, is_has_order_sale }: { isPosm: boolean; is_has_order_sale: 0 | 1 },
): VisitTab[] {
  return tasks.filter(([task, permission]) => {
    if (isPosm && task !== 'POSM') return false;
    return permission ? permissions[permission] === 1 : is_has_order_sale === 1;
  });
}
