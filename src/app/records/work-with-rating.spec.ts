/*
 * Follows a visit's code from the representative's side to the superior's rating, and checks that
 * ratings get distinct times. The text in qrcode_task is taken apart by `codedVisit`, and
 * `workWithRating` joins the parts to the same code_transaction again.
 */
import { expect, it } from 'vitest';

import type { LoginRecord } from './login-record';
import { codedVisit, TransactionCodeGenerator } from './visit-codes';
import { workWithRating } from './work-with-rating';

const now = new Date(2027, 0, 1, 0, 5, 9);
const given = { rate_id: 2, point: null, description: ' Late ', note: undefined } as const;

it('names the visit as the visit names itself, also after an outlet with a comma', () => {
  // Some servers send ids as numbers.
  const representative = { emp_id: 401, sup_id: '201', reginal_id: '101', director_id: '100' };
  const outlet = { id_outlet: 20001, outlet_name: 'Chan Mart, Phnom Penh' };
  // Ids given as numbers must be joined as text: 401 and 20001 may not add up to 20402.
  const visit = TransactionCodeGenerator(representative as unknown as LoginRecord, outlet);
  // The name ends at its comma, because commas separate the fields of the text.
  expect(workWithRating(codedVisit(visit.qrcode_task), given, {}, now)).toEqual({
    coord_lat: '',
    coord_lng: '',
    datetime: '01-01-2027 00:05:09',
    place_id: '20001',
    task_id: '',
    task_id_ref: '',
    code_submit: '',
    rate_id: 2,
    description: ' Late ',
    code_transaction: visit.code_transaction,
    outlet_name: 'Chan Mart',
    path_voice: '',
    file_name_voice: '',
    duration_voice: 0,
    taskCheckID: now.getTime(),
  });
});

it('has a time of its own when a visit is rated again, although the clock was set back', () => {
  const visit = codedVisit('100,101,201,401,20001,1,Chan Mart');
  const first = workWithRating(visit, given, {}, now);
  // The same `now` meets a taken key and time, so the rating moves on by a whole second, the
  // smallest step its datetime can show.
  const second = workWithRating(visit, given, { [`task_${first.taskCheckID}`]: first }, now);
  expect([second.datetime, second.taskCheckID]).toEqual([
    '01-01-2027 00:05:10',
    now.getTime() + 1000,
  ]);
});
