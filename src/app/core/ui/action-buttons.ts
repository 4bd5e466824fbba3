import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The footer of a panel that offers many things: its `main` button at full width, the others below. */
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
