import type { Locator } from '@playwright/test';

/** Taps twice like a hasty thumb: the second tap meets what lies there by then. */
export async function doubleTap(button: Locator): Promise<void> {
  // Waits until the button takes taps.
  await button.hover();
  await button.evaluate(async (button) => {
    const { x, y, width, height } = button.getBoundingClientRect();
    const tap = () => {
      const target = document.elementFromPoint(x + width / 2, y + height / 2);
      target?.dispatchEvent(new MouseEvent('click', { bubbles: true }));
    };
    tap();
    await new Promise((resolve) => setTimeout(resolve, 250));
    tap();
  });
}
