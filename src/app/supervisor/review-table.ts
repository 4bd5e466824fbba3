/*
 * Brings the differently shaped records of a visit into one form, a head and rows of cells, so
 * that a single template can draw them. The kind selects the list to read and the columns; table
 * does the common mapping, and named makes the first cell from name and code. A visit without the
 * list in question gives no rows, which the review slide takes as nothing to rate.
 */
import type { LabelKey } from '../core/labels/label-table';
import { type Value, valuesOf } from '../records/keyed';
import type { ReviewedVisit } from '../records/outlet-to-review';
import type { ReviewKindKey } from '../records/work-review';

/** Each text as the server has sent it. */
export interface ReviewCell {
  value?: Value;
  /** Below the value, in grey. */
  note?: Value;
  /** Below both, and not to be overlooked. */
  warning?: string;
  /** 1 smiles, 2 frowns. */
  face?: Value;
}

export interface ReviewTable {
  head: readonly LabelKey[];
  rows: readonly ReviewRow[];
}

export interface ReviewRow {
  cells: readonly ReviewCell[];
  /** Belongs to the row above. */
  isPart?: boolean;
}

/** What a visit has recorded of one kind. */
export function reviewTable(visit: ReviewedVisit, kind: ReviewKindKey): ReviewTable {
  // There is no default case: under strict null checks, a new kind without its own case fails to
  // compile because the function could end without a table.
  switch (kind) {
    case 'stock':
      return table(['sku', 'qty'], visit.list_stock, (line) => [
        named(line),
        { value: line.stock, note: line.unit, warning: line.stock_status_name },
      ]);
    case 'sale_order':
      return table(['sku', 'qty'], visit.list_order, (line) => [
        named(line),
        { value: line.order, note: line.unit },
      ]);
    case 'survey':
      return table(['sku', 'qty'], visit.list_survey, (line) => [
        named(line),
        { value: line.qty, note: line.unit },
      ]);
    case 'posm':
      return table(['brand', 'material'], visit.list_brands, (brand) => [
        named(brand),
        {
          value: valuesOf(brand.list)
            .map(({ code = '' }) => `${code},`)
            .join(''),
        },
      ]);
    case 'feedback':
      return table([], visit.list_feedback, (answer) => [
        named(answer),
        { face: answer.status, note: answer.description },
      ]);
    case 'r_and_o':
      // Built by hand because one record makes several rows: a redemption with two parts gives
      // three, first its name alone and then each part marked with isPart.
      return {
        head: [],
        rows: valuesOf(visit.list_redemption).flatMap((returned) => [
          { cells: [named(returned)] },
          ...valuesOf(returned.list).map(({ code, name, qty, description }) => ({
            cells: [
              { value: code, note: name },
              { value: qty, note: description },
            ],
            isPart: true,
          })),
        ]),
      };
    case 'promotion':
      return table(['sku', 'note', 'date'], visit.list_promotion, (promotion) => [
        named(promotion),
        { note: promotion.description },
        { value: promotion.date_start, note: promotion.date_end },
      ]);
  }
}

/**
 * The type of the lines is borrowed from valuesOf, so whatever collection that function takes can
 * be passed on unchanged.
 */
function table<Line>(
  head: readonly LabelKey[],
  lines: Parameters<typeof valuesOf<Line>>[0],
  cells: (line: Line) => ReviewCell[],
): ReviewTable {
  return { head, rows: valuesOf(lines).map((line) => ({ cells: cells(line) })) };
}

function named({ name, code }: { name?: string; code?: string }): ReviewCell {
  return { value: name, note: code };
}
