import { expect, it } from 'vitest';

import { editsStillToSend } from './edited-orders';

it('keeps the edits that go out with a waiting delivery, and no others', () => {
  const editPO = { _81: { total: 1 }, _82: { total: 2 }, _83: { total: 3 }, _84: { total: 4 } };
  const checkedTaskDelivery = {
    task_1: { task_id: '81', uploaded: 0, is_has_edit: 1 },
    task_2: { task_id: 82, uploaded: 0, is_has_edit: 1 },
    task_3: { task_id: '83', uploaded: 1, is_has_edit: 1 },
    task_4: { task_id: '84', uploaded: 0, is_has_edit: 0 },
  };
  expect(editsStillToSend({ editPO, checkedTaskDelivery })).toEqual({
    _81: { total: 1 },
    _82: { total: 2 },
  });
});
