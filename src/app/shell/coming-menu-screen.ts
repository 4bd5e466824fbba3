import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import type { SideMenuId } from '../core/navigation/side-menus';
import { ComingScreen } from '../core/ui/coming-screen';
import { FooterButton } from '../core/ui/footer-button';
import { ScreenFrame } from '../core/ui/screen-frame';

/** Holds the place of a screen whose side menu already works. */
@Component({
  selector: 'app-coming-menu-screen',
  imports: [FooterButton, ScreenFrame],
  template: `
    <app-screen-frame [heading]="heading()" [menu]="menu()">
      <p>This screen is not available yet.</p>
      <button app-footer-button footer picture="icons8-rollback-96.png" (click)="navigation.pop()">
        {{ value_label.return }}
      </button>
    </app-screen-frame>
  `,
  styles: `
    p {
      padding: var(--app-gap-l);
      color: var(--app-ink-soft);
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ComingMenuScreen extends ComingScreen {
  readonly menu = input.required<SideMenuId>();
}
