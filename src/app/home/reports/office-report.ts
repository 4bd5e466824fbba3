import type { SideMenuId } from '../../core/navigation/side-menus';
import { encodeFields, serverAddresses } from '../../core/server/request';
import type { AppStateFields } from '../../core/state/app-state';
import type { ConnectionType } from '../../platform/network-connection';
import { entries, hasMembers } from '../../records/keyed';
import type { LoginRecord } from '../../records/login-record';

/** A report that the server's office application draws as a web page. */
export interface OfficeReport {
  title: readonly [string, string];
  menu: SideMenuId;
  frameId: string;
  action: string;
  frm: string;
  goToTop: boolean;
  /** The title of the alert when the server cannot be reached. */
  failureTitle: string;
  /** Where the filter menu leaves its choice. */
  filter: 'filterSearchAnalyticSaleRevenue' | 'filterSearchReportPerformTaskSummary';
  /** The choice for the server; empty: none. */
  filterFields(state: AppStateFields): string;
}

export const saleRevenueReport: OfficeReport = {
  title: ['Analytics', 'Sale Revenue'],
  menu: 'menuReportAnalyticSaleRevenue',
  frameId: 'iframeAnalyticSaleRevenue',
  action: 'analytics',
  frm: 'sale_revenue_m_app',
  goToTop: true,
  failureTitle: '',
  filter: 'filterSearchAnalyticSaleRevenue',
  filterFields({ filterSearchAnalyticSaleRevenue: filter }) {
    if (!hasMembers(filter)) return '';
    const {
      items,
      items_group,
      is_all_items,
      items_group_all,
      type_value,
      year_id,
      search_year_id,
    } = filter;
    return [
      encodeFields({ is_all_items, items_group_all, type_value, year_id, search_year_id }),
      ...entries(items).map(([, { id }]) => `items[]=${id}`),
      ...entries(items_group).map(([, { id }]) => `items_group[]=${id}`),
    ].join('&');
  },
};

export const taskSummaryReport: OfficeReport = {
  title: ['Performed', 'Task Summary'],
  menu: 'menuReportPerformedTaskSummary',
  frameId: 'iframeReportTaskSummary',
  action: 'report',
  frm: 'task_summary_m_app',
  goToTop: false,
  failureTitle: '2',
  filter: 'filterSearchReportPerformTaskSummary',
  filterFields({ filterSearchReportPerformTaskSummary: filter }) {
    if (!hasMembers(filter)) return '';
    const { date, type, by, year, month, downlines } = filter;
    const fields = {
      date_from: date,
      task_type_id: type,
      type_id: by,
      year_id: year,
      month_id: month,
    };
    return `${encodeFields(fields)}&search_employees[]=${downlines}`;
  },
};

/**
 * The address of the report's page. It holds the password: only the embedded page gets it, and nothing ever
 * logs or shows it. The server expects the values encoded twice.
 */
export function officeReportAddress(
  state: AppStateFields,
  { account, username, password }: LoginRecord,
  report: OfficeReport,
): string {
  const { action, frm } = report;
  const filter = report.filterFields(state);
  return encodeURI(
    [
      serverAddresses(state).urlApiOffice,
      encodeFields({ action, frm, merchant: account, username, password }),
      ...(filter ? [filter] : []),
    ].join('&'),
  );
}

/** Why the reports, which are large, cannot be shown over a connection; empty when they can. */
export function connectionProblem(type: ConnectionType): string {
  switch (type) {
    case 'wifi':
    case '5g':
    case '4g':
    case '3g':
      return '';
    case 'unknown':
    case 'none':
      return 'No internet connection. Make sure Wi-Fi or cellular data is turned on, please check.';
    default:
      return 'This report required internet connection with <b>Wi-Fi</b>, <b>4G</b> or <b>3G</b>, please check.';
  }
}
