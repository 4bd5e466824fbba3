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

/** None of a delivery that the server cannot have, or that the order on the phone already reckons with. */
export function deletedDelivery(record: AnyDeliveryRecord): DeletedDelivery | undefined {
  const { is_depo, inv_id: deleted_inv_id, first_sent, is_deducted } = record;
  if (!first_sent || is_deducted) return undefined;
  return { uploaded: 1, is_depo, deleted_inv_id, first_sent };
}

/**
 * What a delivery takes over from its earlier form, or from a deleted one of its order that the server may have. The
 * earlier form gives its time in any case: a full phone has sent it without a note of that.
 */
export function triedBefore(
  { idCheckTask, is_depo, inv_id }: AnyDeliveryRecord,
  saved: Keyed<SavedRecord>,
): Pick<AnyDeliveryRecord, 'datetime' | 'first_sent' | 'is_deducted'> | undefined {
  const isDeleted = (record: SavedRecord) =>
    String(record['deleted_inv_id']) === String(inv_id) && record['is_depo'] === is_depo;
  const known = saved[`task_${idCheckTask}`] ?? Object.values(saved).find(isDeleted) ?? {};
  const { first_sent, is_deducted, datetime = first_sent } = known as Partial<AnyDeliveryRecord>;
  return datetime ? { datetime, first_sent, is_deducted } : undefined;
}
