import { ChangeDetectionStrategy, Component, computed, input, linkedSignal } from '@angular/core';

const noPhoto = 'assets/images/bg_login_page.jpg';

/** The photo of a place on the server. Without one, or without a connection, it is a picture of none. */
@Component({
  selector: 'app-place-photo',
  template: `<img [src]="shown()" alt="" (error)="isMissing.set(true)" />`,
  styles: `
    :host {
      display: block;
      height: 120px;
      margin-top: var(--app-gap-m);
      overflow: hidden;
      border-radius: var(--app-corner);
      background: var(--app-line);
    }

    img {
      display: block;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlacePhoto {
  readonly address = input<string>();
  protected readonly isMissing = linkedSignal({
    source: this.address,
    computation: () => false,
  });
  protected readonly shown = computed(() => (!this.isMissing() && this.address()) || noPhoto);
}
