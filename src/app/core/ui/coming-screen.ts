import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import type { SideMenuId } from '../navigation/side-menus';
import { ReturnButton } from './return-button';
import { ScreenFrame } from './screen-frame';

/** Holds the place of a screen that is not built yet: its title and the way back. */
@Component({
  selector: 'app-coming-screen',
  imports: [ReturnButton, ScreenFrame],
  template: `
    <app-screen-frame [heading]="heading()" [menu]="menu()">
      <p>This screen is not available yet.</p>
      <app-return-button />
    </app-screen-frame>
  `,
  styles: `
    :host {
      display: contents;
    }

    p {
      padding: var(--app-gap-l);
      color: var(--app-ink-soft);
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ComingScreen {
  readonly heading = input.required<string | readonly string[]>();
  readonly menu = input<SideMenuId>();
}
