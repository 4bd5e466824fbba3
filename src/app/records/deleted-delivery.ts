import type { AnyDeliveryRecord } from './delivery';
import type { Keyed, SavedRecord, Value } from './keyed';

/**
 * What stays, until the next download, of a delivery that was sent in vain and then deleted: the server may have it
 * all the same. Its order is open again, and the next delivery of it takes the place of this one.
 */
interface DeletedDelivery extends SavedRecord {
  /** So it is neither listed nor sent, and goes with what was. */
  uploaded: 1;
  is_depo?: 1;
  deleted_inv_id: Value;
  first_sent: string;
}

/** None of a delivery that the server cannot have. */
export function deletedDelivery(record: AnyDeliveryRecord): DeletedDelivery | undefined {
  const { is_depo, inv_id: deleted_inv_id, first_sent } = record;
  return first_sent ? { uploaded: 1, is_depo, deleted_inv_id, first_sent } : undefined;
}

/** The time by which the server knows the delivery, or a deleted one of the same order, if it has any. */
export function firstSentOf(
  { idCheckTask, is_depo, inv_id }: AnyDeliveryRecord,
  saved: Keyed<SavedRecord>,
): string | undefined {
  const isDeleted = (record: SavedRecord) =>
    String(record['deleted_inv_id']) === String(inv_id) && record['is_depo'] === is_depo;
  const known = saved[`task_${idCheckTask}`] ?? Object.values(saved).find(isDeleted);
  return known?.['first_sent'] as string | undefined;
}
