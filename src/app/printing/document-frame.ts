import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  viewChild,
} from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { afterPaint } from '../core/screen/after-paint';
import { FooterButton } from '../core/ui/footer-button';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import type { DocumentHead } from '../sales/document-head';
import { DocumentLogo } from '../sales/document-logo';
import { DocumentImagePrinter, type PrintTexts } from './document-image-printer';

/**
 * A document as a sheet of paper, with the buttons to print it and to close it; further footer buttons stand
 * between them. What is printed is exactly the sheet. Its lines are the content.
 */
@Component({
  selector: 'app-document-frame',
  imports: [DocumentLogo, FooterButton, ReturnButton, ScreenFrame],
  templateUrl: './document-frame.html',
  styleUrl: './document.css',
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentFrame {
  readonly head = input.required<DocumentHead>();
  readonly texts = input.required<PrintTexts>();
  /** Whether all of its content is there; only then it is printed. */
  readonly isWhole = input(true);
  readonly largeLogo = input(false, { transform: booleanAttribute });

  protected readonly printer = inject(DocumentImagePrinter);
  protected readonly value_label = inject(LanguageService).current();
  private readonly destroyed = inject(DestroyRef);
  private readonly sheet = viewChild.required<ElementRef<HTMLElement>>('sheet');

  protected async print(): Promise<void> {
    while (!this.isWhole()) {
      await afterPaint();
      // Closed meanwhile.
      if (this.destroyed.destroyed) return;
    }
    await this.printer.print(this.sheet().nativeElement, this.texts());
  }
}
