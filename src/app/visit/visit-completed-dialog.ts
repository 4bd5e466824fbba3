/*
 * Presents the record of a visit that has just been saved. The record comes in as `task`; from it
 * is derived which documents there are, and the same record is passed to the dialog that shows
 * one. On opening, the component also leaves the visit's id in the shared state for the screens
 * behind it.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
} from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { AppState } from '../core/state/app-state';
import { FooterButton } from '../core/ui/footer-button';
import { QrCode } from '../core/ui/qr-code';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import type { VisitRecord } from '../records/visit';
import { hasLine } from '../records/visit-work';

/** Shows the code by which a superior finds a saved visit, and leads to the visit's documents. */
@Component({
  selector: 'page-successful-check-task',
  imports: [FooterButton, QrCode, ReturnButton, ScreenFrame],
  templateUrl: './visit-completed-dialog.html',
  styles: `
    app-qr-code {
      margin: var(--app-gap-l) auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VisitCompletedDialog implements OnInit {
  readonly task = input.required<VisitRecord>();

  private readonly navigation = inject(Navigation);
  protected readonly value_label = inject(LanguageService).current();
  /**
   * Returned goods count as well: a visit with lines in `r_and_o` but none in `order` still has
   * `hasOrder` true.
   */
  protected readonly documents = computed(() => {
    const { order, r_and_o, consignment, order_or_sale } = this.task();
    return {
      isSale: order_or_sale === 'SALE',
      hasOrder: hasLine(order) || hasLine(r_and_o),
      hasConsignment: hasLine(consignment),
    };
  });

  /**
   * Angular sets a required input before this hook. Reading `task` in the constructor would throw.
   */
  ngOnInit(): void {
    // The list of outlets, or the route plan, marks it as visited.
    const { task_id, id_outlet } = this.task();
    // A visit without a task is known by its outlet: task 80 at outlet 7 leaves 80, no task leaves
    // 7.
    AppState.last_outlet_check_task = task_id || id_outlet;
  }

  protected show_po(): Promise<void> {
    return this.navigation.modal('SalesDocumentDialog', { task_info: this.task() });
  }

  protected show_consignment(): Promise<void> {
    return this.navigation.modal('ConsignmentDocumentDialog', { task_info: this.task() });
  }

  protected leave(): Promise<void> {
    // Closing lets the awaited `modal` call in `VisitEnd` go on, which then asks about the next
    // consumer or leaves the visit.
    return this.navigation.close('VisitCompletedDialog', { closed: 1 });
  }
}
