import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';

import { AppState, resetAppState } from '../state/app-state';
import { viewOf } from './view-of';

@Component({
  selector: 'app-part',
  template: `{{ text() }}`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Part {
  readonly greeting = input.required<string>();
  readonly text = viewOf(() => `${this.greeting()} ${AppState.check_in_id}`);
}

@Component({
  imports: [Part],
  template: `<div class="ion-page"><app-part [greeting]="greeting()" /></div>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Screen {
  readonly greeting = input.required<string>();
}

it('follows the parameters, and the state when its screen comes to the front again', async () => {
  AppState.check_in_id = '1';
  const fixture = TestBed.createComponent(Screen);
  fixture.componentRef.setInput('greeting', 'Check-in');
  const shown = async () => {
    await fixture.whenStable();
    return (fixture.nativeElement as HTMLElement).textContent;
  };
  expect(await shown()).toBe('Check-in 1');
  fixture.componentRef.setInput('greeting', 'Visit');
  expect(await shown()).toBe('Visit 1');
  AppState.check_in_id = '2';
  fixture.nativeElement.querySelector('.ion-page').dispatchEvent(new Event('ionViewWillEnter'));
  expect(await shown()).toBe('Visit 2');
  resetAppState('check_in_id');
});
