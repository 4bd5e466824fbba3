/*
 * Shows the tiers of one scheme and tells for each whether it is the one reached, by comparing its
 * id with the one that `reached` holds for the slide's kind.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Figure } from '../core/ui/figure';
import type { ReachedTiers } from './engine/reached-tiers';
import { Icon } from '../core/ui/icon';
import type { SchemeSlide, SlideTier } from './scheme-slides';

/** A table of tiers, with a mark where a quantity reaches one. */
@Component({
  selector: 'app-tier-slide',
  imports: [Figure, Icon],
  templateUrl: './tier-slide.html',
  styleUrls: ['../core/ui/table.css', './scheme-slide.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TierSlide {
  readonly slide = input.required<SchemeSlide>();
  /**
   * Left out, it is an empty record, and no tier gets a mark.
   */
  readonly reached = input<ReachedTiers>({});

  protected readonly value_label = inject(LanguageService).current();

  protected isReached({ id }: SlideTier): boolean {
    const { kind } = this.slide();
    // The comparison is strict: an id '1' does not match the number 1. A slide without a kind
    // marks nothing.
    return kind !== undefined && this.reached()[kind] === id;
  }
}
