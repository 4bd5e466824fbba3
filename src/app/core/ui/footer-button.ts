import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { AppState } from '../state/app-state';

/**
 * A button of a screen's footer: a coloured picture above its caption. The buttons of one footer share
 * its width. Use it on a plain button: <button app-footer-button footer picture="..." (click)="...">.
 */
@Component({
  selector: 'button[app-footer-button]',
  template: `
    <img [src]="folder + picture()" alt="" width="28" height="28" />
    <span><ng-content /></span>
  `,
  host: { type: 'button' },
  styles: `
    :host {
      flex: 1 1 0;
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      gap: 2px;
      min-width: 0;
      min-height: 60px;
      padding: 6px 4px;
      background: none;
      color: var(--app-ink);
      font-size: var(--app-text-s);
      font-weight: 600;
      line-height: 1.4;
    }

    :host(:active) {
      background: var(--app-primary-pale);
    }

    /* A hidden button keeps its place, so that the others do not jump when it comes. */
    :host([hidden]) {
      display: flex;
      visibility: hidden;
    }

    :host(:disabled) {
      opacity: 0.5;
    }

    span {
      max-width: 100%;
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    span::first-letter {
      text-transform: uppercase;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FooterButton {
  /** The picture's file name. */
  readonly picture = input.required<string>();
  protected readonly folder = AppState.basePathIconBtnEvent;
}
