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

/**
 * A panel over the screen it belongs to, with buttons at its foot (elements with the attribute `footer`).
 * It stands beside the screen's frame, inside an @if. Only its own buttons close it: the screen beneath is
 * out of reach of taps, keys and screen readers meanwhile.
 */
@Component({
  selector: 'app-panel',
  template: `
    <section role="dialog" aria-modal="true" tabindex="-1" [attr.aria-label]="lines().join(' ')">
      <h2>
        @for (line of lines(); track $index) {
          <span>{{ line }}</span>
        }
      </h2>
      <div class="content"><ng-content /></div>
      <div class="buttons"><ng-content select="[footer]" /></div>
    </section>
  `,
  styleUrl: './panel.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Panel {
  readonly heading = input.required<string | readonly string[]>();
  protected readonly lines = computed(() => [this.heading()].flat());
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    const destroyed = inject(DestroyRef);
    afterNextRender(() => {
      const before = document.activeElement;
      const page = this.host.closest('.ion-page');
      const covered = [...(page?.children ?? [])].filter(
        (part): part is HTMLElement =>
          part instanceof HTMLElement && !part.inert && !part.contains(this.host),
      );
      for (const part of covered) part.inert = true;
      this.host.querySelector('section')?.focus();
      destroyed.onDestroy(() => {
        for (const part of covered) part.inert = false;
        if (before instanceof HTMLElement) before.focus();
      });
    });
  }
}
