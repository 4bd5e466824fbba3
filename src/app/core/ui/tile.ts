import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { CountBadge } from './count-badge';
import { Picture, type PictureName } from './pictures';

/**
 * A tile of a home screen or menu: a coloured picture above its caption. With `detail` it is a wide tile,
 * its picture beside one large word and the smaller lines. While `count` is above 0, it shows the number
 * with a pulsing dot. Use it on a plain button: <button app-tile picture="..." (click)="...">.
 */
@Component({
  selector: 'button[app-tile]',
  imports: [CountBadge, Picture],
  templateUrl: './tile.html',
  styleUrl: './tile.css',
  host: { type: 'button', '[class.wide]': 'detail().length > 0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Tile {
  readonly picture = input.required<PictureName>();
  /** One line or two. */
  readonly caption = input.required<string | readonly string[]>();
  readonly detail = input<readonly string[]>([]);
  readonly count = input(0);

  /** One text costs the home less than an element for each line. */
  protected textOf(lines: string | readonly string[]): string {
    return [lines].flat().join('\n');
  }
}
