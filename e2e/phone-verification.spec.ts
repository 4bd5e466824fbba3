import { type BrowserContext, expect, test } from '@playwright/test';

import { ACCOUNT } from '../demo-merchant/employees.ts';
import { openScreen } from './open-screen.ts';
import { type RunningApp, startApp, type World } from './world.ts';

const question = 'get_verify_kq_login_by_phone';
const withdrawal = 'delete_retailer_verify_phone_number';
/** The two round buttons never stand still, for which a click would wait. */
const moving = { force: true };

async function startVerification(context: BrowserContext, world?: World): Promise<RunningApp> {
  const app = await startApp(context, world);
  await expect(app.page.getByLabel('server')).toBeVisible();
  const data = {
    merchant: ACCOUNT,
    s_username: 'rep',
    s_password: '1234',
    s_phone: '012 000 401',
    phone_verify: '023 000 999',
    id_verify: '77',
  };
  await openScreen(app.page, 'PhoneVerificationScreen', { data });
  const instruction = app.page.getByText('Use phone 012 000 401 call 023 000 999 to verify');
  await expect(instruction).toBeVisible();
  return app;
}

test('a call from the phone signs its user in', async ({ context }) => {
  const { page, sent } = await startVerification(context);
  await expect(page.getByRole('heading', { name: 'Sok Dara' })).toBeVisible();
  expect(sent(question)).toHaveLength(3);
  expect(sent(withdrawal)).toEqual([]);
});

test('when the minute is over the verification is withdrawn', async ({ context }) => {
  const { page, sent } = await startVerification(context, {
    answers: { [question]: 'silence' },
    clock: new Date(),
  });
  await page.getByRole('button', { name: 'Call' }).click(moving);
  await expect(page.getByText('The phone would now dial 023000999.')).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();

  await page.clock.runFor(62_000);
  await expect(page.getByLabel('server')).toBeVisible();
  expect(sent(question)).toMatchObject([{ phone: '012 000 401', id: '77' }]);
  expect(sent(withdrawal)).toMatchObject([{ phone_number: '012 000 401', id: '77' }]);
});

test('an answer that comes after the user has cancelled signs nobody in', async ({ context }) => {
  let answer = (_: object) => {};
  const late = new Promise<object>((resolve) => (answer = resolve));
  const { page, sent } = await startVerification(context, {
    answers: { [question]: () => late },
  });
  await page.getByRole('button', { name: 'Cancel' }).click(moving);
  await expect(page.getByLabel('server')).toBeVisible();
  const arrived = page.waitForResponse((response) => response.url().includes(question));
  answer({ success: true, empname: 'Sok Dara' });
  await (await arrived).finished();
  await expect(page.getByLabel('server')).toBeVisible();
  expect([sent(question), sent(withdrawal), sent('all_new')]).toMatchObject([[{}], [{}], []]);
});
