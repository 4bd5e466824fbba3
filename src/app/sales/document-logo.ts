import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  signal,
} from '@angular/core';

import { logoName } from '../core/media/file-names';
import { AppState } from '../core/state/app-state';
import { Device } from '../platform/device';
import { Files } from '../platform/files';

/** The merchant's logo at the head of a document. Without a picture it takes no room. */
@Component({
  selector: 'app-document-logo',
  template: `
    @if (address()) {
      <img
        alt=""
        [class.large]="large() && isMerchants"
        [src]="address()"
        (error)="address.set('')"
      />
    }
  `,
  styles: `
    img {
      display: block;
      height: 30px;
    }

    .large {
      width: 100px;
      height: 100px;
      object-fit: contain;
      object-position: top left;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentLogo {
  readonly large = input(false, { transform: booleanAttribute });
  protected readonly address = signal('');
  /** Without a phone that could keep the merchant's picture, the app's own stands in for it, always small. */
  protected readonly isMerchants = inject(Device).platform !== null;

  constructor() {
    const { merchant_info = {} } = AppState.dataInfo ?? {};
    const files = inject(Files);
    if (!this.isMerchants) this.address.set('assets/images/logo.jpg');
    else if (merchant_info.logo !== '') {
      files.address(files.dataFolder, logoName(merchant_info)).then(
        (address) => this.address.set(address),
        () => undefined,
      );
    }
  }
}
