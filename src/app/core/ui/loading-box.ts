import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** The full-screen waiting box: the app's icon, a bar and the product's name, letter by letter. */
@Component({
  selector: 'app-loading-box',
  template: `
    <div
      class="loading-box"
      role="progressbar"
      aria-label="Velmora"
      [attr.aria-valuenow]="percent()"
    >
      <div
        class="loading-bar"
        [class.measured]="percent() !== undefined"
        [style.--done.%]="percent()"
      ></div>
      <ul aria-hidden="true">
        @for (letter of 'Velmora'; track $index) {
          <li>{{ letter }}</li>
        }
      </ul>
    </div>
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      min-height: 100%;
      padding: var(--app-gap-l);
      background: var(--app-ground);
    }

    ul {
      display: flex;
      gap: var(--app-gap-s);
      margin: var(--app-gap-xs) 0 0;
      padding: 0;
      list-style: none;
      color: var(--app-primary-dark);
      font-size: var(--app-text-l);
      font-weight: 600;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadingBox {
  /** From 0 to 1; without it the bar only moves. */
  readonly progress = input<number>();

  protected percent(): number | undefined {
    const progress = this.progress();
    return progress === undefined ? undefined : Math.round(progress * 100);
  }
}
