import { expect, it } from 'vitest';

import { choiceOf, filterOf, toggled } from './sale-revenue-report-filter';

const listed = { groups: ['g1', 'g2'], items: ['3', '1', '2'] };

it('without a filter everything is searched, in quantities', () => {
  expect(filterOf({ year: 2026, ...choiceOf({}) }, listed)).toEqual({
    search_year_id: 2026,
    year_id: 2026,
    items_group_all: 1,
    is_all_items: 1,
    type_value: 2,
    items_group: {},
    items: {},
  });
});

it('"all" follows the single boxes, and ticked by hand it stands beside them', () => {
  const { groups, items, isAmount } = choiceOf({});
  const oneGroup = toggled(groups, 'g2');
  expect(oneGroup.all).toBe(false);
  expect(toggled(oneGroup, 'g2').all).toBe(true);

  const choice = {
    year: 2026,
    isAmount,
    groups: { ...oneGroup, all: true },
    items: toggled(toggled(items, '2'), '3'),
  };
  const filter = filterOf(choice, listed);
  expect(filter).toMatchObject({
    items_group_all: 1,
    items_group: { _g2: { id: 'g2' } },
    is_all_items: '',
  });
  expect(Object.keys(filter.items)).toEqual(['_3', '_2']);
  expect({ year: 2026, ...choiceOf(filter) }).toEqual(choice);
});
