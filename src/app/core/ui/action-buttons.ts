import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Buttons in a panel or a row: the `main` one at full width, others side by side below it. */
@Component({
  selector: 'app-action-buttons',
  template: `<ng-content />`,
  styles: `
    :host {
      display: flex;
      flex: 1;
      flex-wrap: wrap;
      gap: var(--app-gap-s);
      padding: var(--app-gap-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ActionButtons {}
