import { DestroyRef, ElementRef, inject, signal, type Signal } from '@angular/core';

export type View<T> = Signal<T> & { refresh(): void };

/**
 * What a screen shows, as a signal made from the shared state by a pure function. It is made anew each
 * time the screen comes to the front; call `refresh` when a dialog has returned and after each change
 * that the screen itself makes.
 */
export function viewOf<T>(make: () => T): View<T> {
  const view = signal(make(), { equal: () => false });
  const refresh = () => view.set(make());
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  host.addEventListener('ionViewWillEnter', refresh);
  inject(DestroyRef).onDestroy(() => host.removeEventListener('ionViewWillEnter', refresh));
  return Object.assign(view.asReadonly(), { refresh });
}
