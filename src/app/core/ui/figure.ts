import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/** A figure or a name in bold with its unit, or whatever tells more about it, in grey beneath. */
@Component({
  selector: 'app-figure',
  template: `
    <b [class.number]="isNumber()">{{ value() }}</b>
    @if (note()) {
      <small>{{ note() }}</small>
    }
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
      overflow-wrap: anywhere;
    }

    b,
    small {
      display: block;
    }

    b {
      font-size: var(--app-text-s);
      font-weight: 600;
    }

    .number {
      white-space: nowrap;
    }

    small {
      color: var(--app-ink-soft);
      font-size: var(--app-text-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Figure {
  readonly value = input.required<string | number | undefined>();
  readonly note = input<string | number | undefined>('');
  /** A broken number could be read as two. */
  protected readonly isNumber = computed(() => /^[^\p{L}]*$/u.test(String(this.value())));
}
