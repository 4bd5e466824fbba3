import type { Empty } from './keyed';
import type { Choice } from './lookups';

/** The receipt printer that was set up on this phone. */
export type PrinterConfig = {
  /** In millimetres. */
  paper_width: '58' | '80' | '112';
} & (
  | {
      brand: 'Star';
      model: Choice;
      printer: { portName: string; macAddress: string; modelName: string };
    }
  | { brand: 'Other'; model: Empty; printer: { name: string; id: string } }
);
