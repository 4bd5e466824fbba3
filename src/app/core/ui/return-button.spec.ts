import { Component, CUSTOM_ELEMENTS_SCHEMA, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';

import { Navigation } from '../navigation/navigation';
import { ReturnButton } from './return-button';

@Component({
  imports: [ReturnButton],
  template: `
    @switch (place()) {
      @case ('screen') {
        <app-return-button />
      }
      @case ('dialog') {
        <ion-modal><app-return-button /></ion-modal>
      }
      @case ('own way') {
        <app-return-button (back)="leave()" />
      }
    }
  `,
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
})
class Place {
  readonly place = signal('');
  readonly leave = leave;
}
const [pop, dismiss, leave] = [vi.fn(), vi.fn(), vi.fn()];

it.each([
  ['screen', pop],
  ['dialog', dismiss],
  ['own way', leave],
])('leads back from a %s, and does nothing else', async (place, way) => {
  vi.clearAllMocks();
  TestBed.configureTestingModule({
    providers: [{ provide: Navigation, useValue: { pop } }],
  });
  const fixture = TestBed.createComponent(Place);
  fixture.componentInstance.place.set(place);
  await fixture.whenStable();
  const view = fixture.nativeElement as HTMLElement;
  Object.assign(view.querySelector('ion-modal') ?? {}, { dismiss });
  view.querySelector('button')!.click();
  expect([pop, dismiss, leave].filter(({ mock }) => mock.calls.length)).toEqual([way]);
});
