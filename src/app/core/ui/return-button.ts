import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
} from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { Subject } from 'rxjs';

import { LanguageService } from '../labels/language-service';
import { Navigation } from '../navigation/navigation';
import { FooterButton } from './footer-button';

/**
 * The footer's button that leads back: to the screen below, or out of a dialog to its opener. A screen that
 * listens to `back` does this itself.
 */
@Component({
  selector: 'app-return-button',
  imports: [FooterButton],
  template: `
    <button app-footer-button picture="return" [main]="main()" [red]="red()" (click)="goBack()">
      {{ caption() }}
    </button>
  `,
  styles: `
    :host {
      display: contents;
    }

    /* It keeps its place, as a hidden footer button does. */
    :host([hidden]) {
      visibility: hidden;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReturnButton {
  readonly caption = input(inject(LanguageService).current().return);
  /** Nothing else is left to do. */
  readonly main = input(false, { transform: booleanAttribute });
  readonly red = input(false, { transform: booleanAttribute });
  private readonly taps = new Subject<void>();
  readonly back = outputFromObservable(this.taps);

  private readonly navigation = inject(Navigation);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected goBack(): void {
    const dialog = this.host.closest('ion-modal');
    if (this.taps.observed) this.taps.next();
    else void (dialog ? dialog.dismiss() : this.navigation.pop());
  }
}
