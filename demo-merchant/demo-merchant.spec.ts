import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { startDemoMerchant, type DemoMerchant } from './demo-merchant.ts';

/** Any JSON: each test says what it expects to find in it. */
type Reply = ReturnType<typeof JSON.parse>;

const NOW = new Date(2026, 2, 18, 9, 30);
let server: DemoMerchant;
beforeAll(async () => {
  server = await startDemoMerchant({ now: NOW });
});
afterAll(() => server.close());

const mainApi = () => `page=api_field&s_version=3&s_token=${server.token}`;

async function post(query: string, fields: Record<string, string>): Promise<Reply> {
  const response = await fetch(`${server.address}index.php?${query}`, {
    method: 'POST',
    body: new URLSearchParams(fields),
  });
  return response.json();
}

const credentials = (username = 'rep', password = '1234') => ({
  merchant_code_login: '10001',
  username_login: username,
  password_login: password,
});

function call(event_post: string, fields: Record<string, string> = {}, username = 'rep') {
  return post(mainApi(), { action: 'access', event_post, ...credentials(username), ...fields });
}

async function sendFile(event: string, fields: object, content: string): Promise<Reply> {
  const form = new FormData();
  for (const [name, value] of Object.entries({ ...credentials(), ...fields })) {
    form.append(name, String(value));
  }
  form.append('file', new Blob([content]), '1.jpg');
  const address = `${server.address}index.php?${mainApi()}&action=access&event_post=${event}`;
  return (await fetch(address, { method: 'POST', body: form })).json();
}

const download = (frmPage: string, fields: Record<string, string> = {}, username = 'rep') =>
  call('api_getdata', { frmPage, ...fields }, username);

function signIn(username: string, password = '1234') {
  return post(mainApi(), { action: 'login_post', merchant: '10001', username, password });
}

