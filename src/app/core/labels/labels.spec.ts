import { describe, expect, it } from 'vitest';

import { english } from './english';
import { khmer } from './khmer';
import type { LabelKey, LabelTable } from './label-table';
import { LanguageService } from './language-service';
import { thai } from './thai';
import { owned, twoLines } from './titles';

const keys = Object.keys(english) as LabelKey[];
const keysWhere = (table: LabelTable, test: (text: string, key: LabelKey) => boolean) =>
  keys.filter((key) => test(table[key], key));

describe('label tables', () => {
  it('hold the same 516 keys with a text each', () => {
    expect(keys).toHaveLength(516);
    for (const table of [khmer, thai]) {
      expect(Object.keys(table).sort()).toEqual([...keys].sort());
      expect(keysWhere(table, (text) => text.trim() === '')).toEqual([]);
    }
    for (let number = 1; number <= 84; number++) expect(keys).toContain(`msg_${number}`);
  });

  it.each<[LabelKey, string]>([
    ['list', 'list'],
    ['list_', 'List'],
    ['total', 'Total'],
    ['total_', 'TOTAL: '],
    ['dlv', 'DLV: '],
    ['Outlet Code', 'Outlet Code'],
    ['Creating', 'Creating'],
    ['portName', 'portName'],
    ['net_sales', 'Net sales'],
    ['sort_by', 'SORT BY'],
    ['_s', "'s"],
    ['city', 'City/Province'],
    ['commune', 'Commnue'],
    ['checkin_and_update', 'Check In & Update'],
    ['invalid_osa', 'Invalid OSA %'],
    ['payment_received_for_invoice', 'Payment Received For Invoice#'],
    ['download_my_route_plan', 'download my route plance'],
    ['unable_to_download', 'unable_to_download'],
    ['take_photo', 'Take Photo'],
    ['msg_42', 'Are you sure,you want to reject?'],
  ])('keep the English text of %s to the letter', (key, text) => {
    expect(english[key]).toBe(text);
  });

  it('write Khmer in Khmer script, but for four texts and the terms known in Latin letters', () => {
    expect(keysWhere(khmer, (text) => !/\p{Script=Khmer}/u.test(text))).toEqual([
      'check_in_work_review',
      'order',
      'p_o',
      'unable_to_reject',
    ]);
    const terms = /\b(QR|P\.O|POS|EA|Lat\/Lng|Sale Rep|van|Snap)(?![a-z])/g;
    const strayLatin = (text: string) =>
      /\p{Script=Khmer}/u.test(text) && /[a-z]/i.test(text.replace(terms, ''));
    expect(keysWhere(khmer, strayLatin)).toEqual([]);
    expect(khmer).toMatchObject({
      _s: 'របស់',
      yes: 'បាទ/ចាស',
      a_z: 'ក-អ',
      z_a: 'អ-ក',
      list: 'បញ្ចី',
      outlet: 'ហាង',
      task: 'ភារកិច្ច',
      route_plan: 'ភារកិច្ច',
      abuse_to_checkin: 'ចូលដោយមិនមាន Lat/Lng',
      abuse_to_shop_close: 'ចូលដោយមិនមាន Lat/Lng',
    });
  });

  it('mark line breaks in eighteen Khmer texts, each between two letters', () => {
    const broken = keysWhere(khmer, (text) => text.includes('\u200b'));
    expect(broken).toHaveLength(18);
    expect(broken).toEqual(expect.arrayContaining(['username', 'promotion', 'msg_15']));
    for (const key of broken) expect(khmer[key]).not.toMatch(/(^|[\s\u200b])\u200b|\u200b(\s|$)/);
  });

  it('write 85 Thai texts wholly in Thai script, those of the sign-in screen among them', () => {
    const inThai = keysWhere(thai, (text) => /\p{Script=Thai}/u.test(text));
    expect(inThai).toHaveLength(85);
    expect(keysWhere(thai, (text, key) => inThai.includes(key) && /[a-z]/i.test(text))).toEqual([]);
    const signIn =
      'username password device_id log_in change_language please_select_a_language close';
    expect(inThai).toEqual(expect.arrayContaining(signIn.split(' ')));
    expect(inThai.filter((key) => key.startsWith('msg_'))).toHaveLength(10);
    expect(thai).toMatchObject({
      account: 'บัญชี',
      msg_1: 'กรุณาใส่ค่าในบัญชี',
      list: 'รายการ',
      outlet: 'เต้าเสียบ',
      server: 'server',
    });
  });

  it('take the other Thai texts from the English ones, 47 of them written otherwise', () => {
    const latin = keysWhere(thai, (text) => !/\p{Script=Thai}/u.test(text));
    const changed = latin.filter((key) => thai[key] !== english[key]);
    expect(changed).toHaveLength(47);
    // Beyond case, punctuation and a few mended letters only the distributor has another name.
    const letters = (text: string) => text.toLowerCase().replace(/[^a-z]/g, '');
    expect(changed.filter((key) => letters(thai[key]) !== letters(english[key]))).toEqual([
      'commune',
      'distributor',
      'distributor_branch',
      'dowload_video',
      'download_my_route_plan',
      'female',
    ]);
    expect(thai).toMatchObject({
      full_name: 'FULL NAME',
      received: 'RECEIVED :',
      commune: 'Commune',
      female: 'Femal',
      distributor: 'DISTRIBUTOR',
      distributor_branch: "DISTRIBUTOR'S BRANCH",
      take_photo: 'Take_Photo',
      saved_tasks: 'Saved Tasks',
    });
  });
});

describe('LanguageService', () => {
  const service = new LanguageService();

  it('hands out the one table of each language', () => {
    expect(Object.keys(service.object_languages)).toEqual(['km', 'en', 'th']);
    expect(service.changeLanguages('km')).toBe(khmer);
    expect(service.changeLanguages('en')).toBe(english);
    expect(service.changeLanguages('th')).toBe(thai);
  });

  it.each(['', 'EN', 'fr', 'constructor'])('has no table for the code "%s"', (code) => {
    expect(service.changeLanguages(code)).toBeUndefined();
  });
});

describe('titles', () => {
  it('follow the word order of the language', () => {
    expect(twoLines(english, 're', 'login')).toEqual(['Re', 'Login']);
    expect(twoLines(khmer, 're', 'login')).toEqual(['ចូលប្រើ', 'ឡើងវិញ']);
    expect(owned(english, english.downline, english.route_plan)).toBe("downline's Route Plan");
    expect(owned(khmer, 'Dara', khmer.route_plan)).toBe('ភារកិច្ចរបស់ Dara');
    expect(owned(thai, 'Somchai', thai.route_plan)).toBe("Route Plan's Somchai");
  });
});
