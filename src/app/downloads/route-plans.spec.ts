import { downlinePlans, ownPlan } from './route-plans';

const task = (task_id: string, task_emp_id = '1') => ({
  task_id,
  task_emp_id,
  p_id: '7',
  p_name: 'Shop',
});

describe('a downloaded route plan', () => {
  it('keeps the tasks done whose visit is saved on the phone', () => {
    const saved = { task_1: { task_id: '11' }, task_2: { task_id: '' } };
    const plan = ownPlan({ _11: task('11'), _12: task('12'), _: task('') }, saved);
    expect(Object.values(plan).map(({ checked_task }) => checked_task)).toEqual([
      1,
      undefined,
      undefined,
    ]);
  });

  it('replaces that of one employee and leaves the others', () => {
    const stored = {
      _1: { list_task: { _11: task('11') } },
      _2: { list_task: { _21: task('21', '2') } },
    };
    expect(downlinePlans(stored, '1', [task('12'), task('22', '2')])).toEqual({
      _1: { list_task: { _12: task('12') } },
      _2: { list_task: { _21: task('21', '2'), _22: task('22', '2') } },
    });
  });

  it('can be empty, which the server writes as a list', () => {
    expect(JSON.stringify([ownPlan([], {}), downlinePlans(undefined, '1', [])])).toBe('[{},{}]');
  });
});
