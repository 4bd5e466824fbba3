import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  contentChild,
  DestroyRef,
  ElementRef,
  inject,
  Injector,
  linkedSignal,
  signal,
  type TemplateRef,
  viewChild,
} from '@angular/core';
import { createGesture, type GestureDetail } from '@ionic/angular';

import { ignoreSecondTap } from '../second-tap';
import { Icon } from './icon';

/**
 * A row of a list with buttons beneath it: those of the template `#start` show when the row is swiped to
 * the right, those of `#end` when it is swiped to the left, and the handle at the row's end shows them all.
 * The buttons are made when they are first wanted. See `SlideButton`.
 */
@Component({
  selector: 'app-slide-row',
  imports: [Icon, NgTemplateOutlet],
  templateUrl: './slide-row.html',
  styleUrl: './slide-row.css',
  host: { '[class.open]': 'shift()', '(keydown.escape)': 'close()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SlideRow {
  /** The row whose buttons show: opening another closes it. */
  private static open: SlideRow | undefined;

  protected readonly start = contentChild<TemplateRef<unknown>>('start');
  protected readonly end = contentChild<TemplateRef<unknown>>('end');
  /** Which buttons lie beneath the row; they stay there, unseen, when it is closed. */
  protected readonly side = signal<'start' | 'end' | 'all' | undefined>(undefined);
  /** How far the row is moved, in pixels; below 0 to the left. With other buttons it is closed again. */
  protected readonly shift = linkedSignal({
    source: () => [this.start(), this.end()],
    computation: () => 0,
  });
  protected readonly isDragged = signal(false);

  private readonly buttons = viewChild<ElementRef<HTMLElement>>('buttons');
  private readonly handle = viewChild<ElementRef<HTMLElement>>('handle');
  private readonly injector = inject(Injector);
  private shiftBefore = 0;

  constructor() {
    const gesture = createGesture({
      el: inject<ElementRef<HTMLElement>>(ElementRef).nativeElement,
      gestureName: 'slide-row',
      // Above the side menu's swipe at the edge of the screen.
      gesturePriority: 100,
      threshold: 8,
      onStart: () => this.take(),
      onMove: ({ deltaX }) => this.drag(this.shiftBefore + deltaX),
      onEnd: (detail) => this.letGo(detail),
    });
    gesture.enable();
    inject(DestroyRef).onDestroy(() => {
      gesture.destroy();
      if (SlideRow.open === this) SlideRow.open = undefined;
    });
  }

  close(): void {
    // The second of two quick taps would meet the row itself.
    ignoreSecondTap();
    this.closeOther();
    this.moveBack();
  }

  toggle(): void {
    if (this.shift()) return this.close();
    // It would meet one of the buttons.
    ignoreSecondTap();
    this.closeOther();
    this.side.set('all');
    afterNextRender(() => this.shift.set(-this.width()), { injector: this.injector });
  }

  private moveBack(): void {
    if (this.buttons()?.nativeElement.contains(document.activeElement)) {
      this.handle()?.nativeElement.focus();
    }
    this.shift.set(0);
  }

  private take(): void {
    this.closeOther();
    this.shiftBefore = this.shift();
    if (!this.shiftBefore) this.side.set(undefined);
    this.isDragged.set(true);
  }

  private drag(shift: number): void {
    const side = shift > 0 ? 'start' : 'end';
    if (this.side() !== 'all' || shift > 0) this.side.set(side);
    const hasButtons = side === 'start' ? this.start() : this.end();
    const width = hasButtons || this.side() === 'all' ? this.width() : 0;
    this.shift.set(Math.max(-width, Math.min(width, shift)));
  }

  /** The row goes on the way the finger moved last; one that rests opens from half its way. */
  private letGo({ velocityX }: GestureDetail): void {
    this.isDragged.set(false);
    const shift = this.shift();
    const speed = velocityX * Math.sign(shift);
    const isOpen = Math.abs(speed) > 0.2 ? speed > 0 : Math.abs(shift) > this.width() / 2;
    this.shift.set(isOpen ? this.width() * Math.sign(shift) : 0);
  }

  private width(): number {
    return this.buttons()?.nativeElement.offsetWidth ?? 0;
  }

  private closeOther(): void {
    if (SlideRow.open !== this) SlideRow.open?.moveBack();
    SlideRow.open = this;
  }
}
