import { addDays, momentPieces } from './calendar.ts';
import { Refusal, type Call, type Operation } from './call.ts';
import { decide, isWaiting, type Decision } from './decisions.ts';
import { keyed } from './keyed.ts';
import type { Product } from './products.ts';
import { SeededRandom } from './seeded-random.ts';

/** How many products and how many free goods each credit note is about; the newest comes last. */
const NOTES = [
  [4, 0],
  [3, 1],
  [60, 12],
  [0, 2],
  [2, 0],
  [1, 0],
  [8, 3],
  [5, 0],
] as const;

interface Goods {
  product: Product;
  quantity: number;
}

export const CREDIT_NOTES: Record<string, Operation> = {
  api_getdata_credit_note: pendingCreditNotes,
  api_postdata_accept_credit_note: (call) => decideNote(call, 'accepted'),
  api_postdata_reject_credit_note: (call) => decideNote(call, 'rejected'),
};

/** The credit notes that wait for the employee's decision. */
function pendingCreditNotes(call: Call) {
  const waiting = creditNotes(call).filter(({ id }) => isWaiting(call, paper(id)));
  return {
    list: keyed(
      waiting.map(({ id, daysAgo, goods, freeGoods }) => {
        const moment = new Date(addDays(call.now, -daysAgo).getTime() + 9.5 * 3_600_000);
        const { month, half, minute, ...pieces } = momentPieces(moment);
        return {
          id,
          code: `CN${id}`,
          status_name: 'Pending',
          date_time_info: { ...pieces, month_str: month, minutes: minute, status: half },
          list: lines(goods),
          listGratis: lines(freeGoods),
        };
      }),
    ),
    total_row: waiting.length,
    total_row_accept: 0,
  };
}

/** What the accepted credit notes have brought onto the van. */
export function takenBack(call: Call): { goods: Goods[]; freeGoods: Goods[] } {
  const accepted = creditNotes(call).filter(
    ({ id }) => call.memory.decisions.get(paper(id)) === 'accepted',
  );
  return {
    goods: accepted.flatMap(({ goods }) => goods),
    freeGoods: accepted.flatMap(({ freeGoods }) => freeGoods),
  };
}

function decideNote(call: Call, decision: Decision) {
  const id = call.fields.text('inventory_id');
  if (!creditNotes(call).some((note) => note.id === id)) {
    throw new Refusal('This credit note is not known.');
  }
  return decide(call, paper(id), decision);
}

function creditNotes({ merchant, employee }: Call) {
  if (employee.type !== '5' && !employee.delivers) return [];
  const random = new SeededRandom(merchant.seed + 2 * Number(employee.id));
  const goods = (count: number): Goods[] =>
    random
      .sample(merchant.products, count)
      .map((product) => ({ product, quantity: random.whole(1, 60) }));
  return NOTES.map(([products, free], index) => ({
    id: `${employee.id}${index + 1}`,
    daysAgo: NOTES.length - index,
    goods: goods(products),
    freeGoods: goods(free),
  }));
}

const paper = (id: string) => `credit note ${id}`;

function lines(goods: readonly Goods[]) {
  return keyed(
    goods.map(({ product: { id, code, name, unit }, quantity }) => ({
      id,
      code,
      name,
      qty: String(quantity),
      unit,
    })),
  );
}
