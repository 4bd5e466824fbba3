import type { LabelKey } from '../core/labels/label-table';
import type { Keyed } from '../records/keyed';
import type { Choice } from '../records/lookups';
import type { PrinterConfig } from '../records/printer-config';

export type Printer = PrinterConfig['printer'];

/** What the user has chosen so far; empty texts where nothing is. */
export interface PrinterForm {
  brand: PrinterConfig['brand'] | '';
  printer: Printer | undefined;
  /** The id of a Star printer's model. */
  model: string;
  paper_width: PrinterConfig['paper_width'] | '';
}

/** How a list shows a printer. Some devices have no name. */
export function printerText(printer: Printer): { name: string; address: string; port?: string } {
  const [name, address] =
    'macAddress' in printer ? [printer.modelName, printer.macAddress] : [printer.name, printer.id];
  return { name: name || address, address, port: 'portName' in printer ? printer.portName : '' };
}

/** The message for the first choice that is missing. */
export function missingChoice(form: PrinterForm): LabelKey | undefined {
  if (!form.brand) return 'msg_50';
  if (!form.printer) return 'msg_48';
  if (form.brand === 'Star' && !form.model) return 'msg_51';
  return form.paper_width ? undefined : 'msg_49';
}

/** The record of a form that misses nothing. */
export function printerConfig(form: PrinterForm, models: Keyed<Choice> = {}): PrinterConfig {
  const { brand, paper_width, printer } = form;
  const model = brand === 'Star' ? { ...models[`_${form.model}`] } : {};
  return { brand, paper_width, model, printer } as PrinterConfig;
}
