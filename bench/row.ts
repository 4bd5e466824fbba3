/** One measured figure, and what it may be at the most: in ms on the machine that `run.ts` names. */
export interface Row {
  name: string;
  value: number;
  unit: string;
  limit?: number;
}
