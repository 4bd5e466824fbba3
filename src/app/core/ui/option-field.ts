import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';

import { LanguageService } from '../labels/language-service';
import { Icon } from './icon';

let lastId = 0;

/**
 * A labelled field that shows the chosen option, and what else is known of it as its content; a tap asks the screen
 * to offer the options.
 */
@Component({
  selector: 'app-option-field',
  imports: [Icon],
  templateUrl: './option-field.html',
  styleUrls: ['./field.css', './option-field.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OptionField {
  readonly label = input.required<string>();
  /** The chosen option's text; empty while none is chosen. */
  readonly text = input.required<string>();
  /** The option's code, in brackets behind its text. */
  readonly code = input('');
  readonly error = input('');
  readonly disabled = input(false);
  /** There is nothing to choose yet. */
  readonly isEmpty = input(false);
  /** What a tap does with the chosen option, where it offers no others. */
  readonly action = input<string>();
  readonly choose = output<void>();

  protected readonly id = `option-field-${++lastId}`;
  protected readonly value_label = inject(LanguageService).current();
}