describe('master data', () => {
  it.each([
    [
      'all_new',
      'data_buy_from day employee_info employee_name merchant_info message month num_month sale_info year type_under modal_printer_star PlaceSegment PlaceSegmentTop store_info',
    ],
    [
      'outlet_day_business',
      'outlet_day outlet_day_by_outlet outlet_business age_rank current_smoking_brand consumer_segmentation',
    ],
    ['brand_and_material', 'data_brand_audit data_brand_materail'],
    ['product', 'data_price_scheme_cross_sku data_product total_page count_row'],
    ['outlet_retention', 'data_place_retention data_place_group'],
    ['outlet_group', 'outlet_group'],
    ['outlet_geo', 'outlet_geo'],
    ['outlet_rank', 'outlet_rank'],
    ['visibleLevel', 'visibleLevel'],
    ['branch', 'data_branch'],
    ['domestic_trade', 'domestic_trade'],
    ['feedback', 'feedback'],
    ['city', 'data_city'],
    ['district', 'data_district'],
    ['commune', 'data_commune'],
    ['r_and_o', 'R_and_O'],
    ['gratis_group_and_code', 'gratis_group gratis_chart'],
    ['gratis', 'gratis_promotion_cross_sku gratis_promotion_item'],
    ['user_cash_register', 'list'],
    ['sku_group', 'list'],
    ['payment_method', 'list'],
    ['emp_depo_branch', 'emp_depo emp_branch'],
    ['branch_company', 'data_branch'],
    ['credit_term', 'data_credit_term'],
    ['expenses_group', 'list'],
    ['price_scheme', 'list_price_scheme list_price_scheme_cross_sku'],
    ['price_scheme_group_and_code', 'price_scheme_group price_scheme_code'],
    [
      'discount_scheme',
      'list_outlet_discount_scheme_group list_outlet_discount_scheme_code list_outlet_discount_scheme list_product_discount_scheme_group list_product_discount_scheme_code list_product_discount_scheme list_product_discount_scheme_cross',
    ],
    ['consignment', 'list_data'],
  ])('%s brings its members', async (frmPage, members) => {
    const reply = await download(frmPage);
    expect(reply.success).toBe(true);
    expect(Object.keys(reply)).toEqual(expect.arrayContaining(members.split(' ')));
  });

  it('brings products and outlets in pages that make up the whole', async () => {
    const lists = [
      { frmPage: 'product', member: 'data_product', prefix: 'pro_', id: 'id', total: 132 },
      {
        frmPage: 'outlet_offline',
        member: 'data_outlet',
        prefix: 'outlet_',
        id: 'pk_i_id',
        total: 300,
      },
    ];
    for (const { frmPage, member, prefix, id, total } of lists) {
      const all: Reply = {};
      let pages = 1;
      for (let page = 1; page <= pages; page++) {
        const reply = await download(frmPage, { page_start: String(page), place_day_id: 'all' });
        pages = reply.total_page;
        Object.assign(all, reply[member]);
      }
      expect(pages).toBe(3);
      expect(Object.keys(all)).toHaveLength(total);
      for (const [key, row] of Object.entries<Reply>(all)) expect(key).toBe(prefix + row[id]);
    }
  });

  it('gives the customers of a store, or those nearby with the nearest first; a name at any distance', async () => {
    const customers = async (fields: Record<string, string>): Promise<Reply[]> => {
      const { data_outlet, total_row } = await call('api_getdata_outlet_pos', fields, 'van');
      expect(total_row).toBeGreaterThan(0);
      return Object.values(data_outlet);
    };
    const ofStore = await customers({ id_company_branch: '1', outlet_name: '' });
    expect(new Set(ofStore.map(({ store_id }) => store_id))).toEqual(new Set(['1']));

    const shop = server.merchant.outlets.find(
      ({ coord_lat, coord_lng }) => coord_lat && coord_lng,
    )!;
    const [first] = await customers({ lat: shop.coord_lat, lng: shop.coord_lng });
    expect(first).toEqual(shop);
    const far = { lat: '0', lng: '0' };
    expect(await customers({ ...far, outlet_name: shop.key_code.toLowerCase() })).toEqual([shop]);
    expect(await call('api_getdata_outlet_pos', far)).toMatchObject({ total_row: 0 });
    expect(await call('api_getdata_outlet_pos')).toMatchObject({ success: false });
  });

  it('gives every outlet schemes that the downloads hold, some of them running today', async () => {
    const { outlets } = server.merchant;
    const schemes = {
      ...(await download('price_scheme')),
      ...(await download('discount_scheme')),
      ...(await download('gratis')),
    } as Reply;
    const keys = [
      ['list_price_scheme', 'price_scheme_group_id', 'price_scheme_code_id'],
      ['list_price_scheme_cross_sku', 'price_scheme_group_id', 'price_scheme_code_id'],
      ['gratis_promotion_item', 'item_promotion_group_id', 'gratis_chart_id'],
      ['gratis_promotion_cross_sku', 'item_promotion_group_id', 'gratis_chart_id'],
      [
        'list_product_discount_scheme',
        'product_discount_scheme_group',
        'product_discount_scheme_code',
      ],
      [
        'list_outlet_discount_scheme',
        'outlet_discount_scheme_group',
        'outlet_discount_scheme_code',
      ],
    ] as const;
    for (const [member, group, code] of keys) {
      const assigned = outlets
        .filter((outlet) => outlet[group])
        .map((outlet) => schemes[member][`_${outlet[group]}`]?.list[`_${outlet[code]}`]);
      expect(assigned).not.toContain(undefined);
      const dates = new Set(assigned.map((scheme) => `${scheme.date_start} ${scheme.date_end}`));
      expect([...dates].sort()).toEqual([' ', '01-02-2026 28-02-2026', '01-02-2026 30-04-2026']);
    }
  });
});

describe('sign-in', () => {
  it('knows one employee of each kind', async () => {
    expect(await signIn('rep')).toMatchObject({ success: true, group_id: '4', type_id: '' });
    expect(await signIn('van')).toMatchObject({ success: true, type_id: '5' });
    expect(await signIn('driver')).toMatchObject({ success: true, group_id: '4' });
    for (const [username, group_id] of [
      ['sup', '3'],
      ['region', '2'],
      ['director', '1'],
    ] as const) {
      const superior = await signIn(username);
      expect(superior).toMatchObject({ success: true, group_id });
      expect(superior.us_member._401).toMatchObject({ pk_i_id: '401', s_username: 'rep' });
    }
  });

  it('takes a changed password from then on, and keeps no secret among the requests', async () => {
    const password = 'a&b=c+d é';
    expect(await call('change_password', { password }, 'maly')).toMatchObject({ success: true });
    expect(await signIn('maly')).toMatchObject({ success: false });
    expect(await signIn('maly', password)).toMatchObject({ success: true });
    expect(server.requests.at(-1)).toMatchObject({ operation: 'login_post', username: 'maly' });
    const kept = JSON.stringify(server.requests);
    for (const secret of [password, '"1234"', server.token]) expect(kept).not.toContain(secret);
  });

  it('verifies a phone at the third question, and starts again after a cancel', async () => {
    const ask = () =>
      post(`${mainApi()}&action=get_verify_kq_login_by_phone`, { ...credentials(), id: '7' });
    expect((await ask()).success).toBe(false);
    expect((await ask()).success).toBe(false);
    await post('page=ajax&action=delete_retailer_verify_phone_number', { id: '7' });
    expect((await ask()).success).toBe(false);
    expect((await ask()).success).toBe(false);
    expect(await ask()).toMatchObject({ success: true, emp_id: '401' });
  });
});

