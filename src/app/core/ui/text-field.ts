import {
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  input,
  model,
  viewChild,
} from '@angular/core';

let lastId = 0;

/** A labelled field for one line of text, with its error below; a button may be at its end. */
@Component({
  selector: 'app-text-field',
  templateUrl: './text-field.html',
  styleUrls: ['./field.css', './text-field.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TextField {
  readonly label = input.required<string>();
  readonly value = model('');
  readonly type = input<'text' | 'password' | 'tel' | 'email'>('text');
  readonly error = input('');
  readonly readonly = input(false);
  readonly autocomplete = input('off');
  /**
   * Takes digits only, at most this many: everything else that is typed or pasted drops out. With "any" there is
   * no limit, and what the value had beside its digits stays: an old phone number may begin with "+".
   */
  readonly digits = input<number | 'any'>();
  /** The digit with which they begin; what is typed before it drops out. */
  readonly firstDigit = input('');

  protected readonly id = `field-${++lastId}`;
  private readonly input = viewChild.required<ElementRef<HTMLInputElement>>('input');

  focus(): void {
    this.input().nativeElement.focus();
  }

  protected take(input: HTMLInputElement): void {
    const digits = this.digits();
    if (digits === 'any') {
      const text = withTypedDigits(this.value(), input.value);
      if (text !== input.value) input.value = text;
    } else if (digits !== undefined) {
      // The text is filtered, not the keys: soft keyboards send no usable key codes.
      const typed = input.value.replace(/\D/g, '');
      const start = Math.max(typed.indexOf(this.firstDigit()), 0);
      const text = typed.startsWith(this.firstDigit(), start)
        ? typed.slice(start, start + digits)
        : '';
      if (text !== input.value) input.value = text;
    }
    this.value.set(input.value);
  }
}

/** The new text, of whose typed part only the digits are taken. */
function withTypedDigits(before: string, now: string): string {
  const shorter = Math.min(before.length, now.length);
  let start = 0;
  while (start < shorter && before[start] === now[start]) start++;
  let end = 0;
  while (end < shorter - start && before.at(-1 - end) === now.at(-1 - end)) end++;
  const typed = now.slice(start, now.length - end);
  return now.slice(0, start) + typed.replace(/\D/g, '') + now.slice(now.length - end);
}
