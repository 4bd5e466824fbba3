import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  input,
  output,
  viewChild,
} from '@angular/core';

import { ignoreSecondTap } from '../second-tap';
import { funGenerateId } from '../text/ids';
import { MainButton } from './main-button';

export interface SuccessMessage {
  title: string;
  message: string;
  button: string;
}

/**
 * Tells over the whole screen that something has succeeded. A screen shows it by giving it a message,
 * and hides it again when its button was tapped; what follows then is the screen's own affair.
 */
@Component({
  selector: 'app-success-panel',
  imports: [MainButton],
  templateUrl: './success-panel.html',
  styleUrl: './success-panel.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SuccessPanel {
  readonly shown = input<SuccessMessage>();
  readonly closed = output<void>();

  /** A new address at each showing starts the animation again. */
  protected readonly picture = computed(
    () => this.shown() && `assets/images/check_bg.gif?v=${funGenerateId()}`,
  );

  private readonly button = viewChild('button', { read: ElementRef<HTMLButtonElement> });

  constructor() {
    // The Enter key would do the screen's work once more, and the keyboard would cover the panel.
    afterRenderEffect(() => this.button()?.nativeElement.focus({ preventScroll: true }));
  }

  protected close(): void {
    ignoreSecondTap();
    this.closed.emit();
  }
}
