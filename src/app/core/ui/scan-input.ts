import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';

/** In ms. A scanner types faster than this, and nobody else does. */
const pause = 50;
const overlays = 'ion-modal, ion-alert, ion-action-sheet, ion-loading, dialog[open]';

/**
 * Takes the codes of a scanner that types like a keyboard: an unseen field that has the focus as long as nothing lies
 * over its screen. A code ends with Enter, or when nothing more comes.
 *
 * A scanner types wherever the focus is, and its Enter would press what was tapped last. So a scan that begins at any
 * other time does nothing, unless it goes into a text field.
 */
@Component({
  selector: 'app-scan-input',
  template: `
    <input
      #field
      type="text"
      inputmode="none"
      autocomplete="off"
      autocapitalize="off"
      spellcheck="false"
      tabindex="-1"
      [attr.aria-label]="label()"
      (input)="waitForMore()"
    />
  `,
  styles: `
    input {
      position: fixed;
      top: 0;
      width: 1px;
      height: 1px;
      padding: 0;
      border: 0;
      opacity: 0;
      pointer-events: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScanInput {
  readonly label = input.required<string>();
  readonly scanned = output<string>();

  private readonly element = viewChild.required<ElementRef<HTMLInputElement>>('field');
  private lastKey = 0;
  /** The code that is being typed is meant for this field. */
  private isMeant = false;
  private ends?: ReturnType<typeof setTimeout>;

  constructor() {
    const destroyed = inject(DestroyRef);
    const keyed = (event: KeyboardEvent) => this.take(event);
    afterNextRender(() => {
      const focusing = setInterval(() => this.focus(), 100);
      addEventListener('keydown', keyed, { capture: true });
      destroyed.onDestroy(() => {
        clearInterval(focusing);
        clearTimeout(this.ends);
        removeEventListener('keydown', keyed, { capture: true });
      });
    });
  }

  /** For scanners that write their text without a key. */
  protected waitForMore(): void {
    clearTimeout(this.ends);
    this.ends = setTimeout(() => this.end(), pause);
  }

  private take(event: KeyboardEvent): void {
    const isFirst = event.timeStamp - this.lastKey > pause;
    this.lastKey = event.timeStamp;
    if (isFirst) {
      // On a busy phone the next code is there before the timer.
      this.end();
      this.isMeant = !this.isCovered();
    }
    if (this.isMeant && !this.isCovered()) {
      this.focus();
      if (event.key !== 'Enter') return;
      this.end();
    } else {
      this.isMeant = false;
      this.field.value = '';
      if (isFirst || (event.target as Element).matches(':read-write')) return;
    }
    event.preventDefault();
    event.stopPropagation();
  }

  private end(): void {
    clearTimeout(this.ends);
    const code = this.field.value;
    this.field.value = '';
    if (code && !this.isCovered()) this.scanned.emit(code);
  }

  private focus(): void {
    if (document.activeElement === this.field || this.isCovered()) return;
    this.field.focus({ preventScroll: true });
  }

  /** By a panel or by work that the user waits for; by a dialog or an alert, also while it still closes. */
  private isCovered(): boolean {
    return Boolean(this.field.closest('[inert], .busy') ?? document.querySelector(overlays));
  }

  private get field(): HTMLInputElement {
    return this.element().nativeElement;
  }
}
