import { expect, test } from '@playwright/test';

import { openScreen } from './open-screen.ts';
import { startApp } from './world.ts';

test('a key lies at the same place in all keypads, also where more keys or a long name need room', async ({
  context,
}) => {
  const { page } = await startApp(context, { signedIn: 'driver' });
  const name = 'Khla Kla Guarana with honey, ginseng and a winning cap in each can of 250 ml';
  const data = { id: 1, code: 'ENE0036', name, unit: 'EA', qty: 216, qty_in: 216, qty_out: '' };
  /** How far the standard keys are from the left and from the footer. */
  const placesOf = async (dialog: string, params: object) => {
    await openScreen(page, dialog, params);
    const keypad = page.locator('app-keypad-frame').last();
    const places = [];
    for (const height of [740, 568, 440]) {
      await page.setViewportSize({ width: 360, height });
      const onThisScreen = await keypad.evaluate((frame) => {
        const { bottom } = frame.querySelector('ion-content')!.getBoundingClientRect();
        return [...frame.querySelectorAll('app-number-keypad button')].map((key) => {
          const { left, top } = key.getBoundingClientRect();
          return [key.textContent.trim(), Math.round(left), Math.round(bottom - top)] as const;
        });
      });
      places.push(onThisScreen.filter(([key]) => /^[\d.C]$/.test(key)));
      for (const named of await keypad.locator('h2').all()) {
        await expect(named).toBeInViewport({ ratio: 0.9 });
      }
    }
    return places;
  };
  await page.getByRole('button', { name: 'Menu' }).waitFor();
  const places = await placesOf('PaymentAmountDialog', {});
  expect(places.map((keys) => keys.length)).toEqual([12, 12, 12]);
  expect(await placesOf('DeliveredQuantityDialog', { status: 'product', data })).toEqual(places);
  const consigned = { type: 'sale', data, id_outlet: '1' };
  expect(await placesOf('ConsignmentQuantityDialog', consigned)).toEqual(places);
});
