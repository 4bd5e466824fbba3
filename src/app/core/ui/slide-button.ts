/*
 * Draws a button from a projected caption and an optional picture, with its colours chosen by
 * flags that become classes on the host. A click closes the row around it unless `stays` is set;
 * what the button does beyond that is up to the listener of whoever places it. Among exactly five
 * buttons in a `.buttons.all` container, the red one stretches over the grid's rows.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input } from '@angular/core';

import { Picture, type PictureName } from './pictures';
import { SlideRow } from './slide-row';

/** A button beneath a `SlideRow`: a coloured picture above its caption. A tap on it closes the row. */
@Component({
  selector: 'button[app-slide-button]',
  imports: [Picture],
  template: `
    @if (picture(); as name) {
      <img [appPicture]="name" alt="" width="24" height="24" />
    }
    <span class="clamped"><ng-content /></span>
  `,
  host: {
    type: 'button',
    '[class.main]': 'main()',
    '[class.red]': 'red()',
    '(click)': 'stays() || row.close()',
  },
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      min-width: 0;
      min-height: var(--app-tap);
      padding: 0 var(--app-gap-xs);
      background: none;
      color: var(--app-ink);
      font-size: var(--app-text-xs);
      font-weight: 600;
      text-align: center;
    }

    :host(:active) {
      background: var(--app-line);
    }

    :host(.main) {
      background: var(--app-primary);
      color: var(--app-on-color);
    }

    :host(.red) {
      background: var(--app-danger);
      color: var(--app-on-color);
    }

    /* Among all that can be done, what destroys comes last. */
    :host-context(.buttons.all).red {
      order: 1;
    }

    :host-context(.buttons.all:has(> :nth-child(5):last-child)).red {
      grid-row: 1 / -1;
    }

    span {
      max-width: 100%;
    }

    span::first-letter {
      text-transform: uppercase;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SlideButton {
  /**
   * Without a name no image is made, and the caption stands alone.
   */
  readonly picture = input<PictureName>();
  /** What the list is for. */
  readonly main = input(false, { transform: booleanAttribute });
  /** Destroys something. */
  readonly red = input(false, { transform: booleanAttribute });
  /** The row stays open: the button may be wanted several times. */
  readonly stays = input(false, { transform: booleanAttribute });
  /**
   * The lookup is not optional, so creating the button outside a `SlideRow` throws. A template
   * written between the row's tags counts as inside, since Angular looks from where it is
   * declared.
   */
  protected readonly row = inject(SlideRow);
}
