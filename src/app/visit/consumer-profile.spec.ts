/*
 * Checks which problem consumerProblem names first, by changing fields of a profile that passes.
 */
import { expect, it } from 'vitest';

import { consumerProblem } from './consumer-profile';

const whole = {
  id_age: '1',
  id_gender: '2',
  id_group: '3',
  id_segmentation: '4',
  phone_number: '',
  id_current_smoking_brand: '5',
};

// A phone number needs a leading 0 and at least eight more digits, so 012345678 passes and
// 01234567 is one short.
it.each([
  [{}, undefined],
  [{ phone_number: '012345678' }, undefined],
  [{ phone_number: '01234567' }, 'msg_34'],
  [{ phone_number: '912345678' }, 'msg_34'],
  // The brand is asked for before a phone number is judged, but after a missing one.
  [{ phone_number: '012', id_current_smoking_brand: '' }, 'msg_35'],
  [{ id_age: '', id_gender: '' }, 'msg_30'],
  [{ id_segmentation: '', id_current_smoking_brand: '' }, 'msg_33'],
])('a profile with %o lacks %s', (changed, problem) => {
  expect(consumerProblem({ ...whole, ...changed }, {})).toBe(problem);
});

it('asks for the phone number where the merchant wants it', () => {
  const wanted = { ba_required_consumer_phone: '1' };
  // The brand is missing too, which shows that the missing phone number is told first.
  const entered = { ...whole, id_current_smoking_brand: '' };
  expect(consumerProblem(entered, wanted)).toBe('msg_34');
});
