import type { PlainRecord } from '../../records/keyed';

/**
 * What the report of performed tasks is cut by, as its filter menu leaves it in
 * `AppState.filterSearchReportPerformTaskSummary`. The record without members there means: no filter.
 * All members are there whatever the period, also those that it does not use.
 */
export interface TaskSummaryReportFilter extends PlainRecord {
  /** "0" individual work, "2" work review, "3" work with; empty: none was chosen. */
  type: string;
  /** "1" yearly, "2" monthly, "3" daily. */
  by: string;
  year: number | string;
  /** 1 to 12, without a leading zero. */
  month: number | string;
  /** "YYYY-MM-DD"; empty: none was chosen. */
  date: string;
  /** The id of one employee; empty: all. */
  downlines: string;
}
