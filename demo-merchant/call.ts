import type { Decision } from './decisions.ts';
import type { Employee } from './employees.ts';
import type { BookedExpense } from './expenses.ts';
import type { Merchant } from './merchant.ts';
import type { BookedPayment } from './payments.ts';
import type { ReceivedDelivery } from './received-deliveries.ts';
import type { ReceivedOutlet } from './received-outlets.ts';
import type { RequestFields } from './request-fields.ts';
import type { ReceivedReview } from './review-uploads.ts';
import type { ReceivedVisit } from './visits.ts';
import type { ReceivedRating } from './work-with-ratings.ts';

/** What the server remembers while it runs. */
export interface Memory {
  /** Passwords that employees have changed, by employee id. */
  passwords: Map<string, string>;
  /** How often each pending phone verification has been asked about, by its id. */
  phoneChecks: Map<string, number>;
  /** What has come in of the visits, under what tells them apart. */
  visits: Map<string, ReceivedVisit>;
  /** What has come in of the outlets, by outlet id. */
  outlets: Map<string, ReceivedOutlet>;
  /** Under who had them and when. */
  expenses: Map<string, BookedExpense>;
  /** Under their code and time. */
  payments: Map<string, BookedPayment>;
  /** Under their purchase order and time. */
  deliveries: Map<string, ReceivedDelivery>;
  /** About credit notes and purchase orders, under their kind and id. */
  decisions: Map<string, Decision>;
  /** Under who has rated which visit, and when. */
  ratings: Map<string, ReceivedRating>;
  /** Under the reviewed visit and their time. */
  reviews: Map<string, ReceivedReview>;
}

export const emptyMemory = (): Memory => ({
  passwords: new Map(),
  phoneChecks: new Map(),
  visits: new Map(),
  outlets: new Map(),
  expenses: new Map(),
  payments: new Map(),
  deliveries: new Map(),
  decisions: new Map(),
  ratings: new Map(),
  reviews: new Map(),
});

/** One call of an operation by an employee whose credentials were accepted. */
export interface Call {
  merchant: Merchant;
  memory: Memory;
  employee: Employee;
  fields: RequestFields;
  now: Date;
}

/** Gives the members of a successful reply; `success` is added to them. */
export type Operation = (call: Call) => object;

/** Thrown by an operation that does not do what was asked; the message is for the user. */
export class Refusal extends Error {
  /** The reply: callers look for the reason in different members. */
  readonly reply: object;

  constructor(message: string, members: object = {}) {
    super(message);
    const reason = { message };
    this.reply = { success: false, message, error: reason, error_message: reason, ...members };
  }
}
