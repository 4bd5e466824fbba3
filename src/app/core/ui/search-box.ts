import {
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  inject,
  input,
  model,
  output,
  viewChild,
} from '@angular/core';

import { LanguageService } from '../labels/language-service';
import { Icon } from './icon';

/** The search field above a list. It reports each change of its text; Enter puts the keyboard away. */
@Component({
  selector: 'app-search-box',
  imports: [Icon],
  templateUrl: './search-box.html',
  styleUrls: ['./text-field.css', './search-box.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchBox {
  readonly text = model('');
  /** Offers a button for reading a code; `scan` tells of its tap. */
  readonly canScan = input(false);
  readonly scan = output<void>();

  protected readonly value_label = inject(LanguageService).current();
  private readonly input = viewChild.required<ElementRef<HTMLInputElement>>('input');

  focus(): void {
    this.input().nativeElement.focus();
  }

  protected clear(): void {
    this.text.set('');
    this.focus();
  }
}
