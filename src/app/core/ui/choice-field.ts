import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  model,
  ViewEncapsulation,
} from '@angular/core';

import { LanguageService } from '../labels/language-service';
import { oneAtATime } from '../one-at-a-time';
import { loadOverlays } from '../overlays/load-overlays';
import { OptionField } from './option-field';

export interface Option {
  value: string;
  text: string;
}

/** A field for one of several options. They are offered in a dialog, and count when they are applied. */
@Component({
  selector: 'app-choice-field',
  imports: [OptionField],
  template: `<app-option-field [label]="label()" [text]="text()" (choose)="choose()" />`,
  // The dialog lies outside of this component.
  encapsulation: ViewEncapsulation.None,
  styles: `
    app-choice-field .box span::first-letter,
    .choice-dialog .alert-radio-label::first-letter {
      text-transform: uppercase;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChoiceField {
  readonly label = input.required<string>();
  readonly options = input.required<readonly Option[]>();
  readonly value = model.required<string>();

  private readonly value_label = inject(LanguageService).current();
  private readonly once = oneAtATime();

  protected readonly text = computed(
    () => this.options().find(({ value }) => value === this.value())?.text ?? '',
  );

  protected async choose(): Promise<void> {
    await this.once(() => this.offer());
  }

  private async offer(): Promise<void> {
    const { alertController } = await loadOverlays();
    const dialog = await alertController.create({
      header: this.label(),
      cssClass: 'choice-dialog',
      backdropDismiss: false,
      inputs: this.options().map(({ value, text }) => ({
        type: 'radio',
        label: text,
        value,
        checked: value === this.value(),
      })),
      buttons: [
        { text: this.value_label.cancel, role: 'cancel' },
        { text: this.value_label.apply, role: 'confirm' },
      ],
    });
    await dialog.present();
    const { role, data } = await dialog.onDidDismiss<{ values?: string }>();
    // Nothing is ticked while the held value is none of the options.
    if (role === 'confirm' && data?.values !== undefined) this.value.set(data.values);
  }
}
