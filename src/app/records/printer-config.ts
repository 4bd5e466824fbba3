import type { Empty } from './keyed';
import type { Choice } from './lookups';

/** The receipt printer that was set up on this phone. */
export type PrinterConfig = {
  brand: 'Star' | 'Other';
  /** In millimetres. */
  paper_width: '58' | '80' | '112';
} & (
  | {
      brand: 'Star';
      /** Empty when the merchant no longer lists it. */
      model: Choice | Empty;
      printer: { portName: string; macAddress: string; modelName: string };
    }
  | { brand: 'Other'; model: Empty; printer: { name: string; id: string } }
);
