import type { Page } from '@playwright/test';

/** Opens the side menu of the screen in front and taps an entry. */
export async function chooseInMenu(page: Page, entry: string): Promise<void> {
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('navigation').getByRole('button', { name: entry, exact: true }).click();
}
