import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  signal,
  untracked,
  viewChild,
} from '@angular/core';

import { ListRow } from './list-row';
import { RowHeights, type RowRange } from './row-heights';

/** The window moves when less than this is ready above or below the part that is seen, in pixels. */
const LEAST_SPARE = 1000;
/** Rows in the page until the list has been measured: enough to fill a screen. */
const FIRST_ROWS = 9;

/**
 * A list of thousands of rows in a part that scrolls, of which only those near the part that is seen are in
 * the page. Rows may differ in height. New rows leave the place where the user reads as it is, and so does
 * hiding the list for a while; a new value of `order` (a search term, a filter, a sort order) starts it from
 * its top.
 *
 *     <app-endless-list [order]="term()">
 *       <app-outlet-row *appRow="let outlet of outlets(); key: 'pk_i_id'" [outlet]="outlet" />
 *     </app-endless-list>
 */
@Component({
  selector: 'app-endless-list',
  imports: [NgTemplateOutlet],
  templateUrl: './endless-list.html',
  styleUrl: './endless-list.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EndlessList {
  readonly order = input<unknown>();
  /** The key of a row that the user has just changed: it stays where it is when others come or go. */
  readonly held = input<unknown>();

  private readonly row = contentChild.required<ListRow<Record<PropertyKey, unknown>>>(ListRow);
  protected readonly template = computed(() => this.row().template);
  protected readonly rows = computed(() => this.row().appRowOf());
  private readonly keys = computed(() => this.rows().map((row) => row[this.row().appRowKey()]));

  private readonly heights = new RowHeights();
  private readonly range = signal<RowRange>(
    { first: 0, end: 0 },
    { equal: (a, b) => a.first === b.first && a.end === b.end },
  );
  protected readonly shown = computed(() => {
    const { first, end } = this.range();
    return this.rows()
      .slice(first, end)
      .map((row, i) => ({ $implicit: row, index: first + i, key: this.keys()[first + i] }));
  });
  protected readonly roomAbove = computed(() => this.heights.topOf(this.range().first));
  protected readonly roomBelow = computed(
    () => this.heights.topOf(this.keys().length) - this.heights.topOf(this.range().end),
  );

  private readonly page = viewChild.required<ElementRef<HTMLElement>>('page');
  private readonly lastRoom = viewChild.required<ElementRef<HTMLElement>>('lastRoom');
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly destroyed = inject(DestroyRef);
  private readonly injector = inject(Injector);
  /** The part of the screen that scrolls; none until the list has been shown. */
  private scroller?: HTMLElement;
  private isSeen = false;
  /** How far from the list's start the user reads; none in a new order. */
  private place?: number;

  constructor() {
    let orderBefore: unknown;
    // Runs before the template does: the page still shows the old rows.
    effect(() => {
      const keys = this.keys();
      const order = this.order();
      untracked(() => this.takeRows(keys, order === orderBefore));
      orderBefore = order;
    });
    afterNextRender(() => void this.watch(this.scrollingPart()));
  }

  private async watch(part: HTMLElement | Promise<HTMLElement>): Promise<void> {
    const scroller = await part;
    if (this.destroyed.destroyed) return;
    this.scroller = scroller;
    const follow = () => this.follow(scroller);
    const observer = new ResizeObserver(follow);
    observer.observe(scroller);
    // It grows with each step, until enough is ready.
    observer.observe(this.page().nativeElement);
    scroller.addEventListener('scroll', follow, { passive: true });
    this.destroyed.onDestroy(() => {
      observer.disconnect();
      scroller.removeEventListener('scroll', follow);
    });
  }

  /** The nearest part around the list that scrolls: a screen's content, or a part of it or of a panel. */
  private scrollingPart(): HTMLElement | Promise<HTMLElement> {
    for (let part = this.host.parentElement; part; part = part.parentElement) {
      if (part.matches('ion-content')) return (part as HTMLIonContentElement).getScrollElement();
      if (/auto|scroll/.test(getComputedStyle(part).overflowY)) return part;
    }
    throw new Error('An endless list needs a part around it that scrolls.');
  }

  private takeRows(keys: readonly unknown[], isSameOrder: boolean): void {
    const seen = this.scroller && this.measure(this.scroller);
    if (!isSameOrder) this.place = undefined;
    if (!seen) {
      this.heights.setRows(keys);
      const firstBefore = isSameOrder ? this.range().first : 0;
      const first = Math.min(firstBefore, Math.max(0, keys.length - FIRST_ROWS));
      this.range.set({ first, end: Math.min(first + FIRST_ROWS, keys.length) });
      return;
    }
    if (!isSameOrder) this.scroller!.scrollTop = 0;
    this.lastRoom().nativeElement.style.marginTop = '';
    const held = isSameOrder ? this.hold(keys) : undefined;
    const moved = this.heights.setRows(keys, isSameOrder ? seen.top : 0);
    const top = held ? this.heights.topOf(held.index) - held.place : moved;
    const bottom = top + seen.height;
    const isNear = isSameOrder && !held;
    this.range.set(
      isNear ? this.heights.around(top, bottom, this.range()) : this.heights.seen(top, bottom),
    );
    // Only what is seen keeps the user waiting. The page may be as high as before, which nothing tells.
    setTimeout(() => this.follow(this.scroller!));
  }

  /** Puts the held row back to its place on the screen when the new rows are there. */
  private hold(keys: readonly unknown[]): { index: number; place: number } | undefined {
    const rowOf = (index: number) => this.page().nativeElement.children[index - this.range().first];
    const placeOf = (row: Element) =>
      row.getBoundingClientRect().top - this.scroller!.getBoundingClientRect().top;
    const index = keys.indexOf(this.held());
    const row = rowOf(this.heights.indexOf(this.held()));
    if (index < 0 || !row) return undefined;
    const place = placeOf(row);
    afterNextRender(
      () => {
        const moved = rowOf(index);
        if (!moved) return;
        this.scroller!.scrollTop += placeOf(moved) - place;
        // One of the last rows needs more room below for it.
        const missing = Math.round(placeOf(moved) - place);
        if (missing <= 0) return;
        this.lastRoom().nativeElement.style.marginTop = `${missing}px`;
        this.scroller!.scrollTop += missing;
      },
      { injector: this.injector },
    );
    return { index, place };
  }

  /** Moves the window on when the part that is seen comes near its end. */
  private follow(scroller: HTMLElement): void {
    const { first, end } = this.range();
    const view = scroller.getBoundingClientRect();
    const page = this.page().nativeElement.getBoundingClientRect();
    const wasSeen = this.isSeen;
    this.isSeen = page.height > 0;
    if (!this.isSeen) return;
    const place = this.roomAbove() + view.top - page.top;
    // While the list was hidden, what took its room had a place of its own.
    if (!wasSeen && this.place !== undefined) scroller.scrollTop += this.place - place;
    else this.place = place;
    const isReady =
      (first === 0 || view.top - page.top > LEAST_SPARE) &&
      (end === this.keys().length || page.bottom - view.bottom > LEAST_SPARE);
    const seen = isReady ? undefined : this.measure(scroller);
    if (seen) this.range.set(this.heights.around(seen.top, seen.top + seen.height, { first, end }));
  }

  /** Measures the rows in the page and tells which part of the list is seen; nothing while it is hidden. */
  private measure(scroller: HTMLElement): { top: number; height: number } | undefined {
    const page = this.page().nativeElement;
    const view = scroller.getBoundingClientRect();
    if (!view.height || !page.offsetHeight) return undefined;
    const { first } = this.range();
    const heights = Array.from(page.children, (row) => row.getBoundingClientRect().height);
    this.heights.measure(first, heights);
    const top = this.heights.topOf(first) + view.top - page.getBoundingClientRect().top;
    return { top, height: view.height };
  }
}
