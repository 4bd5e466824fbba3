/** One measured figure, and what it may be at the most. */
export interface Row {
  name: string;
  value: number;
  unit: string;
  limit?: number;
}
