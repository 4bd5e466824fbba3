import { expect, type Locator, type Page } from '@playwright/test';

/** The button in front that has exactly this name, in capitals or not. The name is a pattern. */
export function button(page: Page, name: string): Locator {
  return page.getByRole('button', { name: new RegExp(`^${name}$`, 'i') }).last();
}

/** Taps one button after the other. */
export async function tap(page: Page, ...names: string[]): Promise<void> {
  for (const name of names) {
    // On a busy machine a click that the cover has taken may still reach the button when the cover goes.
    await expect(page.locator('.second-tap')).toHaveCount(0);
    await button(page, name).click();
  }
}
