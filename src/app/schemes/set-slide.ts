import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Figure } from '../core/ui/figure';
import type { SchemeSlide } from './scheme-slides';

/** A table of sets of products, each with the tiers that its products reach together. */
@Component({
  selector: 'app-set-slide',
  imports: [Figure],
  templateUrl: './set-slide.html',
  styleUrls: ['../core/ui/table.css', './scheme-slide.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SetSlide {
  readonly slide = input.required<SchemeSlide>();

  protected readonly value_label = inject(LanguageService).current();
}
