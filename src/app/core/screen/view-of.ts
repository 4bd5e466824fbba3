import { computed, signal, type Signal } from '@angular/core';

import { whenInFront } from './when-in-front';

export type View<T> = Signal<T> & { refresh(): void };

/**
 * What a screen, or a component within one, shows of the shared state: a signal made by a pure function that
 * may also read the screen's parameters and other signals. It is made anew each time the screen comes to the
 * front; call `refresh` when a dialog has returned and after each change that the screen itself makes.
 */
export function viewOf<T>(make: () => T): View<T> {
  const refreshed = signal(0);
  const refresh = () => refreshed.update((count) => count + 1);
  const view = computed(
    () => {
      refreshed();
      return make();
    },
    // A record that was changed in place is the same object, and still has something new to show.
    { equal: () => false },
  );
  whenInFront(refresh);
  return Object.assign(view, { refresh });
}
