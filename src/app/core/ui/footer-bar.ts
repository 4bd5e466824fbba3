import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The bar at the foot of a screen or panel, with its buttons beside each other. Frames and panels have one. */
@Component({
  selector: 'app-footer-bar',
  template: `<ng-content />`,
  styles: `
    :host {
      display: flex;
      flex: none;
      gap: var(--app-gap-xs);
      padding: var(--app-gap-xs);
      padding-bottom: calc(var(--app-gap-xs) + env(safe-area-inset-bottom));
      overflow-x: auto;
      background: var(--app-surface);
      box-shadow: 0 -1px 0 var(--app-line);
    }

    :host(:empty) {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FooterBar {}
