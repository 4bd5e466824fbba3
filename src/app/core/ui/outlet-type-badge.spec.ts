import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';

import { OutletTypeBadge } from './outlet-type-badge';

it.each([
  [0, 'ACTUAL'],
  ['0', 'ACTUAL'],
  ['', 'ACTUAL'],
  ['1', 'POSM'],
  [2, ''],
  [null, ''],
  [undefined, ''],
])('OutletTypeBadge of %j is "%s"', (type, word) => {
  const fixture = TestBed.createComponent(OutletTypeBadge);
  fixture.componentRef.setInput('type', type);
  fixture.detectChanges();
  expect(fixture.nativeElement.textContent).toBe(word);
});
