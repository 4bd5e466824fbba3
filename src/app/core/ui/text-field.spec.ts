import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';

import { TextField } from './text-field';

it.each([
  ['a typed letter drops out', '012', '0a12', '012'],
  ['a typed digit stays', '+855 12', '+855 123', '+855 123'],
  ['what is pasted keeps its digits', '', '+855-12 a', '85512'],
  ['a repeated digit may go', '+8555', '+855', '+855'],
])('a field for any digits: %s', (_, before, typed, text) => {
  const fixture = TestBed.createComponent(TextField);
  fixture.componentRef.setInput('label', 'Phone');
  fixture.componentRef.setInput('digits', 'any');
  fixture.componentRef.setInput('value', before);
  fixture.detectChanges();
  const input: HTMLInputElement = fixture.nativeElement.querySelector('input');
  input.value = typed;
  input.dispatchEvent(new Event('input'));
  expect([fixture.componentInstance.value(), input.value]).toEqual([text, text]);
});
