import type { LabelTable } from '../core/labels/label-table';
import { isEnglish, owned } from '../core/labels/titles';

/** Whose records are downloaded: outlets, the user's own plan, or that of somebody below. */
export type Downloaded = 'outlets' | 'own plan' | 'downline plan' | { employee: string };

/** The second title line. */
export function downloadTitle(downloaded: Downloaded, value_label: LabelTable): string {
  const { outlet, route, plan, list, task, route_plan, downline } = value_label;
  if (downloaded === 'outlets') return outlet;
  if (downloaded === 'own plan') return isEnglish(value_label) ? `${route} ${plan}` : list + task;
  const owner = downloaded === 'downline plan' ? downline : downloaded.employee;
  return owned(value_label, owner, route_plan);
}
