import { ChangeDetectionStrategy, Component } from '@angular/core';

/**
 * The bar at the foot of a screen or panel. Up to four buttons share one row, more of them two: none is out of
 * sight. Frames and panels have one.
 */
@Component({
  selector: 'app-footer-bar',
  template: `<ng-content />`,
  styles: `
    :host {
      display: flex;
      flex: none;
      flex-wrap: wrap;
      gap: var(--app-gap-xs);
      padding: var(--app-gap-xs);
      padding-bottom: calc(var(--app-gap-xs) + env(safe-area-inset-bottom));
      background: var(--app-surface);
      box-shadow: 0 -1px 0 var(--app-line);
      animation: comes step-end;
      animation-duration: 0.3s !important;
    }

    /* A tap on what was there before must not save, send or check in. */
    @keyframes comes {
      from {
        pointer-events: none;
      }
    }

    :host(:empty) {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FooterBar {}
