/*
 * Lets the user choose two values for a product on the shelf and hands them back through the
 * navigation. The fields start with what the stock line holds, and picks overwrite them in signals
 * without touching that line. Confirming needs both values, while leaving passes on whatever is
 * there, so the caller has to look at `is_exit` before it uses the picks.
 */
import { ChangeDetectionStrategy, Component, inject, input, linkedSignal } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { twoLines } from '../../core/labels/titles';
import { Navigation } from '../../core/navigation/navigation';
import { Dialogs } from '../../core/overlays/dialogs';
import { ChoiceField } from '../../core/ui/choice-field';
import { FooterButton } from '../../core/ui/footer-button';
import { ReturnButton } from '../../core/ui/return-button';
import { ScreenFrame } from '../../core/ui/screen-frame';
import type { Empty } from '../../records/keyed';
import type { StockCheckLine } from '../../records/visit';

/** The first multiples of a number. */
function multiples(of: number, count: number): string[] {
  // Counts from the number itself, not from zero: 5 and 20 give '5', '10' and so on up to '100'.
  return Array.from({ length: count }, (_, index) => String(of * (index + 1)));
}

/** How much of a product stands on the shelf: in steps, and in percent. */
@Component({
  selector: 'page-modalcheckosa',
  imports: [ChoiceField, FooterButton, ReturnButton, ScreenFrame],
  template: `
    <app-screen-frame [heading]="heading" [goToTop]="true">
      <div class="form">
        <app-choice-field
          [label]="value_label.on_shelf_steps"
          [options]="steps"
          [(value)]="mdSelectOSS"
        />
        <app-choice-field
          [label]="value_label.on_shelf_available + ' %'"
          [options]="percentages"
          [(value)]="mdSelectOSA"
        />
      </div>
      <app-return-button [caption]="value_label.close" (back)="leave()" />
      <button app-footer-button main picture="confirm" (click)="done()">
        {{ value_label.done }}
      </button>
    </app-screen-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShelfAvailabilityDialog {
  readonly data = input.required<StockCheckLine | Empty>();

  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  protected readonly value_label = inject(LanguageService).current();

  protected readonly heading = twoLines(this.value_label, 'on_shelf', 'available');
  protected readonly steps = multiples(1, 5).map((value) => ({ value, text: value }));
  protected readonly percentages = multiples(5, 20).map((value) => ({ value, text: `${value}%` }));

  /**
   * A pick replaces the stored value until the input `data` changes, which sets the field back to
   * the new line's value. An empty record has neither value and gives ''.
   */
  protected readonly mdSelectOSS = linkedSignal(() => this.data().value_oss ?? '');
  protected readonly mdSelectOSA = linkedSignal(() => this.data().value_osa ?? '');

  protected async done(): Promise<void> {
    const { invalid_oss, invalid_osa } = this.value_label;
    // Only '' is refused, as the texts on offer are never empty. The steps are checked first, so
    // with both missing just their alert appears.
    if (!this.mdSelectOSS()) return this.dialogs.alert(invalid_oss);
    if (!this.mdSelectOSA()) return this.dialogs.alert(invalid_osa);
    await this.close(2);
  }

  protected leave(): Promise<void> {
    return this.close(1);
  }

  private close(is_exit: 1 | 2): Promise<void> {
    // Read at the moment of closing, for both ways out. Leaving after a pick of '2' alone gives
    // `is_exit` 1 with oss '2' and osa ''.
    const picks = { oss: this.mdSelectOSS(), osa: this.mdSelectOSA() };
    return this.navigation.close('ShelfAvailabilityDialog', { is_exit, ...picks });
  }
}