describe('refusals', () => {
  const call = { action: 'access', event_post: 'api_getdata', frmPage: 'all_new' };
  it.each([
    ['a wrong token', 'page=api_field&s_token=x', { ...call, ...credentials() }],
    ['a wrong password', '', { ...call, ...credentials('rep', 'hunter2') }],
    ['an unknown employee', '', { ...call, ...credentials('hunter2') }],
    ['no credentials', '', call],
    ['an unknown operation', '', { ...call, ...credentials(), event_post: 'constructor' }],
    ['an unknown download', '', { ...call, ...credentials(), frmPage: 'nothing' }],
    ['no action', '', credentials()],
  ])('answers %s with a reason and without an echo', async (_, query, fields) => {
    const reply = await post(query || mainApi(), fields);
    expect(reply).toMatchObject({ success: false, error: { message: reply.message } });
    expect(reply.message).toMatch(/\w+ \w+/);
    expect(JSON.stringify(reply)).not.toContain('hunter2');
  });

  it('reads no fields from a body that is not form-encoded', async () => {
    const response = await fetch(`${server.address}index.php?${mainApi()}`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ ...call, ...credentials() }),
    });
    expect(await response.json()).toMatchObject({ success: false });
  });
});

describe('field work', () => {
  it('gives route plans for the asked days, to their owner and to who stands above', async () => {
    const day = { date_from: '2026-03-17', date_to: '2026-03-17', s_task_for: '1' };
    const own = await download('my_task', { ...day, downline_id: '0' });
    const tasks: Reply[] = Object.values(own.data);
    expect(tasks.length).toBeGreaterThan(5);
    expect(tasks.every((task) => task.p_day === 'Tuesday')).toBe(true);
    expect(new Set(tasks.map((task) => task.status_visited))).toEqual(new Set(['', 'Missed']));

    const below = await download('my_task', { ...day, downline_id: '401' }, 'sup');
    expect(below.data).toEqual(own.data);
    const foreign = await download('my_task', { ...day, downline_id: '402' });
    expect(foreign.success).toBe(false);
  });

  it('adds up the purchase orders that wait for delivery', async () => {
    const { data } = await download('po_delivery', {}, 'driver');
    for (const outlet of Object.values<Reply>(data)) {
      for (const order of Object.values<Reply>(outlet.list_invoices)) {
        const lines = Object.values<Reply>(order.list_items);
        const total = lines.reduce((sum, line) => sum + Number(line.amount), 0);
        expect(Number(order.inv_sub_amount)).toBeCloseTo(total, 2);
        const charges =
          Number(order.inv_SC_amount) +
          Number(order.inv_creditTerm_amount) +
          Number(order.inv_vat_amount);
        const due = total - Number(order.inv_discount_amount_all) + charges;
        expect(Number(order.inv_amount)).toBeCloseTo(due, 2);
      }
    }
  });

  it.each([
    ['api_getdata_stock_em', 'listEmStock'],
    ['api_getdata_credit_note', 'total_row'],
    ['api_getdata_load_check_list_po', 'total_row'],
    ['api_getdata_gratis', 'gratis_promotion_item'],
    ['check_internet', 'success'],
    ['logout_post', 'success'],
  ])('%s answers', async (operation, member) => {
    const reply = await call(operation, {}, 'van');
    expect(reply.success).toBe(true);
    expect(reply[member]).toBeDefined();
  });

  it('knows what an outlet had and bought, and what a count lacks', async () => {
    const outlet_id = server.merchant.outlets[0]!.pk_i_id;
    const { data } = await call('api_download_previous_stock_sale', { outlet_id });
    const [sku] = Object.keys(data.stock_list) as [string];
    expect(data.stock_list[sku]).toHaveLength(data.order_list[sku].length);
    const count = { outlet_id, sku_id: sku.slice(1), qty: '2' };
    const { qty, qty_ } = await call('api_get_safe_stock_level', count);
    expect(Number(qty) + 2).toBe(Number(qty_));
  });

  it('shows a report to whom the twice encoded credentials name', async () => {
    const report = (password: string) =>
      fetch(
        `${server.address}index.php?page=api_office&action=report&frm=task_summary_m_app` +
          `&merchant=10001&username=sup&password=${encodeURIComponent(encodeURIComponent(password))}`,
      );
    await call('change_password', { password: 'ខ្មែរ 1' }, 'sup');
    expect(await (await report('ខ្មែរ 1')).text()).toContain('<td>Sok Dara</td>');
    expect((await report('1234')).status).toBe(403);
  });
});

