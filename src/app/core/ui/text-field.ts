import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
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
  /** Takes an amount: digits and one point. A typed comma is the point. */
  readonly amount = input(false, { transform: booleanAttribute });
  /** Offers the keys of numbers, but takes whatever comes: a scanned code may hold letters. */
  readonly numeric = input(false, { transform: booleanAttribute });

  protected readonly id = `field-${++lastId}`;
  protected readonly keys = computed(() => {
    if (this.amount()) return 'decimal';
    return this.numeric() || this.digits() !== undefined ? 'numeric' : null;
  });
  private readonly input = viewChild.required<ElementRef<HTMLInputElement>>('input');

  focus(): void {
    this.input().nativeElement.focus();
  }

  protected take(input: HTMLInputElement): void {
    const { value, selectionEnd } = input;
    // The text is filtered, not the keys: soft keyboards send no usable key codes.
    const text = this.takenFrom(value);
    if (text !== value) {
      input.value = text;
      // The next key belongs behind the last one, not at the end.
      const caret = Math.max(text.length - value.length + (selectionEnd ?? value.length), 0);
      input.setSelectionRange(caret, caret);
    }
    this.value.set(text);
  }

  private takenFrom(text: string): string {
    const digits = this.digits();
    if (this.amount()) return typedAmount(text);
    if (digits === undefined) return text;
    if (digits === 'any') return withTypedDigits(this.value(), text);
    const typed = text.replace(/\D/g, '');
    const start = Math.max(typed.indexOf(this.firstDigit()), 0);
    return typed.startsWith(this.firstDigit(), start) ? typed.slice(start, start + digits) : '';
  }
}

/** The commas of a pasted "1,500.00" only part its thousands. */
function typedAmount(text: string): string {
  const [whole = '', ...decimals] = text
    .replace(/,(?=.*\.)/g, '')
    .split(/[.,]/)
    .map((part) => part.replace(/\D/g, ''));
  return decimals.length ? `${whole}.${decimals.join('')}` : whole;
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
