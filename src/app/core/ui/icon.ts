import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

const lines = {
  tick: 'm5 13 4.5 4.5L19 7',
  cross: 'M7 7l10 10M17 7 7 17',
  top: 'M12 20V5M5 12l7-7 7 7',
  down: 'm7 10 5 5 5-5',
  back: 'm14 6-6 6 6 6',
  forward: 'm10 6 6 6-6 6',
  options: 'M12 4.25a.75.75 0 1 0 .01 0M12 11.25a.75.75 0 1 0 .01 0M12 18.25a.75.75 0 1 0 .01 0',
  play: 'M8 5v14l11-7z',
  pause: 'M8 5v14M16 5v14',
  repeat: 'm17 3 3 3-3 3M4 11V8a2 2 0 0 1 2-2h14M7 21l-3-3 3-3m13-2v3a2 2 0 0 1-2 2H4',
  enlarge: 'M4 9V4h5m6 0h5v5m0 6v5h-5m-6 0H4v-5',
  reduce: 'M9 4v5H4m16 0h-5V4m0 16v-5h5M4 15h5v5',
};

export type IconName = keyof typeof lines;

/** A sign in the colour of the text around it. What it means, the button or the mark that it is in has to say. */
@Component({
  selector: 'app-icon',
  template: `<svg viewBox="0 0 24 24"><path [attr.d]="line()" /></svg>`,
  host: { 'aria-hidden': 'true' },
  styles: `
    :host {
      --icon: 24px;

      display: inline-grid;
      flex: none;
      width: var(--icon);
    }

    svg {
      fill: none;
      stroke: currentcolor;
      stroke-width: 2.5;
      stroke-linecap: round;
      stroke-linejoin: round;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Icon {
  readonly name = input.required<IconName>();
  protected readonly line = computed(() => lines[this.name()]);
}
