import type { SavedRecord } from './keyed';
import type { NamedVoiceNote } from './visit';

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
