import { expect, type Page, test } from '@playwright/test';

import { readAlert } from './read-alert.ts';
import { startApp, type World } from './world.ts';

async function openReport(page: Page, name: string): Promise<void> {
  await page.getByRole('button', { name: /^report/ }).click();
  await page.getByRole('button', { name, exact: true }).click();
}

const user = 'merchant=10001&username=rep&password=1234';
const reports = [
  [
    'sale Revenue',
    `&action=analytics&frm=sale_revenue_m_app&${user}`,
    '&is_all_items=1&items_group_all=1&type_value=2&year_id=2026&search_year_id=2026',
    'Sale revenue 2026',
  ],
  [
    'task Summary',
    `&action=report&frm=task_summary_m_app&${user}`,
    '&date_from=&task_type_id=&type_id=2&year_id=2026&month_id=3&search_employees%5B%5D=',
    'Performed task summary',
  ],
] as const;

for (const [name, query, filter, title] of reports) {
  test(`the ${name} comes from its address, which nothing logs`, async ({ context }) => {
    const { page } = await startApp(context, {
      signedIn: 'rep',
      clock: new Date(2026, 2, 16, 9, 5),
      connection: '5g',
    });
    await context.route('**/index.php?page=api_office*', (route) => route.continue());
    const logged: string[] = [];
    page.on('console', (message) => logged.push(message.text()));
    const asked: string[] = [];
    page.on('request', (request) => {
      const [, fields] = request.url().split('index.php?page=api_office');
      if (fields) asked.push(fields);
    });
    const report = page.frameLocator('iframe').getByText(title);

    await openReport(page, name);
    await expect(report).toBeVisible();
    await page.getByRole('button', { name: 'Menu' }).click();
    await page.getByRole('button', { name: 'search' }).click();
    await expect.poll(() => asked).toEqual([query, query + filter]);
    await expect(report).toBeVisible();

    await page.getByRole('button', { name: 'Return' }).click();
    await expect(page.locator('iframe')).toHaveCount(0);
    await page.getByRole('button', { name, exact: true }).click();
    await expect.poll(() => asked[2]).toBe(query);
    expect(logged.join()).not.toContain('1234');
  });
}

const unable = 'Sorry, unable to upload. Please check your internet connection.';
const problems: [string, World, string[]][] = [
  [
    'without a connection',
    { connection: 'none' },
    ['No internet connection. Make sure Wi-Fi or cellular data is turned on, please check.'],
  ],
  [
    'on a slow connection',
    { connection: '2g' },
    ['This report required internet connection with Wi-Fi, 4G or 3G, please check.'],
  ],
  [
    'when the server refuses the user',
    { answers: { check_internet: { success: false, message: 'Your account is closed.' } } },
    ['Your account is closed.'],
  ],
  [
    'when the server refuses the user without a word',
    { answers: { check_internet: { success: false, message: '' } } },
    [`${unable} (200)`],
  ],
  ['when the server fails', { answers: { check_internet: 500 } }, ['2', `${unable} (500)`]],
  [
    'when the server is silent for a minute',
    { answers: { check_internet: 'silence' } },
    ['2', `${unable} (0)`],
  ],
];

for (const [name, world, text] of problems) {
  test(`${name} no report is asked for; the user learns why and can try again`, async ({
    context,
  }) => {
    const { page, requests, sent, change } = await startApp(context, {
      signedIn: 'rep',
      clock: new Date(),
    });
    await page.getByRole('button', { name: /^report/ }).waitFor();
    await change(world);
    await openReport(page, 'task Summary');
    if (world.answers?.['check_internet'] === 'silence') {
      await expect.poll(() => sent('check_internet')).toHaveLength(1);
      await page.clock.fastForward(60_000);
    }
    expect(await readAlert(page)).toEqual(text);
    expect(requests.map(({ operation }) => operation)).not.toContain('task_summary_m_app');
    await change({ connection: '4g', answers: { check_internet: undefined } });
    await page.getByRole('button', { name: 'Retry' }).click();
    await expect(page.frameLocator('iframe').getByText('Performed task summary')).toBeVisible();
    await page.getByRole('button', { name: 'Return' }).click();
    await expect(page.getByRole('button', { name: 'task Summary' })).toBeVisible();
  });
}
