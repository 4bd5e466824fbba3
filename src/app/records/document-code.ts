import { funGenerateQrcode } from '../core/text/dates';

/** The number that documents of payments, sales and visits carry, and the same as it is printed. */
export interface DocumentCode {
  inv_code: string;
  inv_code_format: string;
}

/** Joins the merchant's account, the time to the minute and a random number. */
export function DocumentCodeGenerator(account: string, now = new Date()): DocumentCode {
  const stamp = funGenerateQrcode(now);
  const [month, day, minutes] = [stamp.slice(2, 6), stamp.slice(6, 8), stamp.slice(10, 12)];
  const random = Math.floor(1000 + Math.random() * 9999);
  const parts = [account, month, day + now.getHours() + minutes, random];
  return { inv_code: parts.join(''), inv_code_format: parts.join(' ') };
}
