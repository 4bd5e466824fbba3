import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';

import { CountBadge } from './count-badge';
import { Picture, type PictureName } from './pictures';

/**
 * A button of a screen's or panel's footer: a coloured picture above its caption. The buttons of one footer
 * share its width. At most one of them is the `main` one.
 *
 *     <button app-footer-button main picture="save" (click)="save()">{{ value_label.save }}</button>
 */
@Component({
  selector: 'button[app-footer-button]',
  imports: [CountBadge, Picture],
  template: `
    <img [appPicture]="picture()" alt="" width="28" height="28" />
    <span class="clamped"><ng-content /></span>
    @if (count() > 0) {
      <app-count-badge [count]="count()" [most]="most()" />
    }
  `,
  host: {
    type: 'button',
    '[class.main]': 'main()',
    '[class.red]': 'red()',
    '[attr.aria-pressed]': 'pressed()',
  },
  styleUrl: './footer-button.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FooterButton {
  readonly picture = input.required<PictureName>();
  /** The one action that the screen is for. */
  readonly main = input(false, { transform: booleanAttribute });
  /** Destroys something, or closes where this has to be seen from afar. */
  readonly red = input(false, { transform: booleanAttribute });
  /** Whether what it gives is there; undefined where it gives nothing that stays. */
  readonly pressed = input<boolean>();
  /** How much waits behind it, at the corner of the picture. */
  readonly count = input(0);
  /** Of more than this, the corner shows only this, with a plus. */
  readonly most = input(Infinity);
}
