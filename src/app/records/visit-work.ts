import { hasMembers, valuesOf, type Empty, type Keyed } from './keyed';
import type { ConsumerInfo, MaterialCheck, VisitSections, VisitTask } from './visit';

/** Where a visit keeps what is entered in its tasks. */
const sections = {
  STOCK: 'stock',
  ORDER: 'order',
  CONSIGNMENT: 'consignment',
  SURVEY: 'survey',
  POSM: 'posm',
  FEEDBACK: 'feedback',
  'R&O': 'r_and_o',
  PROMOTION: 'promotion',
} as const satisfies Record<VisitTask, keyof VisitSections>;

const tasks = Object.keys(sections) as VisitTask[];

/** Whether there is anything to review: a consumer alone is enough. */
export function hasWork(visit: VisitSections, consumer_info: ConsumerInfo | Empty): boolean {
  return (
    tasks.some((task) => hasEntry(task, visit)) ||
    hasMembers(consumer_info) ||
    hasMembers(visit.sale_consignment) ||
    hasMembers(visit.return_consignment)
  );
}

/** Whether anything is entered in a task of the visit. A promotion needs a date or a note. */
export function hasEntry(task: VisitTask, visit: VisitSections): boolean {
  if (task !== 'PROMOTION') return hasLine(visit[sections[task]]);
  return Object.values(visit.promotion).some(({ date_start, date_end, note }) =>
    Boolean(date_start || date_end || note),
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
