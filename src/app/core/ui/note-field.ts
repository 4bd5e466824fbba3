import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';

let lastId = 0;

/** A labelled field for a text of several lines. It grows with the text. */
@Component({
  selector: 'app-note-field',
  template: `
    <label [attr.for]="id">{{ label() }}</label>
    <div class="box">
      <textarea
        #area
        rows="3"
        [id]="id"
        [value]="value()"
        (input)="value.set(area.value)"
      ></textarea>
    </div>
  `,
  styleUrl: './field.css',
  styles: `
    textarea {
      flex: 1;
      min-width: 0;
      min-height: 5.5em;
      max-height: 40dvh;
      padding: var(--app-gap-m);
      border: 0;
      outline: 0;
      background: none;
      color: var(--app-ink);
      font: inherit;
      resize: none;
      field-sizing: content;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoteField {
  readonly label = input.required<string>();
  readonly value = model('');

  protected readonly id = `note-field-${++lastId}`;
}