describe('the visits of the apps', () => {
  const lists = Object.fromEntries(
    'stock sale order promotion brand audit feedback r_and_o consignment consignment_sale consignment_return gratis gratis_cross_sku'
      .split(' ')
      .map((name) => [`task_${name}`, '[]']),
  );
  const times = { date_check_in_app: '18-03-2026 09:00:00', date_time: '18-03-2026 09:20:00' };
  const visit = (fields: Record<string, string>) =>
    call('api_postdata_upload_task', { place_id: '20001', ...times, ...lists, ...fields });

  it('are taken once, however often they come, and settle the consigned goods once', async () => {
    const consigned = async () => (await download('consignment')).list_data;
    const [place, { list_items }] = Object.entries<Reply>(await consigned())[0]!;
    const [product, { id, qty }] = Object.entries<Reply>(list_items)[0]!;
    const sale = {
      code_transaction: '1',
      place_id: place.slice(1),
      task_order: '[{"id":1}]',
      task_consignment_sale: JSON.stringify([{ id, qty: '2' }]),
    };
    const first = await visit(sale);
    expect(first).toMatchObject({ task_id: expect.any(String), inv_id: expect.any(String) });
    expect(await visit(sale)).toEqual(first);
    expect((await consigned())[place].list_items[product].qty).toBe(String(Number(qty) - 2));

    const closed = await visit({});
    expect(await visit({})).toEqual(closed);
    expect(closed.task_id).not.toBe(first.task_id);
    expect(await visit({ date_time: '18-03-2026 09:30:00' })).not.toEqual(closed);
    expect(server.visits()).toHaveLength(3);
  });

  it('may be van sales: one that comes again replaces the first, and unknown products are refused', async () => {
    const sale = (product: string) =>
      call('submit_place_save_json_offline', {
        ...{ code_transaction: 'van', place_id: '20001', ...times, ...lists },
        task_order: JSON.stringify([{ id: product }]),
      });
    const first = await sale('1001');
    // Another maker's: a scanner finds it as well.
    expect(await sale('6001')).toEqual(first);
    expect(await sale('7')).toMatchObject({ success: false });
    const kept = server.visits().filter(({ task_id }) => task_id === first.task_id);
    expect(kept).toMatchObject([{ fields: { task_order: '[{"id":"6001"}]' } }]);
  });

  it('takes check-ins for planned visits only, and knows which of them are done', async () => {
    const day = { date_from: '2026-03-20', s_task_for: '1', downline_id: '0' };
    const planned = async (): Promise<Reply[]> =>
      Object.values((await download('my_task', day, 'borey')).data);
    const tasks = await planned();
    const [{ task_id, p_id: place_id }] = tasks as [Reply];
    const position = { coord_lat: '11.5', coord_lng: '104.9' };
    const checkIn = (username: string, fields: object) =>
      call('submit_check_in_task', { task_id, place_id, ...position, ...fields }, username);
    expect(await checkIn('borey', {})).toMatchObject({ success: true });
    expect(await checkIn('rep', {})).toMatchObject({ success: false });
    expect(await checkIn('borey', { place_id: '20001' })).toMatchObject({ success: false });

    expect(tasks.some((task) => !task.p_coord_lat && !task.p_coord_lng)).toBe(true);
    expect(tasks.some((task) => task.p_coord_lat && !task.p_coord_lng)).toBe(true);
    expect(tasks.some((task) => task.p_type === '1')).toBe(true);
    expect(tasks.some(({ checked }) => checked)).toBe(false);
    await visit({ task_id, place_id });
    expect((await planned()).filter(({ checked }) => checked)).toMatchObject([{ task_id }]);
  });

  it.each([
    ['an unknown outlet', { place_id: '7' }],
    ['a list that is none', { task_stock: '{}' }],
    ['a list of other things', { task_order: '[1]' }],
    ['a broken list', { task_feedback: '[{' }],
    ['no times', { date_time: '' }],
  ])('are refused with %s', async (_, fields) => {
    expect(await visit(fields)).toMatchObject({ success: false, error: expect.anything() });
  });

  it('keep the files that come for them', async () => {
    const { task_id } = await visit({ code_transaction: '2' });
    const send = (task_id: string, content: string, date_time_upload_offline = '') =>
      sendFile('upload_photo_stock_offline', { task_id, date_time_upload_offline }, content);
    expect(await send(task_id, 'photo')).toMatchObject({ success: true });
    expect(await send(task_id, 'photo', 'later')).toMatchObject({ success: true });
    expect(await send(task_id, '')).toMatchObject({ success: false });
    expect(await send('7', 'photo')).toMatchObject({ success: false });
    const files = server.visits().find((visit) => visit.task_id === task_id)?.files;
    expect(files).toMatchObject([{ event: 'upload_photo_stock_offline', name: '1.jpg' }]);
  });
});

