import type { VisitEntryParams } from '../../check-in/visit-entry';
import { valuesOf } from '../../records/keyed';
import { outletKey } from '../../records/places';
import type { StoredDataSet } from '../../records/stored-data-set';
import type { VisitRecord } from '../../records/visit';

type Places = Pick<StoredDataSet, 'data_outlet' | 'mytask_list' | 'downline_task_list'>;

/** With what the visit screen opens a saved visit again; none when its task or outlet is no longer downloaded. */
export function savedVisitEntry(
  record: VisitRecord,
  { data_outlet, mytask_list, downline_task_list }: Places,
): VisitEntryParams | undefined {
  const { id_outlet, task_id, task_emp_id, isDownLineTask, coord_lat, coord_lng } = record;
  const plan =
    isDownLineTask === 1 ? downline_task_list?.[`_${task_emp_id}`]?.list_task : mytask_list;
  const task = task_id
    ? valuesOf(plan).find((task) => String(task.task_id) === String(task_id))
    : undefined;
  const info = task_id ? task : data_outlet?.[outletKey(id_outlet)];
  return (
    info && {
      outlet_id: id_outlet,
      task_id,
      lat: positionOf(coord_lat),
      long: positionOf(coord_lng),
      info,
      task,
      objectImageShopSign: record.objectImageShopSign,
      isDownLineTask: isDownLineTask === 1 ? 1 : undefined,
      update_task: 1,
    }
  );
}

function positionOf(value: number | string = ''): number | '' {
  return value === '' ? '' : Number(value);
}
