import type { Page } from '@playwright/test';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import { appFolder } from './world.ts';

interface ScreenStack {
  push(screen: unknown, params: object): Promise<boolean>;
}

/**
 * Puts a screen that no other screen leads to on top of the stack. The build gives each screen a file
 * that exports it under the name of its class.
 */
export async function openScreen(page: Page, name: string, params: object): Promise<void> {
  const file = readdirSync(appFolder).find(
    (file) =>
      file.endsWith('.js') && readFileSync(join(appFolder, file), 'utf8').includes(`as ${name}`),
  );
  await page.evaluate(
    async ([address, name, params]) => {
      const screens = (await import(address)) as Record<string, unknown>;
      const stack = document.querySelector('ion-nav') as unknown as ScreenStack;
      await stack.push(screens[name], params);
    },
    [`/${file}`, name, params] as const,
  );
}
