/*
 * Checks which record is taken for the details, the stored outlet or the task, and how its ids
 * become words through the lookup tables. The cases share one data set and one task.
 */
import type { StoredDataSet } from '../records/stored-data-set';
import { detailRecord, outletDetail } from './outlet-detail-view';

const set = {
  success: 1,
  data_outlet: {
    outlet_7: {
      pk_i_id: '7',
      s_name: 'Shop',
      s_address: '#1',
      commune_id: '4',
      city: 'Phnom Penh',
      place_day_id: '2',
    },
  },
  data_commune: { _4: { name: 'Nirouth' } },
  data_city: { _9: { s_name: 'Kampot' } },
  outlet_day_full: { _2: { name: 'Tuesday' } },
} as unknown as StoredDataSet;
/**
 * Outlet 8 is not in the set, so this task has to speak for itself. Its commune "0" counts as
 * none, which is why the expected address goes from "#2" straight to Kampot.
 */
const task = {
  task_id: '3',
  task_emp_id: '1',
  p_id: '8',
  p_name: 'Task shop',
  p_address: '#2',
  p_city_id: '9',
  p_commune_id: '0',
  p_day: 'Friday',
  photo: 'https://example.com/8.jpg',
};

describe('the details of an outlet', () => {
  it('come from the downloaded outlet, also when a task leads there', () => {
    const record = detailRecord(set, '', { ...task, p_id: '7' })!;
    expect(outletDetail(set, record)).toMatchObject({
      name: 'Shop',
      address: '#1, Nirouth, Phnom Penh.',
      day: 'Tuesday',
    });
  });

  it('come from the task when its outlet is not downloaded', () => {
    const record = detailRecord(set, '', task)!;
    expect(outletDetail(set, record)).toMatchObject({
      name: 'Task shop',
      address: '#2, Kampot.',
      day: 'Friday',
      photo: task.photo,
    });
  });

  it('are those of the given outlet when the task has no members', () => {
    // With no `p_id` in the task the given id decides. `toBe` asks for the stored object itself,
    // not for an equal copy.
    expect(detailRecord(set, '7', {})).toBe(set.data_outlet?.outlet_7);
    expect(detailRecord(set, '99', {})).toBeUndefined();
  });
});
