import { TestBed } from '@angular/core/testing';

import { AppState, resetAppState } from '../core/state/app-state';
import { CheckInIds } from './check-in-ids';

const a = { outlet_id: '1', task_id: '' };
const b = { outlet_id: '2', task_id: '' };

describe('CheckInIds', () => {
  let ids: CheckInIds;
  beforeEach(() => {
    resetAppState();
    ids = TestBed.inject(CheckInIds);
  });

  it('gives the id of a check-in only to records of its place', () => {
    ids.begin(a)('17');
    expect(ids.idFor({ outlet_id: 1, task_id: '' })).toBe('17');
    expect(ids.idFor(b)).toBe('');
    expect(ids.idFor({ outlet_id: '1', task_id: '5' })).toBe('');
  });

  it('takes no answer that comes too late', () => {
    const answerA = ids.begin(a);
    const answerB = ids.begin(b);
    answerA('17');
    expect(ids.idFor(b)).toBe('');
    ids.end();
    answerB('18');
    expect(AppState.check_in_id).toBe('');
  });
});
