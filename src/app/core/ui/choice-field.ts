import { ChangeDetectionStrategy, Component, computed, inject, input, model } from '@angular/core';

import { LanguageService } from '../labels/language-service';
import { Dialogs } from '../overlays/dialogs';
import { OptionField } from './option-field';

export interface Option {
  value: string;
  text: string;
}

/** A field for one of several options. They are offered in a dialog, and count when they are applied. */
@Component({
  selector: 'app-choice-field',
  imports: [OptionField],
  template: `
    <app-option-field
      [label]="label()"
      [text]="text()"
      [error]="error()"
      [disabled]="!options().length"
      (choose)="choose()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChoiceField {
  readonly label = input.required<string>();
  readonly options = input.required<readonly Option[]>();
  readonly value = model.required<string>();
  readonly error = input('');

  private readonly dialogs = inject(Dialogs);
  private readonly value_label = inject(LanguageService).current();

  protected readonly text = computed(
    () => this.options().find(({ value }) => value === this.value())?.text ?? '',
  );

  protected async choose(): Promise<void> {
    const chosen = await this.dialogs.pick(this.label(), this.options(), {
      ticked: this.value(),
      confirm: this.value_label.apply,
    });
    if (chosen !== undefined) this.value.set(chosen);
  }
}
