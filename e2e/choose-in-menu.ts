import { expect, type Page } from '@playwright/test';

/** Opens the side menu of the screen in front and taps an entry. */
export async function chooseInMenu(page: Page, entry: string): Promise<void> {
  const menu = page.getByRole('button', { name: 'Menu' });
  // While a new screen moves in, the one below it still has its own.
  await page.locator('.second-tap').waitFor({ state: 'detached' });
  await expect(menu).toHaveCount(1);
  await menu.click();
  await page.getByRole('navigation').getByRole('button', { name: entry, exact: true }).click();
}
