import type { Page } from '@playwright/test';

import { ACCOUNT, EMPLOYEES } from '../demo-merchant/employees.ts';

/** Fills in the English sign-in form as an employee of the demo merchant, and submits it. */
export async function signIn(
  page: Page,
  username: string,
  password = passwordOf(username),
): Promise<void> {
  await page.getByLabel('server').fill(ACCOUNT);
  await page.getByLabel('username').fill(username);
  await page.getByLabel('password').fill(password);
  await page.getByRole('button', { name: 'log in' }).click();
}

export function passwordOf(username: string): string {
  return EMPLOYEES.find((employee) => employee.username === username)!.password;
}