describe('the outlets of the apps', () => {
  const found = {
    name: 'Sokha Mart',
    type_id: '0',
    address: '#1, Street 63',
    contact_phone: '012000999',
    contact_email: '',
    coord_lat: '11.55',
    coord_lng: '104.92',
    city_id: '12',
    district_id: '1201',
    commune_id: '120102',
    group_week_day: '5',
    business_id: '2',
    place_geo_id: '1',
    group_id: '',
    domestic_trade_id: '3',
    gratis_group_id: '51',
    gratis_chart_id: '511',
    status_level_id: '2',
    branch_id: '3',
    date: '18-03-2026 09:00:00',
    date_time_create_offline: '18-03-2026 09:00:00',
  };
  const register = (fields: Partial<typeof found>, username = 'rep') =>
    post(`${mainApi()}&action=access&event_post=outlet_save_offline`, {
      ...credentials(username),
      ...found,
      ...fields,
    });
  const correct = (outlet_id: string, fields: Record<string, string> = {}) =>
    call('save_outlet_offline', {
      outlet_id,
      outlet_name: 'Dara Mart',
      dateUpdate: '19-03-2026 09:00:00',
      ...fields,
    });

  async function downloaded(id: string): Promise<Reply> {
    for (let page = 1; page < 9; page++) {
      const { data_outlet } = await download('outlet_offline', { page_start: String(page) });
      if (data_outlet[`outlet_${id}`]) return data_outlet[`outlet_${id}`];
    }
  }

  it('come with the next download and on the route plan, once for every outlet found', async () => {
    const ordersToApprove = () => call('api_getdata_list_po', { page_start: '1' }, 'region');
    const orders = await ordersToApprove();
    expect(orders.success).toBe(true);
    const { id } = await register({});
    expect(await ordersToApprove()).toEqual(orders);
    const outlet = await downloaded(id);
    expect(Object.keys(outlet).sort()).toEqual(Object.keys(await downloaded('20001')).sort());
    expect(outlet).toMatchObject({
      s_name: 'Sokha Mart',
      city: 'Phnom Penh',
      district_name: 'Chamkar Mon',
      commune_name: 'Tuol Tumpung Ti Muoy',
      branch_name: 'Depot Chbar Ampov',
      emp_name: 'Sok Dara',
      item_promotion_group_id: '51',
      group_id: '3',
    });
    const friday = { date_from: '2026-03-20', s_task_for: '1', downline_id: '0' };
    const { data } = await download('my_task', friday);
    expect(Object.values<Reply>(data).map((task) => task.p_name)).toContain('Sokha Mart');

    await correct(id);
    expect((await register({})).id).toBe(id);
    expect((await downloaded(id)).s_name).toBe('Dara Mart');
    const renamed = { name: 'Sokha Mart 2', date: '01-04-2026 08:00:00' };
    expect((await register(renamed)).id).toBe(id);
    expect((await register({})).id).toBe(id);
    expect((await downloaded(id)).s_name).toBe('Sokha Mart 2');
    const others = [
      await register({ date_time_create_offline: '18-03-2026 09:01:00' }),
      await register({}, 'borey'),
    ];
    expect(new Set([id, ...others.map((other) => other.id)]).size).toBe(3);
    expect(server.outlets().map(({ records }) => records.length)).toEqual([5, 1, 1]);
  });

  it('are corrected in what was sent, and lose only what belonged to an earlier choice', async () => {
    const { id } = await register({ name: 'Old name' });
    const before = await downloaded(id);
    const correction = { contact_phone: '', outlet_day: '', district: '1202', commune: '120203' };
    expect(await correct(id, { ...correction, gratis_group_id: '52' })).toEqual({
      success: true,
      message: expect.any(String),
    });
    expect(await downloaded(id)).toEqual({
      ...before,
      s_name: 'Dara Mart',
      contact_phone: '',
      district_id: '1202',
      district_name: 'Doun Penh',
      commune_id: '120203',
      commune_name: 'Srah Chak',
      item_promotion_group_id: '52',
      gratis_chart_id: '',
    });
  });

  it.each([
    ['name', 'outlet_name', ' '],
    ['city_id', 'city', '7'],
    ['district_id', 'district', '7'],
    ['commune_id', 'commune', '7'],
    ['commune_id', 'commune', '120201'],
    ['group_week_day', 'outlet_day', '9'],
    ['business_id', 'outlet_business', '99'],
    ['place_geo_id', 'outlet_geo_location', 'undefined'],
    ['domestic_trade_id', 'domestic_trade_id', '9'],
    ['by_from_id', 'by_from_id', '9'],
    ['branch_id', 'branch_id', '9'],
    ['store_id', 'store_id', '9'],
    ['price_scheme_group_id', 'price_scheme_group_id', '9'],
    ['outlet_discount_scheme_code', 'outlet_discount_scheme_code', '9'],
    ['gratis_chart_id', 'gratis_chart_id', '9'],
  ])('are refused with the %s or %s "%s"', async (registered, corrected, value) => {
    const before = structuredClone(server.merchant.outlets);
    const place = { city: '12', district: '1201', commune: '120102' };
    const replies = [
      [registered, await register({ [registered]: value, address: 'Elsewhere' })],
      [corrected, await correct('20001', { ...place, [corrected]: value })],
    ] as const;
    for (const [field, reply] of replies) {
      expect(reply).toMatchObject({ success: false, message: expect.any(String) });
      expect(reply.error_message[field]).toMatch(/\w+ \w+/);
    }
    expect(server.merchant.outlets).toEqual(before);
  });

  it('are refused when their city has no such district, or when nobody knows them', async () => {
    const { error_message } = await register({ city_id: '8' });
    expect(Object.keys(error_message)).toEqual(['district_id']);
    expect(await correct('7')).toMatchObject({ success: false, error_message: expect.anything() });
  });

  it('show the newest photo that has come, and keep one that comes again once', async () => {
    const send = (place_id: string, content: string, date_time_upload_offline = '') =>
      sendFile('upload_photo_outlet_offline', { place_id, date_time_upload_offline }, content);
    expect(await send('20002', 'first')).toMatchObject({ success: true });
    expect(await send('20002', 'second')).toMatchObject({ success: true });
    expect(await send('20002', 'second', 'later')).toMatchObject({ success: true });
    expect(await send('7', 'second')).toMatchObject({ success: false });
    expect(server.outlets().at(-1)).toMatchObject({ id: '20002', photos: [{}, {}] });
    const { photo } = await downloaded('20002');
    expect(await (await fetch(photo)).text()).toBe('second');
  });
});

