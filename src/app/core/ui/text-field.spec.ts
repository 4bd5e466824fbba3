/*
 * Types into the real input element of a rendered text field and checks what its filter leaves,
 * once for digits and once for amounts. The cases share one helper, which also holds the model and
 * the element to the same text.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';

import { TextField } from './text-field';

/** What a field makes of a text that is typed or pasted in place of another. */
function take(terms: object, before: string, typed: string) {
  const fixture = TestBed.createComponent(TextField);
  // The terms come last, so a case can override the label or the starting value.
  for (const [name, value] of Object.entries({ label: 'Field', value: before, ...terms })) {
    fixture.componentRef.setInput(name, value);
  }
  fixture.detectChanges();
  const input: HTMLInputElement = fixture.nativeElement.querySelector('input');
  input.value = typed;
  input.dispatchEvent(new Event('input'));
  expect(fixture.componentInstance.value()).toBe(input.value);
  return input;
}

// In the first case "0" and "12" are found unchanged on both sides, so only the "a" between them
// is filtered.
it.each([
  ['a typed letter drops out', '012', '0a12', '012'],
  ['a typed digit stays', '+855 12', '+855 123', '+855 123'],
  ['what is pasted keeps its digits', '', '+855-12 a', '85512'],
  ['a repeated digit may go', '+8555', '+855', '+855'],
])('a field for any digits: %s', (_, before, typed, text) => {
  expect(take({ digits: 'any' }, before, typed).value).toBe(text);
});

// In "1,500.00 $" a point follows the comma, so the comma is dropped; in "-,5" none does, so it
// becomes the point.
it.each([
  ['12.5', '12.5'],
  ['12,5', '12.5'],
  ['12.5.', '12.5'],
  ['1,500.00 $', '1500.00'],
  ['-,5', '.5'],
])('a field for an amount makes "%s" to "%s"', (typed, text) => {
  expect(take({ amount: true }, '', typed).value).toBe(text);
});

// The length stays 4, so the caret stays at 4 - 4 + 3 = 3.
it('a comma that is typed into an amount leaves the caret behind it', () => {
  const input = take({ amount: true }, '125', '125');
  input.value = '12,5';
  input.setSelectionRange(3, 3);
  input.dispatchEvent(new Event('input'));
  expect([input.value, input.selectionStart]).toEqual(['12.5', 3]);
});
