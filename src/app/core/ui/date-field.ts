import { ChangeDetectionStrategy, Component, computed, inject, input, model } from '@angular/core';

import { LanguageService } from '../labels/language-service';
import { funFormatDate } from '../text/dates';
import { Icon } from './icon';

let lastId = 0;

/**
 * A labelled field for a day of the phone's own calendar. It shows "DD-MM-YYYY" in every language, which
 * no native date field does; a native one lies unseen over the text and brings the phone's date picker.
 */
@Component({
  selector: 'app-date-field',
  imports: [Icon],
  templateUrl: './date-field.html',
  styleUrls: ['./field.css', './date-field.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DateField {
  readonly label = input.required<string>();
  /** "YYYY-MM-DD", or empty. */
  readonly value = model('');
  /** First and last day that can be chosen, both "YYYY-MM-DD". */
  readonly min = input('2010-01-01');
  readonly max = input('2050-12-31');
  /** Offers a button that empties the field. */
  readonly canClear = input(false);

  protected readonly id = `date-field-${++lastId}`;
  protected readonly value_label = inject(LanguageService).current();
  protected readonly shown = computed(() => this.value() && funFormatDate(this.value()));

  protected take(input: HTMLInputElement): void {
    const day = input.value;
    // A date that is still being typed reads as empty, and its year as "0002".
    if (input.validity.badInput) return;
    if (day && (day < this.min() || day > this.max())) return;
    this.value.set(day);
  }
}
