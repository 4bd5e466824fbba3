import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';

import { LanguageService } from '../labels/language-service';
import { Navigation } from '../navigation/navigation';
import type { SideMenuId } from '../navigation/side-menus';
import { FooterButton } from './footer-button';
import { ScreenFrame } from './screen-frame';

/** Holds the place of a screen that is not built yet: its title and the way back. */
@Component({
  selector: 'app-coming-screen',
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
  protected readonly navigation = inject(Navigation);
  protected readonly value_label = inject(LanguageService).current();
}
