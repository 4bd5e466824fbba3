import { afterNextRender, DestroyRef, ElementRef, inject } from '@angular/core';

/** Runs an action of a component each time that the screen to which it belongs comes to the front. */
export function whenInFront(act: () => void): void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const destroyed = inject(DestroyRef);
  afterNextRender(() => {
    const page = host.closest('.ion-page');
    page?.addEventListener('ionViewWillEnter', act);
    destroyed.onDestroy(() => page?.removeEventListener('ionViewWillEnter', act));
  });
}
