import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { Navigation } from '../../core/navigation/navigation';
import { AppState } from '../../core/state/app-state';
import { ChoiceField } from '../../core/ui/choice-field';
import { FooterButton } from '../../core/ui/footer-button';
import { ReturnButton } from '../../core/ui/return-button';
import { ScreenFrame } from '../../core/ui/screen-frame';
import { filterFields, noFilter, type ReviewOutletFilter } from './review-outlet-filter';

/** Narrows the search for outlets to review. */
@Component({
  selector: 'page-filter-download-outlet-work-review',
  imports: [ChoiceField, FooterButton, ReturnButton, ScreenFrame],
  template: `
    <app-screen-frame [heading]="[value_label.review, value_label.outlet_by]" [goToTop]="true">
      <div class="form">
        @for (field of fields; track field.name) {
          <app-choice-field
            [label]="field.label"
            [options]="field.options"
            [value]="dataFilter()[field.name]"
            (valueChange)="choose(field.name, $event)"
          />
        }
      </div>
      <app-return-button [caption]="value_label.discard" (back)="discard()" />
      <button app-footer-button main picture="confirm" (click)="doneFilter()">
        {{ value_label.done }}
      </button>
    </app-screen-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReviewOutletFilterDialog {
  private readonly navigation = inject(Navigation);
  protected readonly value_label = inject(LanguageService).current();
  protected readonly fields = filterFields(AppState.dataInfo, this.value_label);
  protected readonly dataFilter = signal(noFilter);

  protected choose(name: keyof ReviewOutletFilter, id: string): void {
    this.dataFilter.update((filter) => ({ ...filter, [name]: id }));
  }

  protected doneFilter(): Promise<void> {
    const dataFilter = this.dataFilter();
    return this.navigation.close('ReviewOutletFilterDialog', { done: 1, dataFilter });
  }

  protected discard(): Promise<void> {
    return this.navigation.close('ReviewOutletFilterDialog', { done: 0 });
  }
}
