import { addDays, dayMonthYear } from './calendar.ts';
import type { Call } from './call.ts';
import { LOOKUP_STEPS } from './lookups.ts';
import { brandsAndMaterials, returnableProducts } from './materials.ts';
import type { Outlet } from './outlets.ts';
import { SeededRandom } from './seeded-random.ts';
import { readList, type SentRecord } from './sent-records.ts';
import type { ReceivedVisit } from './visits.ts';

/** The last visit at an outlet as superiors review it: one that has come in, else a made-up one. */
export function lastVisit(call: Call, { pk_i_id }: Outlet) {
  const last = visitsAt(call, pk_i_id).at(-1);
  return last ? receivedVisit(last) : madeUpVisit(call, pk_i_id);
}

/** Whether a visit at this outlet can have been given to a superior, also before a newer one came. */
export function isVisitAt(call: Call, { pk_i_id }: Outlet, task_id: string): boolean {
  const known = visitsAt(call, pk_i_id).map((visit) => visit.task_id);
  return [madeUpId(pk_i_id), ...known].includes(task_id);
}

/** But for what superiors have sent of outlets that they found closed. */
function visitsAt({ memory }: Call, outlet_id: string): ReceivedVisit[] {
  const visits = [...memory.visits.values()];
  return visits.filter(({ fields }) => fields['place_id'] === outlet_id && 'task_order' in fields);
}

const madeUpId = (outlet_id: string) => `8${outlet_id}`;

function receivedVisit({ task_id, fields }: ReceivedVisit) {
  const lines = <T>(name: string, shape: (line: SentRecord) => T) =>
    (readList(fields[name]) ?? []).map((line) => ({
      name: line['name'],
      code: line['code'],
      ...shape(line),
    }));
  const materials = readList(fields['task_audit']) ?? [];
  return {
    task_info: { task_id },
    list_stock: lines('task_stock', ({ qty, unit, status }) => ({
      stock: qty,
      unit,
      stock_status_name: String(status ?? '').toUpperCase(),
    })),
    list_order: lines('task_order', ({ qty, unit }) => ({ order: qty, unit })),
    list_survey: lines('task_sale', ({ qty, unit }) => ({ qty, unit })),
    list_brands: lines('task_brand', ({ id, brand_audit_name }) => ({
      name: brand_audit_name,
      list: materials
        .filter(({ brand_id }) => String(brand_id) === String(id))
        .map(({ material_name }) => ({ code: material_name })),
    })),
    list_feedback: lines('task_feedback', ({ status, note }) => ({ status, description: note })),
    list_redemption: lines('task_r_and_o', ({ list_item }) => ({
      list: (list_item as SentRecord[]).map(({ code, name, qty, note }) => ({
        ...{ code, name, qty },
        description: note,
      })),
    })),
    list_promotion: lines('task_promotion', ({ note, date_start, date_end }) => ({
      ...{ date_start, date_end },
      description: note,
    })),
  };
}

/** The same at each call. Some outlets lack one of the kinds of work. */
function madeUpVisit({ merchant, now }: Call, outlet_id: string): ReturnType<typeof receivedVisit> {
  const random = new SeededRandom(merchant.seed + Number(outlet_id));
  const missing = random.whole(0, 13);
  const some = <T, U>(kind: number, from: readonly T[], most: number, shape: (entry: T) => U) =>
    kind === missing ? [] : random.sample(from, random.whole(1, most)).map(shape);
  const { data_brand_audit, data_brand_materail } = brandsAndMaterials();
  const qty = () => String(random.whole(1, 24));
  return {
    task_info: { task_id: madeUpId(outlet_id) },
    list_stock: some(0, merchant.products, 8, ({ name, code, unit }) => {
      const stock = random.chance(0.2) ? '0' : qty();
      return { name, code, stock, unit, stock_status_name: stock === '0' ? 'OOS' : '' };
    }),
    list_order: some(1, merchant.products, 6, ({ name, code, unit }) => ({
      ...{ name, code, unit },
      order: qty(),
    })),
    list_survey: some(2, merchant.products, 5, ({ name, code, unit }) => ({
      ...{ name, code, unit },
      qty: qty(),
    })),
    list_brands: some(3, Object.values(data_brand_audit), 3, (brand) => ({
      name: brand.s_name_brand_audit,
      code: brand.key_code_brand_audit,
      list: Object.values(
        data_brand_materail[`brand_audit_${brand.id_brand_audit}`]?.material ?? {},
      ).map(({ material_key_code }) => ({ code: material_key_code })),
    })),
    list_feedback: some(4, Object.values(LOOKUP_STEPS.feedback.feedback), 3, ({ name, code }) => ({
      ...{ name, code },
      status: random.whole(1, 2),
      description: random.pick(['', 'The owner asks for a visit on Mondays.', 'ម្ចាស់ហាងពេញចិត្ត']),
    })),
    list_redemption: some(
      5,
      Object.values(returnableProducts(merchant.products)),
      2,
      (product) => ({
        name: product.pro_name,
        code: product.pro_code,
        list: random.sample(product.list_r_and_o, 2).map(({ code, name }) => ({
          ...{ code, name },
          qty: qty(),
          description: '',
        })),
      }),
    ),
    list_promotion: some(6, merchant.rivalProducts, 2, ({ name, code }) => ({
      ...{ name, code },
      description: 'Buy ten, get one free',
      date_start: dayMonthYear(addDays(now, -10)),
      date_end: dayMonthYear(addDays(now, 20)),
    })),
  };
}
