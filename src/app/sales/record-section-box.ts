import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { Subject } from 'rxjs';

import { StoredPhoto } from '../core/media/stored-photo';
import { AmountRows } from '../core/ui/amount-rows';
import { EndlessList } from '../core/ui/endless-list';
import { ListRow } from '../core/ui/list-row';
import { ProductPhotoPlaceholder } from '../core/ui/product-photo-placeholder';
import { RatingFaceIcon } from '../core/ui/rating-face-icon';
import type { FreeItemPlace, LinePart, ShownSection } from './record-section';

/**
 * One section of a visit's record, as it is shown before the visit is saved and after, and other lists of goods.
 * What belongs between its title and its lines, or below them, is put into it with the attribute `above` or
 * `below`.
 */
@Component({
  selector: 'app-record-section',
  imports: [
    AmountRows,
    EndlessList,
    ListRow,
    NgTemplateOutlet,
    ProductPhotoPlaceholder,
    RatingFaceIcon,
    StoredPhoto,
  ],
  templateUrl: './record-section-box.html',
  styleUrl: './record-section-box.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RecordSectionBox {
  readonly section = input.required<ShownSection>();
  /** What can be tapped is a button only where somebody listens. */
  protected readonly tappedItem = new Subject<FreeItemPlace>();
  readonly itemTap = outputFromObservable(this.tappedItem);
  /** Gives the key of the line. */
  protected readonly tappedLine = new Subject<string>();
  readonly lineTap = outputFromObservable(this.tappedLine);

  /** Three numbers and more leave no room for a name beside them. */
  protected readonly columns = computed(() => {
    const { heads, isText } = this.section();
    return isText ? 'columns words' : heads.length > 2 ? 'columns numbers' : 'columns';
  });

  protected classOf({ kind, values }: LinePart): string {
    return values ? `${kind} ${this.columns()}` : kind;
  }
}
