import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Dialogs } from '../core/overlays/dialogs';
import { FooterButton } from '../core/ui/footer-button';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import type { DeliveryStatus } from '../records/delivery';
import type { DocumentHead } from '../sales/document-head';
import { OrderHead } from '../sales/order-head';
import type { RecordSection } from '../sales/record-section';
import { RecordSectionBox } from '../sales/record-section-box';
import { DeliveryState } from './delivery-state';

/** What is handed over to an outlet or a depot, beside what was ordered: to be saved, or as it was saved. */
@Component({
  selector: 'app-delivery-summary',
  imports: [DeliveryState, FooterButton, OrderHead, RecordSectionBox, ReturnButton, ScreenFrame],
  template: `
    <app-screen-frame heading="Checking" [name]="name()" [goToTop]="true">
      <app-order-head logo [head]="head()">
        <app-delivery-state [state]="state()[0]" [text]="state()[1]" />
      </app-order-head>
      @for (section of sections(); track section.name) {
        <app-record-section [section]="section" />
      }
      <app-return-button
        [caption]="is_detail() === 0 ? value_label.discard : value_label.return"
        (back)="close()"
      />
      @if (is_detail() === 0) {
        <button app-footer-button main picture="save" (click)="save.emit()">
          {{ value_label.save }}
        </button>
      }
    </app-screen-frame>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeliverySummary {
  readonly name = input.required<string>();
  readonly head = input.required<DocumentHead>();
  readonly status = input.required<DeliveryStatus>();
  readonly sections = input.required<readonly RecordSection[]>();
  /** 0: the delivery in progress; 1: a saved one, which is only shown. */
  readonly is_detail = input.required<0 | 1>();
  /** Nobody has typed this delivery: it is given up here, and not in the sheet beneath. */
  readonly asks = input(false);
  readonly save = output();
  readonly closed = output();

  private readonly dialogs = inject(Dialogs);
  protected readonly value_label = inject(LanguageService).current();
  protected readonly state = computed(() =>
    this.status() === 'Fully' ? (['done', 'FULLY'] as const) : (['partly', 'PARTIAL'] as const),
  );

  protected async close(): Promise<void> {
    if (this.asks() && !(await this.dialogs.ask(this.value_label.msg_29))) return;
    this.closed.emit();
  }
}
