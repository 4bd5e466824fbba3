import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
} from '@angular/core';

import { ignoreSecondTap } from '../second-tap';
import { FooterBar } from './footer-bar';

/**
 * A panel over the screen it belongs to, with buttons at its foot: see `FooterButton` and `ActionButtons`. What
 * has to stay in sight beside a long content is above them with `aboveFooter`.
 * It is placed beside the screen's frame, inside an @if. Only its own buttons close it: the screen beneath is
 * out of reach of taps, keys and screen readers meanwhile.
 */
@Component({
  selector: 'app-panel',
  imports: [FooterBar],
  template: `
    <section role="dialog" aria-modal="true" tabindex="-1" [attr.aria-label]="title()">
      <h2>{{ title() }}</h2>
      <div class="content"><ng-content /></div>
      <ng-content select="[aboveFooter]" />
      <app-footer-bar>
        <ng-content select="[footer], [app-footer-button], app-return-button, app-action-buttons" />
      </app-footer-bar>
    </section>
  `,
  styleUrl: './panel.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Panel {
  readonly heading = input.required<string | readonly string[]>();
  protected readonly title = computed(() => [this.heading()].flat().join(' '));
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    const destroyed = inject(DestroyRef);
    afterNextRender(() => {
      const before = document.activeElement;
      const covered = besides(this.host).filter((part) => !part.inert);
      for (const part of covered) part.inert = true;
      ignoreSecondTap();
      // Nothing scrolls: to find out whether it must would cost a cheap phone a layout.
      this.host.querySelector('section')!.focus({ preventScroll: true });
      destroyed.onDestroy(() => {
        ignoreSecondTap();
        for (const part of covered) part.inert = false;
        if (before instanceof HTMLElement) before.focus({ preventScroll: true });
      });
    });
  }
}

/** What lies beside the panel, and beside what holds it, within its screen. */
function besides(panel: HTMLElement): HTMLElement[] {
  const page = panel.closest('.ion-page');
  const parts: HTMLElement[] = [];
  for (let inner: Element = panel; page && inner !== page; inner = inner.parentElement!) {
    for (const part of inner.parentElement!.children) {
      if (part !== inner && part instanceof HTMLElement) parts.push(part);
    }
  }
  return parts;
}
