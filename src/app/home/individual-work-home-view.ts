import type { LabelTable } from '../core/labels/label-table';
import { isEnglish, twoLines } from '../core/labels/titles';
import type { AppStateFields } from '../core/state/app-state';
import { employeePermissions } from '../records/employee-permissions';

/** What the home of representatives and their superiors shows, but for the counts on its tiles. */
export function individualWorkHomeView(
  { dataInfo = {}, your_group_id }: AppStateFields,
  value_label: LabelTable,
) {
  const { employee_info: employee, employee_name } = dataInfo;
  const inEnglish = isEnglish(value_label);
  const { isPmEm, instant_payment_receive, delivery, approve_po, inventory } =
    employeePermissions(dataInfo);
  return {
    emp_name: employee_name ?? '',
    mode: [value_label.work_individual, employerName(employee?.working_under, value_label)]
      .filter(Boolean)
      .join(' - '),
    collectsPayments: isPmEm === 1 && instant_payment_receive === 1,
    delivers: isPmEm === 1 && delivery === 1,
    approves: approve_po === 1,
    hasStock: inventory === 1,
    isSuperior: ['1', '2', '3'].includes(your_group_id),
    outletList: twoLines(value_label, 'outlet', 'list'),
    routePlan: inEnglish
      ? [value_label.route, value_label.plan]
      : [value_label.list, value_label.task],
    promotions: inEnglish
      ? [value_label.trade, value_label.promotion]
      : [value_label.scheme, value_label.offer],
    deliveryPlan: inEnglish
      ? `${value_label.route} ${value_label.plan}`
      : value_label.list + value_label.task,
    str_status_po: orderingLevel(employee?.group_id),
  };
}

function employerName(working_under: string | undefined, value_label: LabelTable): string {
  switch (working_under) {
    case 'company':
    case 'branch':
    case 'depo':
      return value_label[working_under];
    default:
      return '';
  }
}

/** Whose purchase orders the user approves: those of the level below. */
function orderingLevel(group_id: string | undefined): string {
  switch (String(group_id)) {
    case '1':
      return 'REGIONAL';
    case '2':
      return 'SUPERVISOR';
    default:
      return 'SALE REP';
  }
}
