import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';

import { Picture, type PictureName } from './pictures';

/** A round button that is only a picture; its `caption` is for those who cannot see it. */
@Component({
  selector: 'button[app-tool-button]',
  imports: [Picture],
  template: `<img [appPicture]="picture()" alt="" />`,
  host: { type: 'button', '[attr.aria-label]': 'caption()', '[class.floating]': 'floating()' },
  styles: `
    :host {
      display: grid;
      flex: none;
      place-items: center;
      width: var(--app-tap);
      height: var(--app-tap);
      border-radius: 50%;
      background: none;
    }

    img {
      width: 50%;
    }

    :host(.floating) {
      background: var(--app-surface);
      box-shadow: var(--app-shadow);
    }

    :host(:active) {
      background: var(--app-primary-pale);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ToolButton {
  readonly picture = input.required<PictureName>();
  readonly caption = input.required<string>();
  /** Lies over a map or a photo. */
  readonly floating = input(false, { transform: booleanAttribute });
}
