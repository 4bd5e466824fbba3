/*
 * Prepares what the printable document of one visit's consignment shows. The visit comes in as an
 * input, the data set and the labels come from the app, and consignmentDocument joins them. The
 * texts serve the questions about Bluetooth and printer set-up that come before printing.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { markup } from '../core/overlays/markup';
import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import type { VisitRecord } from '../records/visit';
import { consignmentDocument } from './consignment-document';
import { DocumentFrame } from './document-frame';
import type { PrintTexts } from './document-image-printer';

/** The document of the goods left on consignment. */
@Component({
  selector: 'page-preview-print-consignment',
  imports: [DocumentFrame],
  templateUrl: './consignment-document-dialog.html',
  styleUrl: './document.css',
  host: { style: '--labels: uppercase' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConsignmentDocumentDialog {
  readonly task_info = input.required<VisitRecord>();

  protected readonly value_label = inject(LanguageService).current();
  /**
   * Worked out in a function, since a required input cannot be read yet while the fields are being
   * set up. Without a data set the document still appears, only without the merchant's details.
   */
  protected readonly shown = viewOf(() =>
    consignmentDocument(this.task_info(), AppState.dataInfo ?? {}, this.value_label),
  );
  /**
   * No lacksPrinter is given, so DocumentImagePrinter falls back to its own English question.
   */
  protected readonly texts: PrintTexts = {
    title: this.value_label.bluetooth_status,
    isOff: this.value_label.msg_45,
    cancel: this.value_label.cancel,
    turnOn: this.value_label.turn_on,
    staysOff: this.value_label.msg_46,
    unknown: (reason) => markup`Error Bluetooth(${reason})`,
    ok: 'OK',
    noConfig: 'Cancel',
    config: 'CONFIG',
  };
}
