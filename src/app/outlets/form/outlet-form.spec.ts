/*
 * Checks the outlet form from stored data to finished record: which options are offered, what a
 * choice clears, which scheme fields show, what is written back and which check fails first. One
 * small data set and one complete new outlet feed the tests. Most go the way the screens do,
 * reading a record into a form state, changing it and then writing a record or asking for what is
 * missing.
 */
import { describe, expect, it } from 'vitest';

import type { NewOutletRecord } from '../../records/new-outlet';
import type { Outlet } from '../../records/places';
import type { StoredDataSet } from '../../records/stored-data-set';
import { missingIn, type OutletCheck } from './outlet-checks';
import { pickOption, under_change, type OutletFormState } from './outlet-form-state';
import { correctionTerms, registrationTerms, savedOutletTerms } from './outlet-form-terms';
import { optionsOf, type OutletOptionKind } from './outlet-options';
import { newOutletRecord, updatedOutletRecord } from './outlet-records';
import { emptyForm, formOfNewOutlet, formOfOutlet } from './read-outlet';
import { schemeFields } from './scheme-fields';

const coded = (id: string) => ({ id, name: `Name ${id}`, code: `C${id}` });
/**
 * g_id ties a code to its group. The last entry has an empty id within group 1, so it can be
 * confused with the choice of none there.
 */
const codes = {
  _1: { ...coded('1'), g_id: '1' },
  _2: { ...coded('2'), g_id: '2' },
  _: { ...coded(''), g_id: '1' },
};
/**
 * Some lists use id and name, others pk_i_id and s_name, and the options must come out alike from
 * both. Branch 1 has a depot list and branch 2 has none. There is no list for domestic trade or
 * supply source, although the new outlet below has ids for both.
 */
const set: StoredDataSet = {
  data_city: { _1: { pk_i_id: '1', s_name: 'Kampot' }, _2: { pk_i_id: '2', s_name: 'Kep' } },
  data_district: {
    _1: { id: '1', name: 'Chhuk', id_city: '1' },
    _2: { id: '2', name: 'Damnak', id_city: '2' },
  },
  data_commune: { _1: { id: '1', name: 'Baniev', id_district: '1' } },
  outlet_day_full: { _1: coded('1') },
  outlet_geo: { geo_1: { pk_i_id: '1', s_name: 'Centre', key_code: 'CTR' } },
  outlet_business: { biz_1: coded('1') },
  store: { _1: coded('1') },
  data_branch: { _1: { ...coded('1'), branch_depot: { _5: coded('5') } }, _2: coded('2') },
  list_outlet_discount_scheme_group: { _1: coded('1'), _2: coded('2') },
  list_outlet_discount_scheme_code: codes,
  list_product_discount_scheme_group: { _1: coded('1') },
  list_product_discount_scheme_code: codes,
  gratis_group: { _1: coded('1'), _2: coded('2') },
  gratis_chart: codes,
  price_scheme_group: { _1: coded('1') },
  price_scheme_code: codes,
};

/** A new outlet with a value of its own in each member. */
const made: NewOutletRecord = {
  offline_id: 1700000000000,
  group_id: '8',
  business_id: '1',
  name: 'Sok shop',
  status_place: 1,
  address: 'Street 1',
  coord_lat: 11.5,
  coord_lng: 104.9,
  contact_name: 'Sok',
  contact_phone: '+855 12',
  contact_email: 'sok@shop.invalid',
  range_id: '9',
  place_geo_id: '1',
  group_week_day: '1',
  type_id: '0',
  census_id: '77',
  date_time: '2026-03-16 09:05:00',
  photo_name: '1.jpg',
  url_photo: 'data/',
  domestic_trade_id: '3',
  gratis_group_id: '2',
  gratis_chart_id: '2',
  city_id: '1',
  district_id: '1',
  commune_id: '1',
  buy_from_id: '4',
  branch_id: '1',
  under: '2',
  store_id: '',
  branch_store_id: '5',
  price_scheme_group_id: '1',
  price_scheme_code_id: '1',
  outlet_discount_scheme_group: '1',
  outlet_discount_scheme_code: '66',
  product_discount_scheme_group: '1',
  product_discount_scheme_code: '1',
};
const photo = { photo_name: '1.jpg', url_photo: 'data/' };
/**
 * The time is that of the new outlet, so that a record written from its form can equal it in full.
 */
const saving = { now: made.date_time, ...photo };

/**
 * Chooses as a user would, from what the current state offers. An id that is not on offer leaves
 * item undefined, so pick the group or city above it first.
 */
