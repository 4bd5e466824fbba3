import { TestBed } from '@angular/core/testing';
import { afterEach, describe, expect, it, vi } from 'vitest';

import { DateField } from './date-field';

function show(value: string) {
  const fixture = TestBed.createComponent(DateField);
  fixture.componentRef.setInput('label', 'Date');
  fixture.componentRef.setInput('max', '2026-12-31');
  fixture.componentRef.setInput('value', value);
  fixture.detectChanges();
  const element: HTMLElement = fixture.nativeElement;
  const native = element.querySelector('input')!;
  return {
    field: fixture.componentInstance,
    native,
    text: () => element.querySelector('.day span')!.textContent,
    pick(day: string) {
      native.value = day;
      native.dispatchEvent(new Event('input'));
      fixture.detectChanges();
    },
  };
}

describe('DateField', () => {
  afterEach(() => vi.unstubAllEnvs());

  it.each(['America/Los_Angeles', 'Asia/Phnom_Penh', 'Pacific/Kiritimati'])(
    'shows the day that was picked in %s',
    (zone) => {
      vi.stubEnv('TZ', zone);
      const { field, pick, text } = show('2025-03-01');
      expect(text()).toBe('01-03-2025');
      pick('2026-12-31');
      expect(field.value()).toBe('2026-12-31');
      expect(text()).toBe('31-12-2026');
    },
  );

  it('refuses a day out of its limits, such as a year that is still being typed', () => {
    const { field, native, pick } = show('2025-03-01');
    for (const day of ['0002-03-01', '2027-01-01']) {
      pick(day);
      expect(field.value()).toBe('2025-03-01');
    }
    native.dispatchEvent(new Event('blur'));
    expect(native.value).toBe('2025-03-01');
    pick('');
    expect(field.value()).toBe('');
  });
});
