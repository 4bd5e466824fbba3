import { funGenerateQrcode } from '../core/text/dates';
import type { Value } from './keyed';
import type { LoginRecord } from './login-record';

interface Visited {
  id_outlet: Value;
  outlet_name: string;
}

/** By what the server knows a visit, and the text of the code that a superior scans to find it. */
export interface VisitCodes {
  code_transaction: string;
  qrcode_task: string;
}

/** Two visits of one second at one outlet differ in four random digits. */
export function TransactionCodeGenerator(
  { emp_id, sup_id, reginal_id, director_id }: LoginRecord,
  { id_outlet, outlet_name }: Visited,
  now = new Date(),
): VisitCodes {
  const stamp = funGenerateQrcode(now) + Math.floor(1000 + Math.random() * 9000);
  return {
    code_transaction: `${emp_id}${id_outlet}${stamp}`,
    qrcode_task: [director_id, reginal_id, sup_id, emp_id, id_outlet, stamp, outlet_name].join(),
  };
}

/** The parts of a scanned text; one that it lacks is empty. */
export interface CodedVisit {
  director_id: string;
  reginal_id: string;
  sup_id: string;
  emp_id: string;
  id_outlet: string;
  stamp: string;
  outlet_name: string;
}

/** Reads such a text. A name with a comma ends there. */
export function codedVisit(qrcode_task: string): CodedVisit {
  const [director_id = '', reginal_id = '', sup_id = '', emp_id = '', id_outlet = '', ...rest] =
    qrcode_task.split(',');
  const [stamp = '', outlet_name = ''] = rest;
  return { director_id, reginal_id, sup_id, emp_id, id_outlet, stamp, outlet_name };
}
