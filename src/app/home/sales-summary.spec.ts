import { expect, it } from 'vitest';

import type { DailySkuSummary, DailySkuTotals } from '../records/daily-summary';
import { summaryRows } from './sales-summary';

const line = (total_qty: number) => ({ name: 'Glass', code: 'G1', total_qty });
const product = (totals: Partial<DailySkuTotals>): DailySkuTotals => ({
  sku_info: { name: 'Lager', code: 'L1', unit: 'case' },
  list_gratis: {},
  list_r_and_o: {},
  ...totals,
});
const day = (day: string, ...totals: Partial<DailySkuTotals>[]): DailySkuSummary => ({
  date: { day, month: 'Jan', year: 2027 },
  sku: Object.fromEntries(totals.map((each, i) => [`_${i}`, product(each)])),
});

it('shows the days and products with a total above 0, and of them the lines above 0', () => {
  const rows = summaryRows({
    _01012027: day('01', { total_sale: 5 }, { total_sale: -5 }),
    _02012027: day('02', { total_sale: 0.1 + 0.2 - 0.3 }),
    _03012027: day(
      '03',
      { total_sale: 0, list_gratis: { _1: line(0) } },
      { total_sale: -3, total_order: 4.999999999999999 },
      { list_gratis: { _1: line(2), _2: line(-1) }, list_r_and_o: { _1: line(1234.5) } },
    ),
  });
  expect(rows).toMatchObject([
    {
      key: '_03012027_1',
      date: { day: '03' },
      total_sale_format: '',
      total_order_format: '5.00',
      list_gratis: [],
      list_r_and_o: [],
    },
    {
      key: '_03012027_2',
      total_sale_format: '',
      total_order_format: '',
      list_gratis: [{ total_qty_format: '2.00' }],
      list_r_and_o: [{ total_qty_format: '1,234.50' }],
    },
  ]);
  expect(rows[1]).not.toHaveProperty('date');
});
