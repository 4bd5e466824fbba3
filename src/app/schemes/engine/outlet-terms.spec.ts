import { expect, it } from 'vitest';

import { outletRecordKind, outletTerms } from './outlet-terms';

it('reads the same terms from each kind of outlet record', () => {
  const schemes = {
    price_scheme_group_id: '31',
    price_scheme_code_id: '311',
    product_discount_scheme_group: 71,
    product_discount_scheme_code: 711,
    outlet_discount_scheme_group: '',
    outlet_discount_scheme_code: '',
  };
  const terms = {
    name: 'Sok Mart',
    domestic_trade_id: 2,
    credit_term_group_id: 4,
    credit_term_id: 0,
    price: ['31', '311'],
    offer: ['51', '511'],
    product_discount: [71, 711],
    outlet_discount: ['', ''],
  };
  const offer = { p_item_promotion_group_id: '51', p_gratis_chart_id: '511' };
  const outlet = { s_name: 'Sok Mart', domestic_trade_id: '2', credit_term_group_id: '4' };
  const task = { p_name: 'Sok Mart', p_domestic_trade_id: '2', ...offer, ...schemes };

  expect(
    outletTerms(
      { ...outlet, item_promotion_group_id: '51', gratis_chart_id: '511', ...schemes },
      'Outlet',
    ),
  ).toEqual(terms);
  expect(outletTerms({ ...task, credit_term_group_id: '4' }, 'RoutePlanTask')).toEqual(terms);
  expect(outletTerms({ ...task, p_credit_term_group_id: '4' }, 'DeliveryOutletInfo')).toEqual(
    terms,
  );
});

it.each([
  [{ task_id: '' }, 'Outlet'],
  [{ task_id: '12' }, 'RoutePlanTask'],
  [{ task_id: '12', is_edit_po: 1 }, 'DeliveryOutletInfo'],
  [{ task_id: '', is_edit_po: 1 }, 'Outlet'],
])('a visit with %j works on the record %s', (visit, kind) => {
  expect(outletRecordKind(visit)).toBe(kind);
});
