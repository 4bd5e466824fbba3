import { freeTime } from '../core/text/ids';
import type { Keyed, SavedRecord } from './keyed';
import type { NamedVoiceNote } from './visit';
import type { CodedVisit } from './visit-codes';

/** How a superior who went along has rated a representative's visit. */
export interface WorkWithRecord extends SavedRecord, NamedVoiceNote {
  /** Where it was rated; empty without a position. */
  coord_lat: number | '';
  coord_lng: number | '';
  datetime: string;
  place_id: string;
  /** These three stay empty. */
  task_id: '';
  task_id_ref: '';
  code_submit: '';
  /** 1 a smile, 2 a frown. */
  rate_id: 1 | 2;
  description: string;
  /** That of the rated visit. */
  code_transaction: string;
  outlet_name: string;
  duration_voice: number;
  taskCheckID: number;
}

/** What the superior has given. */
export interface GivenRating {
  rate_id: 1 | 2;
  /** Null: the phone could not find out where it is. */
  point: { lat: number; lng: number } | null;
  description: string;
  note: (NamedVoiceNote & { duration_voice: number }) | undefined;
}

/** The server tells ratings apart by their visit and time. */
export function workWithRating(
  { emp_id, id_outlet, stamp, outlet_name }: CodedVisit,
  { rate_id, point, description, note }: GivenRating,
  checkedTaskWorkWith: Keyed<WorkWithRecord>,
  now?: Date,
): WorkWithRecord {
  const times = Object.values(checkedTaskWorkWith).map(({ datetime }) => datetime);
  const { id, dateTime } = freeTime((id) => `task_${id}` in checkedTaskWorkWith, times, now);
  return {
    coord_lat: point?.lat ?? '',
    coord_lng: point?.lng ?? '',
    datetime: dateTime,
    place_id: id_outlet,
    task_id: '',
    task_id_ref: '',
    code_submit: '',
    rate_id,
    description,
    code_transaction: emp_id + id_outlet + stamp,
    outlet_name,
    path_voice: note?.path_voice ?? '',
    file_name_voice: note?.file_name_voice ?? '',
    duration_voice: note?.duration_voice ?? 0,
    taskCheckID: id,
  };
}
