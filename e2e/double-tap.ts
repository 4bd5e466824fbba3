import type { Locator } from '@playwright/test';

/** Taps twice or more like a hasty thumb: each further tap meets what lies there by then. */
export async function doubleTap(button: Locator, times = 2): Promise<void> {
  // Waits until the button takes taps.
  await button.hover();
  await tapAtOnce(button, times);
}

/** Taps even if nothing there takes taps yet. */
export function tapAtOnce(button: Locator, times = 1): Promise<void> {
  return button.evaluate(async (button, times) => {
    const { x, y, width, height } = button.getBoundingClientRect();
    const place = { clientX: x + width / 2, clientY: y + height / 2, bubbles: true };
    for (let tap = 1; tap <= times; tap++) {
      if (tap > 1) await new Promise((resolve) => setTimeout(resolve, 250));
      const target = document.elementFromPoint(place.clientX, place.clientY);
      target?.dispatchEvent(new PointerEvent('pointerdown', place));
      target?.dispatchEvent(new MouseEvent('click', place));
    }
  }, times);
}
