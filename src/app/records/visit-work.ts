import { hasMembers, type Empty } from './keyed';
import type { ConsumerInfo, VisitSections } from './visit';

/** What was taken out again has no id any more. */
const withIds = ['stock', 'order', 'survey', 'posm', 'feedback', 'r_and_o', 'consignment'] as const;

/** Whether there is anything to review: a consumer alone is enough. */
export function hasWork(visit: VisitSections, consumer_info: ConsumerInfo | Empty): boolean {
  return (
    withIds.some((section) => Object.values(visit[section]).some(({ id }) => id)) ||
    Object.values(visit.promotion).some(
      ({ date_start, date_end, note }) => date_start || date_end || note,
    ) ||
    hasMembers(consumer_info) ||
    hasMembers(visit.sale_consignment) ||
    hasMembers(visit.return_consignment)
  );
}
