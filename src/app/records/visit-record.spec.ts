/*
 * Pins down the record that is saved for a finished visit and what a later correction may change
 * in it. One visit, one user and one fixed time feed the cases; the later ones spread that visit
 * and override what their path through `visitRecord` depends on. The codes have a random part, so
 * Math.random is held still around each test, also the one outside the describe block. The whole
 * record is compared for a plain visit, while the next two cases look at the members that differ.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import { DocumentCodeGenerator } from './document-code';
import type { LoginRecord } from './login-record';
import { saleOrOrder } from './sale-or-order';
import type { VisitRecord, VisitSections } from './visit';
import { correctedRecord, visitRecord, type FinishedVisit } from './visit-record';

const user = {
  login: { director_id: '1', reginal_id: '', sup_id: '3', emp_id: '44' } as LoginRecord,
  account: 'TX',
};
/**
 * Months count from 0, so this is 7 March in local time, just after midnight. Its single-digit
 * parts show where a code pads with zeros and where it does not.
 */
const now = new Date(2026, 2, 7, 0, 5, 9);
/**
 * The cast lets two sections stand for the full set; the record spreads them, so they come back
 * under the same names.
 */
const sections = {
  stock: { pro_1: {} },
  order: { pro_2: { id: '2' } },
} as unknown as VisitSections;

/**
 * Two positions that must stay apart: checkIn_lat 11.6 becomes the record's coord_lat, while the
 * outlet's own coord_lat '11.5' becomes place_lat. `bg_color` must not reach outlet_info.
 */
const visit: FinishedVisit = {
  entry: { outlet_id: '7', task_id: '', objectImageShopSign: {} },
  outlet: {
    s_name: 'Café Sok',
    s_address: 'Street 5',
    district_name: 'Dangkao',
    is_vat: '1',
    coord_lat: '11.5',
    coord_lng: '104.9',
    outlet_discount_scheme_code: '8',
    checkIn_lat: 11.6,
    checkIn_lng: 104.8,
    bg_color: '16A085',
  },
  kind: 'Outlet',
  dateTime_start: '06-03-2026 23:59:00',
  mode: saleOrOrder({ merchant_info: { is_auto_place_order: '0' } }, { your_group_id: '4' }),
  id_select_domestic_trade: 2,
  id_select_credit_term_group: 0,
  id_select_credit_term: 0,
  idTxtPostDateBack: '2026-03-01',
  consumer_info: {},
  sections,
};

// Just below 1, the upper end of what Math.random gives: the visit's code then ends in 9999 and
// the document number in 10998.
beforeEach(() => vi.spyOn(Math, 'random').mockReturnValue(0.9999999));
afterEach(() => vi.restoreAllMocks());