it('books an expense once for each van seller and time, and none of a group that it does not know', async () => {
  const fuel = { dateTime: '18-03-2026 09:30:00', amount: '12.5', expenses_group_id: '1' };
  const book = async (fields: object, username = 'van') =>
    (await call('post_expenses', { ...fuel, ...fields }, username)).success;
  expect(await book({ expenses_group_id: '99' })).toBe(false);
  expect(await book({ amount: '0' })).toBe(false);
  expect(await book({})).toBe(true);
  expect(await book({})).toBe(true);
  expect(await book({ dateTime: '18-03-2026 09:30:01' })).toBe(true);
  expect(await book({}, 'rep')).toBe(true);
  expect(server.expenses()).toHaveLength(3);
});

describe('the payments of the apps', () => {
  const amountsOf = (invoices: Reply) =>
    Object.values<Reply>(invoices).map(({ id, balance }) => [id, balance.value]);

  it('of outlets are booked once, and lower what the next download says is open', async () => {
    const outlet = server.merchant.outlets.find(
      ({ invoice_list }) => Object.keys(invoice_list).length === 2,
    )!;
    const invoices = async () =>
      amountsOf(
        (await call('api_getdata_outlet_pos', { lat: '0', lng: '0', outlet_name: outlet.key_code }))
          .data_outlet[`outlet_${outlet.pk_i_id}`].invoice_list,
      );
    const [[first, balance], [second, other]] = (await invoices()) as [Reply, Reply];
    const pay = (fields: object) =>
      call('post_pos_receive_payment', {
        place_id: outlet.pk_i_id,
        invoice_id: first,
        receipt_code: 'M1',
        date_time: '18-03-2026 09:00:00',
        amount_receive: '1.1',
        ...fields,
      });
    for (let times = 0; times < 2; times++) expect(await pay({})).toMatchObject({ success: true });
    await pay({
      receipt_code: 'M2',
      invoice_id: '',
      invoice_code: `INV${second}`,
      amount_receive: other,
    });
    expect(await invoices()).toEqual([[first, Number((balance - 1.1).toFixed(2))]]);
    for (const wrong of [{ place_id: '7' }, { invoice_id: '7' }, { amount_receive: '0' }]) {
      expect(await pay({ receipt_code: 'M3', ...wrong })).toMatchObject({ success: false });
    }
    expect(server.payments()).toHaveLength(2);
  });

  it('of a depot come together and with photos', async () => {
    const open = async () =>
      amountsOf((await download('list_invoice_no_paid_depo', { store_id: '2' })).list);
    const [[id, balance], ...others] = (await open()) as [Reply];
    const collect = (invoice_id: string, store_id = '2') =>
      call('api_postdata_receive_payment_depo', {
        ...{ store_id, task_id: '9', inv_code: 'D1', date_end: '18-03-2026 09:00:00' },
        invCollected: JSON.stringify({ _1: { invoice_id, amount_receive: balance } }),
      });
    expect(await collect('7')).toMatchObject({ success: false });
    expect(await collect(id, '7')).toMatchObject({ success: false });
    for (let times = 0; times < 2; times++) {
      expect(await collect(id)).toMatchObject({ success: true });
    }
    expect(await open()).toEqual(others);

    const photo = { inv_id: id, task_id: '9', store_id: '2', index: 0 };
    const send = (fields: object) =>
      sendFile('upload_photo_collect_payment_depo_offline', { ...photo, ...fields }, 'photo');
    for (const index of [0, 1, 1]) expect(await send({ index })).toMatchObject({ success: true });
    expect(await send({ inv_id: '7' })).toMatchObject({ success: false });
    expect(server.payments().at(-1)?.files).toHaveLength(2);
  });
});

it('gives a part of a training video, from which players go on', async () => {
  const { data_videos, total_row } = await call('api_getdata_videos');
  expect(data_videos).toHaveLength(total_row);
  const [{ source, size }] = data_videos;
  const whole = Buffer.from(await (await fetch(source)).arrayBuffer());
  expect(whole).toHaveLength(Number(size));
  const get = async (range: string) => {
    const answer = await fetch(source, { headers: { Range: `bytes=${range}` } });
    const part = Buffer.from(await answer.arrayBuffer());
    return [answer.status, answer.headers.get('Content-Range'), whole.indexOf(part), part.length];
  };
  const last = whole.length - 1;
  expect(await get('1000-1999')).toEqual([206, `bytes 1000-1999/${size}`, 1000, 1000]);
  expect(await get('9000-')).toEqual([206, `bytes 9000-${last}/${size}`, 9000, last - 8999]);
  expect(await get('-500')).toEqual([206, `bytes ${last - 499}-${last}/${size}`, last - 499, 500]);
});
