import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';

import { EndlessList } from './endless-list';
import { ListRow } from './list-row';

const ROW = 50;

@Component({
  imports: [EndlessList, ListRow],
  template: `
    <div style="overflow-y: auto">
      <app-endless-list
        ><p *appRow="let row of rows; key: 'id'">{{ row.id }}</p></app-endless-list
      >
    </div>
  `,
})
class Place {
  readonly rows = Array.from({ length: 500 }, (_, id) => ({ id }));
}

/** Rows of one height in a part that is 600 pixels high. */
beforeEach(() => {
  vi.stubGlobal(
    'ResizeObserver',
    class {
      constructor(private readonly tell: () => void) {}
      observe(): void {
        this.tell();
      }
      disconnect(): void {}
    },
  );
  const heightOf = (part: Element) =>
    part.className === 'row' ? ROW : part.role === 'list' ? part.childElementCount * ROW : 600;
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockImplementation(function (
    this: HTMLElement,
  ) {
    return heightOf(this);
  });
  vi.spyOn(HTMLElement.prototype, 'getBoundingClientRect').mockImplementation(function (
    this: HTMLElement,
  ) {
    return new DOMRect(0, 0, 360, heightOf(this));
  });
});

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

it('fills any part that scrolls, such as a panel', async () => {
  const fixture = TestBed.createComponent(Place);
  await fixture.whenStable();
  const rows = (fixture.nativeElement as HTMLElement).querySelectorAll('p');
  expect(rows.length * ROW).toBeGreaterThan(600);
});