const pick = (state: OutletFormState, kind: OutletOptionKind, id: string, noneName = '') => {
  const item = Object.values(optionsOf(kind, set, state.options)).find((it) => it.pk_i_id === id)!;
  return pickOption(state, kind, item, noneName);
};
const idsOf = (state: OutletFormState, ...kinds: OutletOptionKind[]) =>
  kinds.map((kind) => state.options[kind].id);

describe('the choices of an outlet', () => {
  // Shared by the tests of this block. That works because pickOption and under_change return new
  // states and leave this one as it is.
  const form = formOfNewOutlet(made, set);

  it('offers what belongs to the choice above, and clears it with that choice', () => {
    expect(Object.keys(optionsOf('district', set, form.options))).toEqual(['_1']);
    const moved = pick(form, 'city', '2');
    expect(idsOf(moved, 'city', 'district', 'commune')).toEqual(['2', '', '']);
    // The district was cleared along with the city, so no commune has anything to belong to.
    expect(optionsOf('commune', set, moved.options)).toEqual({});
    expect(Object.keys(optionsOf('district', set, moved.options))).toEqual(['_2']);
  });

  it('lets a code of schemes be chosen within its group, or none', () => {
    // The new outlet has offer group 2, so C2 is offered and C1 is not. The choice of none stands
    // first.
    const options = optionsOf('offer_scheme_code', set, form.options);
    expect(Object.values(options).map(({ key_code }) => key_code)).toEqual(['--None--', 'C2']);
    const changed = pick(form, 'offer_scheme_group', '1', '--None--');
    expect(changed.options.offer_scheme_code).toEqual({ id: '', name: '--None--', code: '' });
    // Group 1 also holds the entry with an empty id, which would give the name 'Name ' and the
    // code 'C'. The result shows that the choice of none is found instead, with its text in code
    // and not in name.
    const without = pick(changed, 'offer_scheme_code', '');
    expect(without.options.offer_scheme_code).toEqual({ id: '', name: '', code: '--None--' });
  });

  it('forgets whom the outlet was under', () => {
    const { options, ...changed } = under_change(form, '1');
    // The form began under depot 1 with branch store 5; both are gone, and so is the list that
    // offered the store.
    expect(options.distributor).toEqual({ id: '', name: '', code: '' });
    expect(changed).toMatchObject({ id_select_under: '1', id_select_branch_store: '' });
    expect(changed.list_branch_store).toBeUndefined();
  });

  it('shows the schemes that the merchant allows, and a code only with what it belongs to', () => {
    // The text '1' and the number 1 both appear on purpose, since stored settings may come as
    // either.
    const all = {
      is_allow_update_outlet_discount_scheme: '1',
      is_allow_update_product_discount_scheme: 1,
      is_allow_update_offer_scheme: 1,
      is_allow_update_price_scheme: 1,
    };
    // The outlet discount has a code that the data set does not know.
    expect(schemeFields(form, all, correctionTerms)).toEqual([
      'outlet_discount_scheme_group',
      'product_discount_scheme_group',
      'product_discount_scheme_code',
      'offer_scheme_group',
      'offer_scheme_code',
      'price_scheme_group',
      'price_scheme_code',
    ]);
    // Here the offer setting is the text '1', which does not open the offer fields, though the
    // same text opened the outlet discount above. Under correctionTerms the price code follows the
    // price setting, which gives two fields. Under savedOutletTerms it follows the offer setting,
    // so the group stands alone.
    const onlyPrices = { is_allow_update_price_scheme: 1, is_allow_update_offer_scheme: '1' };
    expect(schemeFields(form, onlyPrices, correctionTerms)).toHaveLength(2);
    expect(schemeFields(form, onlyPrices, savedOutletTerms)).toEqual(['price_scheme_group']);
  });
});

describe('the record of a new outlet', () => {
  it('comes back from its form as it was', () => {
    const form = formOfNewOutlet(made, set);
    // Each member has to survive the trip, including ids that the data set does not know, such as
    // domestic trade 3 and discount code 66.
    expect(newOutletRecord(made.offline_id, form, saving)).toEqual(made);
    expect(form.options.distributor).toEqual(coded('1'));
    expect(form.list_branch_store).toEqual([{ value: '5', text: 'C5 (Name 5)' }]);
  });

  it.each([
    ['1', 'company_s_branch'],
    [2, 'distributor'],
  ] as const)('begins under the own store of kind %s', (ust_type, kind) => {
    // The own store has id 1, which exists both in store and in data_branch, so the same
    // expectation fits both kinds. The kind comes once as text and once as a number.
    const employee_info = { store_id: '1', ust_type } as StoredDataSet['employee_info'];
    const form = emptyForm({ ...set, employee_info });
    expect(form).toMatchObject({ id_select_outlet_type: '0', id_select_under: String(ust_type) });
    expect(form.options[kind]).toEqual(coded('1'));
    expect(form.options.price_scheme_group.name).toBe('--None--');
  });
});

