import { Directive, output } from '@angular/core';

/** A finger has to move at least this far sideways, in pixels. */
const LEAST_SWIPE = 60;

/** Tells of a finger that moves sideways: <div (appSwipe)="turn($event)">. */
@Directive({
  selector: '[appSwipe]',
  host: { '(touchstart)': 'touch($event)', '(touchend)': 'release($event)' },
})
export class Swipe {
  readonly appSwipe = output<'left' | 'right'>();
  private touched?: Touch;

  protected touch(event: TouchEvent): void {
    this.touched = event.changedTouches[0];
  }

  protected release(event: TouchEvent): void {
    const released = event.changedTouches[0];
    if (!this.touched || !released) return;
    const x = released.clientX - this.touched.clientX;
    const y = released.clientY - this.touched.clientY;
    if (Math.abs(x) <= LEAST_SWIPE || Math.abs(x) <= 2 * Math.abs(y)) return;
    this.appSwipe.emit(x < 0 ? 'left' : 'right');
  }
}
