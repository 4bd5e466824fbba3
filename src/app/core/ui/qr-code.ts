import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { encode } from 'uqr';

/** A text as a QR code, in UTF-8. Nothing is drawn of a text that is too long for one. */
@Component({
  selector: 'app-qr-code',
  template: `
    @if (code(); as code) {
      <svg role="img" aria-label="QR" [attr.viewBox]="code.box" shape-rendering="crispEdges">
        <path [attr.d]="code.path" />
      </svg>
    }
  `,
  styles: `
    :host {
      display: block;
      width: 280px;
      max-width: 100%;
      aspect-ratio: 1;
      border-radius: var(--app-corner);
      background: var(--app-surface);
    }

    svg {
      display: block;
      width: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QrCode {
  readonly text = input.required<string>();
  protected readonly code = computed(() => drawn(this.text()));
}

function drawn(text: string): { box: string; path: string } | undefined {
  try {
    const { size, data } = encode(text, { border: 4 });
    const path = data.flatMap((row, y) =>
      row.map((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : '')),
    );
    return { box: `0 0 ${size} ${size}`, path: path.join('') };
  } catch {
    return undefined;
  }
}
