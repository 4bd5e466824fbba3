/*
 * Shows a purchase order as a card: state badge, head, sections and totals, all handed in ready to
 * display. The badge is one template with two possible places. By default it stands before the
 * button, so a tap on it emits nothing; with whole it moves inside and belongs to the tap area.
 * The card keeps no state of its own: a tap is only reported, and the parent changes the inputs
 * and may then call reveal().
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  Injector,
  input,
  output,
} from '@angular/core';

import { AmountRows, type AmountRow } from '../core/ui/amount-rows';
import { Icon } from '../core/ui/icon';
import type { DocumentHead } from '../sales/document-head';
import { OrderHead } from '../sales/order-head';
import type { RecordSection } from '../sales/record-section';
import { RecordSectionBox } from '../sales/record-section-box';
import type { OrderState } from './order-state';
import { OrderStateBadge } from './order-state-badge';

/** A purchase order in the list of an outlet or a depot. All of it below its state is one button. */
@Component({
  selector: 'app-order-card',
  imports: [AmountRows, Icon, OrderStateBadge, NgTemplateOutlet, OrderHead, RecordSectionBox],
  template: `
    @if (!whole()) {
      <ng-container [ngTemplateOutlet]="badge" />
    }
    <button type="button" (click)="tapped.emit()">
      @if (whole()) {
        <ng-container [ngTemplateOutlet]="badge" />
      }
      <app-icon name="options" />
      <app-order-head [head]="head()" />
      @for (section of sections(); track section.name) {
        <app-record-section [section]="section" />
      }
      <app-amount-rows [rows]="totals()" />
    </button>
    <ng-template #badge>
      @if (state(); as state) {
        <app-order-state [state]="state.state" [text]="state.text" [marked]="state.isDelivered" />
      }
    </ng-template>
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      scroll-margin: var(--app-gap-m);
      margin: var(--app-gap-m) var(--app-gap-s);
      padding: var(--app-gap-m);
      border-radius: var(--app-corner);
      background: var(--app-surface);
      box-shadow: var(--app-shadow);
    }

    button {
      display: block;
      width: 100%;
      padding: 0;
      background: none;
      color: inherit;
      font: inherit;
      text-align: start;
    }

    /* Beside the state: more can be done with an order than its paper shows. */
    app-icon {
      --icon: 20px;

      position: absolute;
      top: var(--app-gap-m);
      right: var(--app-gap-m);
      color: var(--app-ink-soft);
    }

    app-order-head {
      margin-top: var(--app-gap-s);
    }

    /* Without a state, the sign has that line for itself. */
    button:first-child > app-icon:first-child + app-order-head {
      margin-top: var(--app-gap-l);
    }

    /* The sections lie on the paper of their order. */
    app-record-section {
      margin: var(--app-gap-m) 0 0;
      padding: 0;
      box-shadow: none;
    }

    app-amount-rows:not(:empty) {
      margin-top: var(--app-gap-m);
      padding-top: var(--app-gap-s);
      border-top: 1px solid var(--app-line);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderCard {
  readonly head = input.required<DocumentHead>();
  /** None for a state that the server does not name. */
  readonly state = input<OrderState>();
  /** Its state is part of the button. */
  readonly whole = input(false, { transform: booleanAttribute });
  /**
   * The template tracks sections by name, so a name must not occur twice within a card.
   */
  readonly sections = input<readonly RecordSection[]>([]);
  /**
   * The style draws the dividing line above the totals only if their element has content.
   */
  readonly totals = input<readonly AmountRow[]>([]);
  /**
   * Carries no value; the parent has to know which order the card stands for.
   */
  readonly tapped = output();

  /**
   * The host is what gets scrolled to, because the scroll margin that keeps a gap above the card
   * is set on it.
   */
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Kept because afterNextRender needs an injector, and reveal() is called after construction,
   * outside any injection context.
   */
  private readonly injector = inject(Injector);

  /** Its head comes into sight once it is shown anew: the tap may have been far below, or another above has closed. */
  reveal(): void {
    // Scrolling at once would measure the old layout. After the next render, sections that have
    // opened or closed already have their new height, so the card ends up at the right place.
    afterNextRender(() => this.host.scrollIntoView(), { injector: this.injector });
  }
}
