import type { Keyed } from '../../records/keyed';

/** What was last downloaded; an empty text where the download was not for it. */
export interface DownloadFilter {
  outlet_day_id: string;
  outlet_business_id: '';
  /** "YYYY-MM-DD" */
  task_date_from: string;
  task_date_to: string;
}

/** What the sale-revenue report is cut by, as its filter menu leaves it. */
export interface SaleRevenueReportFilter {
  search_year_id: number;
  /** The same year again. */
  year_id: number;
  /** 1: the report shows all SKU groups. */
  items_group_all: 1 | '';
  /** 1: the report shows all SKUs. */
  is_all_items: 1 | '';
  /** 1: amounts; 2: quantities. */
  type_value: 1 | 2;
  /** The chosen SKU groups under "_" and their id. */
  items_group: Keyed<{ id: string }>;
  /** The chosen SKUs under "_" and their id. */
  items: Keyed<{ id: string }>;
}

/**
 * What the report of performed tasks is cut by, as its filter menu leaves it. All members are there whatever
 * the period, also those that it does not use.
 */
export interface TaskSummaryReportFilter {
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
