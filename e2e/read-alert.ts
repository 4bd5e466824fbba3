import type { Page } from '@playwright/test';

/** Closes the alert in front by its one button and gives its text, line by line. */
export async function readAlert(page: Page, button = 'ok'): Promise<string[]> {
  const alert = page.getByRole('alertdialog');
  const closing = (await alert.elementHandle())!;
  const lines = (await alert.innerText()).split('\n').filter(Boolean);
  await alert.getByRole('button', { name: button, exact: true }).click();
  await closing.waitForElementState('hidden');
  return lines.slice(0, -1);
}
