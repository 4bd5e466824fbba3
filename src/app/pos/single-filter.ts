import { Injectable, signal } from '@angular/core';

import { ListFilter } from '../products/list-filter';

/** A list is cut by a text, a group or a scanned code: each takes the place of the one before. */
@Injectable()
export class SingleFilter extends ListFilter {
  /** Whether the text is a scanned code. */
  readonly isCode = signal(false);

  override search(text: string): void {
    this.isCode.set(false);
    this.idSkuGroup.set('');
    super.search(text);
  }

  override clickSkuGroup(id: string): void {
    this.search('');
    super.clickSkuGroup(id);
  }

  searchCode(code: string): void {
    this.search(code);
    this.isCode.set(true);
  }
}
