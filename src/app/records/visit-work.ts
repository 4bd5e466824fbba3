import { hasMembers, valuesOf, type Empty, type Keyed } from './keyed';
import type { ConsumerInfo, MaterialCheck, VisitSections } from './visit';

/** What was taken out again has no id any more. */
const withIds = ['stock', 'order', 'survey', 'posm', 'feedback', 'r_and_o', 'consignment'] as const;

/** Whether there is anything to review: a consumer alone is enough. */
export function hasWork(visit: VisitSections, consumer_info: ConsumerInfo | Empty): boolean {
  return (
    withIds.some((section) => hasLine(visit[section])) ||
    Object.values(visit.promotion).some(
      ({ date_start, date_end, note }) => date_start || date_end || note,
    ) ||
    hasMembers(consumer_info) ||
    hasMembers(visit.sale_consignment) ||
    hasMembers(visit.return_consignment)
  );
}

/** Whether a section of a visit holds anything. */
export function hasLine(section: Keyed<{ id?: unknown }>): boolean {
  return linesOf(section).length > 0;
}

/** The lines of a section in their order; what was taken out stays without an id. */
export function linesOf<Line extends { id?: unknown }>(
  section: Keyed<Line> | undefined,
): Exclude<Line, Empty>[] {
  return valuesOf(section).filter(({ id }) => Boolean(id)) as Exclude<Line, Empty>[];
}

/** The checks of all audited brands. */
export function materialChecks(posm: VisitSections['posm'] | undefined): MaterialCheck[] {
  return linesOf(posm).flatMap(({ material }) =>
    valuesOf(material).filter(({ brand_id }) => brand_id),
  );
}
