import { expect, test } from '@playwright/test';

import { ACCOUNT } from '../demo-merchant/employees.ts';
import { readAlert } from './read-alert.ts';
import { signIn } from './sign-in.ts';
import { type Answer, type Fields, startApp, type World } from './world.ts';

const languages = [
  {
    code: 'en',
    labels: ['server', 'username', 'password'],
    logIn: 'log in',
    missing: 'Please input value in the server',
  },
  {
    code: 'km',
    choice: 'ភាសាខ្មែរ',
    labels: ['ម៉ាស៊ីនមេ', 'ឈ្មោះ\u200bអ្នកប្រើ', 'ពាក្យសម្ងាត់'],
    logIn: 'ចូលប្រើ',
    missing: 'សូមបញ្ចូលលេខម៉ាស៊ីនមេ',
  },
  {
    code: 'th',
    choice: 'ไทย',
    labels: ['server', 'ชื่อผู้ใช้', 'รหัสผ่าน'],
    logIn: 'เข้าสู่ระบบ',
    missing: 'กรุณาใส่ค่าในบัญชี',
  },
];

for (const { code, choice, labels, logIn, missing } of languages) {
  test(`a new user signs in in the language "${code}"`, async ({ context }) => {
    const { page, sent } = await startApp(context);
    if (choice) {
      await page.getByRole('button', { name: 'change language' }).click();
      await page.getByRole('button', { name: choice }).click();
    }
    await page.getByRole('button', { name: logIn }).click();
    await expect(page.getByRole('alert')).toHaveText(missing);

    const [account, username, password] = labels.map((label) => page.getByLabel(label));
    await account.pressSequentially(`no${ACCOUNT}999`);
    await username.fill('van');
    await password.fill('1234');
    await password.press('Enter');

    await expect(page.getByRole('heading', { name: 'Keo Samnang' })).toBeVisible();
    expect(sent('login_post')).toMatchObject([
      { merchant: ACCOUNT, username: 'van', password: '1234', language: code },
    ]);
  });
}

test('the bar shows how much of the data has come down', async ({ context }) => {
  let goOn = () => {};
  const pause = new Promise<void>((resolve) => (goOn = resolve));
  const { page } = await startApp(context, {
    answers: { city: () => pause, consignment: 'silence' },
  });
  await signIn(page, 'rep');
  const bar = page.getByRole('progressbar');
  await expect(bar).toHaveAttribute('aria-valuenow', '41');
  goOn();
  await expect(bar).toHaveAttribute('aria-valuenow', '97');
});

const unable = 'Sorry, unable to login. Please check your internet connection';
const noConnection =
  'No internet connection. Make sure Wi-Fi or cellular data is turned on, please check connection';

test('a sign-in that fails says why and keeps what was typed', async ({ context }) => {
  const { page, sent, change } = await startApp(context, { clock: new Date() });
  await signIn(page, 'rep', 'wrong');
  expect(await readAlert(page, 'close')).toEqual(['Wrong server, username or password.']);

  const failures: [Answer, string[]][] = [
    [{ success: 0, message: 'Call <b>us</b> <img src="x">' }, ['Call us <img src="x">']],
    [null, ['Unable to login, unknow your network connection']],
    [503, [unable, 'HttpErrorResponse', '#login_post']],
    [0, [unable, 'HttpErrorResponse', '#login_post']],
    ['silence', [unable, 'TimeoutError', '#login_post']],
  ];
  for (const [index, [answer, lines]] of failures.entries()) {
    await change({ answers: { login_post: answer } });
    await page.getByRole('button', { name: 'log in' }).dblclick();
    await expect.poll(() => sent('login_post')).toHaveLength(index + 2);
    if (answer === 'silence') await page.clock.fastForward(60_000);
    expect(await readAlert(page, 'close')).toEqual(lines);
  }

  await change({ connection: 'none' });
  await page.getByRole('button', { name: 'log in' }).click();
  expect(await readAlert(page, 'close')).toEqual([noConnection]);

  await expect(page.getByLabel('username')).toHaveValue('rep');
  await expect(page.getByLabel('password')).toHaveValue('wrong');
});

test('a line that is lost between two pages of products is named at once', async ({ context }) => {
  const { page, sent, change } = await startApp(context);
  await change({ answers: { product: () => change({ connection: 'none' }) } });
  await signIn(page, 'rep');
  expect(await readAlert(page)).toEqual([noConnection]);
  expect(sent('product')).toHaveLength(1);
});

const logos: [object, string][] = [
  [{ logo: '/no-logo.png', pk_i_id: '77' }, 'The server answered with 404.'],
  [{ logo: '/logo.png', pk_i_id: '../77' }, 'This file name is not allowed.'],
];

for (const [merchant_info, reason] of logos) {
  test(`without a logo the home opens all the same: ${reason}`, async ({ context }) => {
    const answers = { all_new: { success: true, merchant_info } };
    const { page } = await startApp(context, { answers });
    await signIn(page, 'rep');
    await expect(page.getByText(`Unable to download LOGO (${reason})`)).toBeVisible();
    await expect(page.getByRole('button', { name: 'Menu' })).toBeVisible();
  });
}

/** A number of pages that has no text. */
const unreadable = { toString: 0 };

const brokenDownloads: [NonNullable<World['answers']>, string[]][] = [
  [{ all_new: { success: 0, error: { message: 'Closed' }, message: 'No' } }, ['Closed']],
  [{ all_new: 0 }, [`${unable}.`, 'HttpErrorResponse', '#all']],
  [
    { outlet_day_business: { success: 0, error: { message: 'No' }, message: 'Not today' } },
    ['Not today'],
  ],
  [{ outlet_day_business: 'silence' }, [`${unable}.`, 'TimeoutError', '#outlet_day_business']],
  [{ product: { success: 1 } }, ["Can't get product"]],
  [{ product: secondPage({ success: false }) }, ["Can't get product next page 2"]],
  [{ product: secondPage(502) }, [`${unable}.`, 'HttpErrorResponse', '#next_product']],
  [{ product: { success: true, total_page: unreadable } }, [`${unable}.`, 'TypeError', '#product']],
  [{ outlet_group: 500 }, [`${unable}.`, '500', '#outlet_group']],
  [{ r_and_o: 'silence' }, [`${unable}.`, '0', '#R&O']],
  [{ payment_method: { success: false } }, ["Can't get payment method."]],
  [{ emp_depo_branch: 500 }, [`${unable}.`, '500 #emp_depo_branch']],
  [{ consignment: 0 }, [`${unable}.`, '0', '#consignment']],
];

for (const [answers, lines] of brokenDownloads) {
  const [[step, answer]] = Object.entries(answers);
  test(`a broken download says "${lines.at(-1)}" and leads back to sign-in`, async ({
    context,
  }) => {
    const { page, sent, stored } = await startApp(context, { answers, clock: new Date() });
    await signIn(page, 'rep');
    if (answer === 'silence') {
      await expect.poll(() => sent(step)).toHaveLength(1);
      await page.clock.fastForward(60_000);
    }
    expect(await readAlert(page)).toEqual(lines);
    await expect(page.getByLabel('username')).toHaveValue('');
    expect(await stored('data_get_from_server')).toBeUndefined();
  });
}

function secondPage(answer: Answer) {
  return ({ page_start }: Fields) => (page_start === '2' ? answer : undefined);
}
