import { expect, it } from 'vitest';

import { faultOfCode } from './rated-visit';

const code = '100,101,201,401,20001,2701010930151234,Chan Mart';

it.each([
  ['3', '201', code, undefined],
  ['2', '101', code, undefined],
  ['1', '100', code, undefined],
  // Only the place of the user's own level counts.
  ['3', '201', code.replace('100,101', ','), undefined],
  ['3', '101', code, 'invalid_your_sale_rep_id'],
  ['2', '201', code, 'invalid_your_supervisor_id'],
  ['1', '0100', code, 'invalid_your_regional_id'],
  ['3', '', ',,,401,20001,1,Chan Mart', 'invalid_your_sale_rep_id'],
  ['1', '100', '100', 'invalid_qr_code'],
  ['3', '201', code.replace('401', ''), 'invalid_qr_code'],
  ['3', '201', code.replace('20001', ''), 'invalid_qr_code'],
  ['3', '201', '100,101,201,401,20001', 'invalid_qr_code'],
])('a user of group %s with the id "%s" may not rate "%s": %s', (group_id, emp_id, text, fault) => {
  expect(faultOfCode(text, { group_id, emp_id })).toBe(fault);
});