describe('the record of a visit', () => {
  it('from the outlet list', () => {
    // The stamp 202603070005099999 is 20260307000509 from `now`, then 9999; code_transaction puts
    // employee 44 and outlet 7 before it. The empty reginal_id still takes its place between
    // commas in qrcode_task, so the fields after it do not shift.
    expect(visitRecord(visit, user, now)).toEqual({
      uploaded: 0,
      id_outlet: '7',
      task_id: '',
      dateTime_start_task: '06-03-2026 23:59:00',
      dateTime_finish_task: '07-03-2026 00:05:09',
      coord_lat: 11.6,
      coord_lng: 104.8,
      outlet_name: 'Café Sok',
      ...sections,
      code_transaction: '447202603070005099999',
      qrcode_task: '1,,3,44,7,202603070005099999,Café Sok',
      order_or_sale: 'ORDER',
      place_lat: '11.5',
      place_lng: '104.9',
      is_shop_close: 2,
      outlet_info: {
        pk_i_id: '7',
        s_name: 'Café Sok',
        s_address: 'Street 5',
        district_name: 'Dangkao',
        is_vat: '1',
        outlet_discount_scheme_code: '8',
        credit_term_group_id: 0,
        credit_term_id: 0,
      },
      inv_code: 'TX26030700510998',
      inv_code_format: 'TX 2603 07005 10998',
      objectImageShopSign: {},
      isDownLineTask: 0,
      task_emp_id: 0,
      is_sale: 1,
      is_edit_po: 0,
      domestic_trade_id: 2,
      post_date_back: '2026-03-01',
      consumer_info: {},
    });
  });

  it('on the route plan of an employee below', () => {
    // The task_emp_id of the outlet counts only while isDownLineTask is 1; otherwise the record
    // has 0.
    const record = visitRecord(
      {
        ...visit,
        entry: { ...visit.entry, task_id: '90', isDownLineTask: 1 },
        kind: 'RoutePlanTask',
        outlet: {
          task_emp_id: '55',
          p_name: 'Café Sok',
          p_address: 'Street 5',
          city: 'Kampot',
          p_coord_lat: '11.5',
          checkIn_lat: '',
          checkIn_lng: '',
        },
        id_select_credit_term_group: 1,
        id_select_credit_term: 12,
      },
      user,
      now,
    );
    expect(record).toMatchObject({ task_id: '90', isDownLineTask: 1, task_emp_id: '55' });
    // Empty check-in texts stay empty and are not filled from the outlet's own position.
    expect(record).toMatchObject({ coord_lat: '', coord_lng: '', place_lat: '11.5' });
    expect(record.outlet_info).toMatchObject({
      s_name: 'Café Sok',
      s_address: 'Street 5',
      city: 'Kampot',
      credit_term_group_id: 1,
      credit_term_id: 12,
    });
  });

  it('that prices a purchase order again', () => {
    const record = visitRecord(
      {
        ...visit,
        entry: {
          ...visit.entry,
          task_id: '90',
          is_edit_po: 1,
          info: { id: '12', inv_code: 'PO-12' },
        },
        kind: 'DeliveryOutletInfo',
        outlet: { p_name: 'Café Sok', p_district: 'Dangkao', p_is_vat: '1', p_coord_lat: '11.5' },
      },
      user,
      now,
    );
    expect(record).toMatchObject({ is_edit_po: 1, place_lat: '11.5', outlet_name: 'Café Sok' });
    // The order's number wins over the generated one because `visitRecord` spreads the invoice
    // last.
    expect(record).toMatchObject({ inv_id: '12', inv_code: 'PO-12' });
    expect(record.outlet_info).toMatchObject({ district_name: 'Dangkao', is_vat: '1' });
    // The record has the key with the value undefined, which toHaveProperty would still find;
    // turning it into JSON drops it.
    expect(JSON.parse(JSON.stringify(record))).not.toHaveProperty('coord_lat');
  });

  it('that is corrected', () => {
    const consumer_info = { phone_number: '012' } as VisitRecord['consumer_info'];
    const saved = { ...visitRecord(visit, user, now), invoice_ref: 'R-1', consumer_info };
    const correction: FinishedVisit = {
      ...visit,
      outlet: { s_name: 'New name' },
      dateTime_start: '09-03-2026 10:00:00',
      sections: { ...sections, stock: {} },
      idTxtPostDateBack: '',
      id_select_credit_term_group: 1,
      id_select_credit_term: 12,
      consumer_info: {},
    };
    // No time is passed, so `visitRecord` works with the real clock here; the saved times and
    // codes match only because `correctedRecord` puts them back. The new name and start are
    // dropped likewise, and outlet_info takes over just the two credit ids.
    expect(correctedRecord(saved, correction, user)).toEqual({
      ...saved,
      stock: {},
      outlet_info: { ...saved.outlet_info, credit_term_group_id: 1, credit_term_id: 12 },
      post_date_back: '',
      consumer_info: {},
    });
  });
});

it('a document number has its hour without a leading zero', () => {
  // Day 31, hour 9 and minute 07 give 31907, one digit less than the 311430 of 14:30 below.
  expect(DocumentCodeGenerator('A1', new Date(2026, 11, 31, 9, 7)).inv_code).toBe(
    'A126123190710998',
  );
  expect(DocumentCodeGenerator('A1', new Date(2026, 11, 31, 14, 30)).inv_code_format).toBe(
    'A1 2612 311430 10998',
  );
});
