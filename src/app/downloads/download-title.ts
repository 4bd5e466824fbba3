import type { LanguageCode } from '../core/labels/language-service';
import type { LabelTable } from '../core/labels/label-table';

/** Whose records are downloaded: outlets, the user's own plan, or that of somebody below. */
export type Downloaded = 'outlets' | 'own plan' | 'downline plan' | { employee: string };

/** The second title line. English puts the owner first, the other languages put it last. */
export function downloadTitle(
  downloaded: Downloaded,
  { outlet, route, plan, list, task, route_plan, _s, downline }: LabelTable,
  language: LanguageCode | undefined,
): string {
  const isEnglish = language === 'en';
  if (downloaded === 'outlets') return outlet;
  if (downloaded === 'own plan') return isEnglish ? `${route} ${plan}` : list + task;
  const owner = downloaded === 'downline plan' ? downline : downloaded.employee;
  return isEnglish ? `${owner}${_s} ${route_plan}` : `${route_plan}${_s} ${owner}`;
}
