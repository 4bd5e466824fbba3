import { funGenerateQrcode } from '../core/text/dates';
import type { LoginRecord } from './login-record';

interface Visited {
  id_outlet: string;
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
    code_transaction: emp_id + id_outlet + stamp,
    // Whoever reads it joins the fourth to the sixth part to the code above.
    qrcode_task: [director_id, reginal_id, sup_id, emp_id, id_outlet, stamp, outlet_name].join(),
  };
}
