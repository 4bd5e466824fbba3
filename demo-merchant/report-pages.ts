import { MONTH_NAMES } from './calendar.ts';
import { recognise } from './credentials.ts';
import { downline, type Employee } from './employees.ts';
import type { Api } from './api.ts';
import { Refusal } from './call.ts';
import { moneyText } from './money.ts';
import { PRODUCT_GROUPS } from './product-range.ts';
import type { RequestFields } from './request-fields.ts';
import { SeededRandom } from './seeded-random.ts';

type Row = readonly [name: string, ...values: string[]];

interface Report {
  title: string;
  columns: Row;
  rows: readonly Row[];
}

const REPORTS: Record<string, (api: Api, employee: Employee, fields: RequestFields) => Report> = {
  sale_revenue_m_app: saleRevenue,
  task_summary_m_app: taskSummary,
};

/** A report of the office application as a web page, shown inside the app. */
export function reportPage(api: Api, fields: RequestFields): { status: number; html: string } {
  try {
    const employee = recognise(api.memory, ...credentials(fields));
    const name = fields.text('frm');
    const report = Object.hasOwn(REPORTS, name) ? REPORTS[name] : undefined;
    if (!report) throw new Refusal('This report does not exist.');
    return { status: 200, html: page(report(api, employee, fields)) };
  } catch (failure) {
    if (!(failure instanceof Refusal)) throw failure;
    return { status: 403, html: page({ title: failure.message, columns: [''], rows: [] }) };
  }
}

/** The embedded page's address carries each value encoded twice. */
function credentials(fields: RequestFields): [string, string, string] {
  const [account, username, password] = ['merchant', 'username', 'password'].map((name) => {
    const once = fields.text(name);
    try {
      return decodeURIComponent(once);
    } catch {
      return once;
    }
  });
  return [account ?? '', username ?? '', password ?? ''];
}

/** Month by month, the revenue or the quantity sold of the chosen product groups. */
function saleRevenue(api: Api, _: Employee, fields: RequestFields): Report {
  const chosen = fields.list('items_group[]');
  const groups = PRODUCT_GROUPS.filter(({ id }) => chosen.length === 0 || chosen.includes(id));
  const year = Number(fields.text('year_id')) || api.now().getFullYear();
  const byAmount = fields.text('type_value') !== '2';
  const random = new SeededRandom(api.merchant.seed + year);
  const months = year < api.now().getFullYear() ? 12 : api.now().getMonth() + 1;
  const sold = MONTH_NAMES.slice(0, months).map((month) => ({
    month,
    values: PRODUCT_GROUPS.map(({ id }) => ({ id, cases: random.whole(300, 2400) })),
  }));
  const shown = (cases: number) => (byAmount ? moneyText(cases * 9.8) : String(cases));
  return {
    title: `Sale revenue ${year}, ${byAmount ? 'US dollars' : 'cases'}`,
    columns: ['Month', ...groups.map(({ name }) => name), 'Total'],
    rows: sold.map(({ month, values }) => {
      const cases = values
        .filter(({ id }) => groups.some((group) => group.id === id))
        .map((value) => value.cases);
      return [month, ...cases.map(shown), shown(cases.reduce((sum, value) => sum + value, 0))];
    }),
  };
}

/** What each employee of the caller's team did in the chosen period. */
function taskSummary(api: Api, employee: Employee, fields: RequestFields): Report {
  const asked = fields.text('search_employees[]');
  const team = [employee, ...downline(employee)].filter(({ id }) => !asked || id === asked);
  const period = ['date_from', 'month_id', 'year_id'].map((name) => fields.text(name)).join(' ');
  const random = new SeededRandom(api.merchant.seed + period.length);
  return {
    title: 'Performed task summary',
    columns: ['Employee', 'Planned', 'Visited', 'Closed', 'Orders'],
    rows: team.map(({ name }) => {
      const planned = random.whole(180, 260);
      const visited = random.whole(140, planned - 12);
      const orders = random.whole(60, visited);
      return [name, ...[planned, visited, random.whole(0, 12), orders].map(String)];
    }),
  };
}

const ESCAPES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' };
const escape = (text: string): string => text.replace(/[&<>"]/g, (sign) => ESCAPES[sign] as string);

function page({ title, columns, rows }: Report): string {
  const cells = (row: Row, tag: string) =>
    `<tr>${row.map((cell) => `<${tag}>${escape(cell)}</${tag}>`).join('')}</tr>`;
  return `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${escape(title)}</title>
<style>
  body { font: 14px/1.4 'Noto Sans', 'Noto Sans Khmer', sans-serif; margin: 12px; color: #223; }
  h1 { font-size: 17px; margin: 4px 0 12px; }
  div { overflow-x: auto; }
  table { border-collapse: collapse; min-width: 100%; font-variant-numeric: tabular-nums; }
  th, td { padding: 7px 10px; text-align: right; border-bottom: 1px solid #dde3ea; white-space: nowrap; }
  th { background: #eef3f8; font-weight: 600; }
  th:first-child, td:first-child { text-align: left; position: sticky; left: 0; background: #fff; }
  th:first-child { background: #eef3f8; }
</style>
<h1>${escape(title)}</h1>
<div><table><thead>${cells(columns, 'th')}</thead><tbody>${rows.map((row) => cells(row, 'td')).join('')}</tbody></table></div>
</html>
`;
}
