import { expect, it } from 'vitest';

import { initialAppState } from '../../core/state/app-state';
import type { SaleRevenueReportFilter, TaskSummaryReportFilter } from '../../core/state/hand-over';
import type { LoginRecord } from '../../records/login-record';
import { officeReportAddress, saleRevenueReport, taskSummaryReport } from './office-report';

const login = { account: '10001', username: 'sok dara', password: 'a&b' } as LoginRecord;
const office = 'https://merchant.example/index.php?page=api_office';
const user = 'merchant=10001&username=sok%2520dara&password=a%2526b';

const years = { search_year_id: 2027, year_id: 2027 };
const items = { _12: { id: '12' }, _7: { id: '7' } };
const revenue: SaleRevenueReportFilter = {
  ...years,
  items_group_all: '',
  is_all_items: 1,
  type_value: 2,
  items_group: { _3: { id: '3' } },
  items,
};
const tasks: TaskSummaryReportFilter = {
  type: '2',
  by: '3',
  year: 2024,
  month: 5,
  date: '2024-05-17',
  downlines: '',
};

it.each([
  [saleRevenueReport, {}, `&action=analytics&frm=sale_revenue_m_app&${user}`],
  [
    saleRevenueReport,
    revenue,
    `&action=analytics&frm=sale_revenue_m_app&${user}&is_all_items=1&items_group_all=&type_value=2` +
      '&year_id=2027&search_year_id=2027&items%5B%5D=12&items%5B%5D=7&items_group%5B%5D=3',
  ],
  [taskSummaryReport, {}, `&action=report&frm=task_summary_m_app&${user}`],
  [
    taskSummaryReport,
    tasks,
    `&action=report&frm=task_summary_m_app&${user}&date_from=2024-05-17&task_type_id=2&type_id=3` +
      '&year_id=2024&month_id=5&search_employees%5B%5D=',
  ],
])('$frm with the filter %j', (report, filter, expected) => {
  const state = {
    ...initialAppState(),
    domain: 'https://merchant.example/',
    [report.filter]: filter,
  };
  expect(officeReportAddress(state, login, report)).toBe(office + expected);
});