describe('the correction of an outlet', () => {
  // Mixes known ids, an unknown one (city 99), '0' and empty texts, and has a latitude without a
  // longitude.
  const outlet: Outlet = {
    pk_i_id: '7',
    s_name: 'Sok shop',
    type: '',
    city: 'Old city',
    city_id: '99',
    district_id: '1',
    district_name: 'Old district',
    coord_lat: '11.5',
    coord_lng: '',
    place_geo_id: '0',
    place_business_id: '1',
    domestic_trade_id: '0',
    item_promotion_group_id: '1',
    gratis_chart_id: '1',
    price_scheme_group_id: '0',
    price_scheme_code_id: '1',
    branch_name: 'Depot',
  };
  // Takes the same way as the edit screen: outlet to form, an optional change, form to record. The
  // members given override those of the outlet above.
  const correct = (members: Partial<Outlet>, change = (form: OutletFormState) => form) => {
    const record = { ...outlet, ...members };
    return updatedOutletRecord(record, change(formOfOutlet(record, set)), saving);
  };

  it('writes what the form has, and leaves alone what it does not know', () => {
    // City 99 is unknown and keeps its old name, while district 1 is known and gets the name
    // Chhuk. A '0' stays for place_geo_id but becomes empty for domestic trade and the price
    // group, and the price code 1 goes with its group. The new offer group is written under two
    // names and clears the code. Half a position is written as none.
    expect(correct({}, (form) => pick(form, 'offer_scheme_group', '2'))).toMatchObject({
      ...{
        pk_i_id: '7',
        branch_name: 'Depot',
        type: '',
        place_geo_id: '0',
        place_business_id: '1',
      },
      ...{ city_id: '99', city: 'Old city', district_name: 'Chhuk' },
      ...{ domestic_trade_id: '', price_scheme_group_id: '', price_scheme_code_id: '' },
      ...{ item_promotion_group_id: '2', gratis_group_id: '2', gratis_chart_id: '' },
      ...{ coord_lat: '', coord_lng: '' },
      ...{ dateUpdate: saving.now, ...photo },
    });
  });

  it.each([
    ['neither', {}, { ust_type: '1', store_id: '', branch_id: '' }],
    ['a store', { ust_type: '1', store_id: '1' }, { ust_type: '1', store_id: '1', branch_id: '' }],
    ['a depot', { ust_type: '2', branch_id: '2' }, { store_id: '', branch_id: '2' }],
    ['a depot, no store', { ust_type: '2', store_id: '0', branch_id: '2' }, { branch_id: '2' }],
    ['a depot as store', { ust_type: '2', store_id: '1', branch_id: '2' }, { branch_id: '1' }],
  ])('knows what the outlet is under: %s', (_, members, expected) => {
    // Under a depot, a store_id other than '0' wins over branch_id: store 1 with branch 2 ends as
    // branch 1. With neither given, the outlet counts as under a company's branch, '1'.
    const record = correct(members);
    expect(record).toMatchObject(expected);
    expect(record.status_level_id).toBe(record.ust_type);
  });
});

describe('what an outlet needs', () => {
  // Lacks just the contact name, which correctionTerms alone asks for.
  const full = formOfNewOutlet({ ...made, contact_name: '' }, set);
  const empty = emptyForm({});
  // Type '1' passes the checks for geolocation, owner and distribution, so the empty
  // id_select_under must not be reported.
  const posm = { ...full, id_select_outlet_type: '1', id_select_under: '' };
  const nowhere = { ...full, location: { lat: '', long: '' } };
  it.each<[string, OutletFormState, (OutletCheck | undefined)[]]>([
    ['an empty form', empty, ['invalid_outlet_name', 'invalid_outlet_day', 'invalid_outlet_day']],
    ['no contact name', full, ['invalid_contact_name', undefined, undefined]],
    ['no position', nowhere, ['invalid_contact_name', 'msg_76', undefined]],
    ['POSM under nobody', posm, ['invalid_contact_name', undefined, undefined]],
    [
      'no depot',
      under_change({ ...full, id_txt_contact_name: 'Sok' }, '2'),
      ['invalid_distribution', 'invalid_distribution', 'invalid_distribution'],
    ],
    [
      'another city',
      pick({ ...full, id_txt_contact_name: 'Sok' }, 'city', '2'),
      ['invalid_district', 'invalid_district', 'invalid_district'],
    ],
  ])('%s', (_, form, expected) => {
    // This order gives the columns of the table above: correction, registration, saved outlet. A
    // missing position shows up in the second alone, as msg_76 is in no other list.
    const forms = [correctionTerms, registrationTerms, savedOutletTerms];
    expect(forms.map(({ checks }) => missingIn(form, checks))).toEqual(expected);
  });
});
