import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';

import type { DocumentHead } from './document-head';
import { DocumentLogo } from './document-logo';

/**
 * What stands above the lines of a purchase order wherever one is shown: its title, its number and dates, and who
 * deals with whom. The content has its place below the title: the state of the order, or of its delivery.
 */
@Component({
  selector: 'app-order-head',
  imports: [DocumentLogo],
  template: `
    @if (logo()) {
      <app-document-logo />
    }
    <div class="title">
      <div>
        <h2>{{ head().title }}</h2>
        <ng-content />
      </div>
      <div class="number">
        <p>
          N°: <b>{{ head().number }}</b>
        </p>
        @for (date of head().dates; track $index) {
          <p>
            <span class="label">{{ date.label }}</span>: <b>{{ date.text }}</b>
          </p>
        }
      </div>
    </div>
    @if (head().parties.length) {
      <div class="parties">
        @for (party of head().parties; track $index) {
          <div>
            <p>
              <b>{{ party.name }}</b>
            </p>
            <p>{{ party.address }}</p>
            @for (fact of [party.phone, ...party.facts]; track $index) {
              @if (fact?.text) {
                <p>
                  <span class="label">{{ fact?.label }}</span>: {{ fact?.text }}
                </p>
              }
            }
          </div>
        }
      </div>
    }
  `,
  host: { '[class.sheet]': 'logo()' },
  styleUrl: './order-head.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderHead {
  readonly head = input.required<DocumentHead>();
  /** With the merchant's logo it is a sheet of its own. */
  readonly logo = input(false, { transform: booleanAttribute });
}
