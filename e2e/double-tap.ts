import type { Locator, Page } from '@playwright/test';

/** Taps twice or more like a hasty thumb: each further tap meets what lies there by then. */
export async function doubleTap(button: Locator, times = 2): Promise<void> {
  // Waits until the button takes taps.
  await button.hover();
  await tapInHaste(Array<Locator>(times).fill(button), 250);
}

/** Taps where the buttons are now, one place after another, whatever takes taps there. */
export async function tapInHaste(buttons: Locator[], pause = 0): Promise<void> {
  const elements = await Promise.all(buttons.map((button) => button.elementHandle()));
  await buttons[0]!.page().evaluate(
    async ([elements, pause]) => {
      const places = elements.map((element) => {
        const { x, y, width, height } = element!.getBoundingClientRect();
        return { clientX: x + width / 2, clientY: y + height / 2, bubbles: true };
      });
      for (const [i, place] of places.entries()) {
        if (i && pause) await new Promise((resolve) => setTimeout(resolve, pause));
        const target = document.elementFromPoint(place.clientX, place.clientY);
        target?.dispatchEvent(new PointerEvent('pointerdown', place));
        target?.dispatchEvent(new MouseEvent('click', place));
      }
    },
    [elements, pause] as const,
  );
}

/** Taps where a button will be as soon as it lies there: nobody can have seen it. */
export function tapUnseen(page: Page, selector: string): Promise<void> {
  return page.evaluate(
    (selector) =>
      new Promise<void>((resolve) => {
        const look = () => {
          const { x, y, width, height } =
            document.querySelector(selector)?.getBoundingClientRect() ?? new DOMRect();
          const target = width && document.elementFromPoint(x + width / 2, y + height / 2);
          if (!target) return requestAnimationFrame(look);
          target.dispatchEvent(new MouseEvent('click', { bubbles: true }));
          return resolve();
        };
        look();
      }),
    selector,
  );
}
