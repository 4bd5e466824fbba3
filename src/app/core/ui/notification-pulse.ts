import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** A pulsing dot beside a tile or button whose counter is above 0. */
@Component({
  selector: 'app-notification-pulse',
  template: `
    @if (count() > 0) {
      <span></span>
    }
  `,
  host: { 'aria-hidden': 'true' },
  styles: `
    span,
    span::after {
      display: block;
      width: 6px;
      height: 6px;
      border-radius: 50%;
      background: currentcolor;
    }

    span::after {
      content: '';
      animation: pulse 1.4s ease-out infinite;
    }

    @keyframes pulse {
      to {
        opacity: 0;
        transform: scale(2.4);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationPulse {
  readonly count = input.required<number>();
}
