import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingScreen } from '../../core/ui/coming-screen';
import type { Value } from '../../records/schemes';

/** The check of one material. */
@Component({
  selector: 'page-modalcheckposm',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Material" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PosmMaterialDialog {
  readonly id = input.required<Value>();
  readonly id_brand = input.required<Value>();
}
