import { computed, effect, type Signal, type WritableSignal } from '@angular/core';

import { afterPaint } from './after-paint';

/**
 * Draws what is long a part at a time, so that the screen answers meanwhile. `count` tells how much there is at
 * first, and `next` how much comes with the next part.
 */
export function inParts<T>(
  all: Signal<readonly T[]>,
  count: WritableSignal<number>,
  next: (count: number) => number,
) {
  const shown = computed(() => all().slice(0, count()));
  const isWhole = computed(() => count() >= all().length);
  effect(() => {
    const more = next(count());
    if (!isWhole()) void afterPaint().then(() => count.set(more));
  });
  return { shown, isWhole };
}
