/*
 * Draws the home that both superior modes share: a tile to begin the work, one for saved tasks
 * with its count, and one that leads to individual work. The parent screen gives the texts, the
 * picture, the count and the marker, and decides what the first two tiles do by listening to begin
 * and openSaved. The third is handled here, as it is the same for both modes. Each time the screen
 * is in front, it starts the badge poll and stores the parent's marker.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { whenInFront } from '../core/screen/when-in-front';
import { AppState } from '../core/state/app-state';
import { Store } from '../core/store/store';
import type { PictureName } from '../core/ui/pictures';
import { ScreenFrame } from '../core/ui/screen-frame';
import { Tile } from '../core/ui/tile';
import { savedTasks } from '../home/badge-counts';
import { PendingWorkBadgePoll } from '../home/pending-work-badge-poll';
import { RetentionPanel } from '../home/retention-panel';

/** The home of a superior who works with representatives: what the mode is for, what is saved, and the way out. */
@Component({
  selector: 'app-superior-home',
  imports: [RetentionPanel, ScreenFrame, Tile],
  template: `
    <app-screen-frame [name]="name()" [heading]="heading()">
      <div class="home">
        <div class="first">
          <app-outlet-retention [caption]="value_label.outlet_retention" />
          <button
            app-tile
            [picture]="picture()"
            [caption]="caption()"
            (click)="begin.emit()"
          ></button>
        </div>
        <button
          app-tile
          picture="save"
          [caption]="[value_label.saved, value_label.task]"
          [count]="saved()"
          (click)="openSaved.emit()"
        ></button>
        <button
          app-tile
          picture="workIndividual"
          [caption]="[value_label.work, value_label.individual]"
          (click)="openWorkIndividual()"
        ></button>
      </div>
    </app-screen-frame>
  `,
  styleUrl: '../home/home-tiles.css',
  styles: `
    :host {
      display: contents;
    }

    .home {
      grid-template-rows: min-content;
      grid-auto-rows: min-content;
      align-content: start;
    }

    /* The three of them fill the screen. */
    .home button {
      min-height: clamp(112px, 23vh, 170px);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SuperiorHome {
  readonly name = input.required<string>();
  readonly heading = input.required<string>();
  /** The tile with which the work begins. */
  readonly picture = input.required<PictureName>();
  /**
   * A list of words instead of one string, as the tiles here take their captions in parts.
   */
  readonly caption = input.required<readonly string[]>();
  /** How much of this mode waits to be sent. */
  readonly saved = input.required<number>();
  /** The work-with marker that the phone keeps: 2 stands for a review. */
  readonly marker = input.required<1 | 2>();
  /**
   * The tap is only passed on: one parent opens a list of outlets with it, the other the code
   * scanner.
   */
  readonly begin = output<void>();
  readonly openSaved = output<void>();

  private readonly navigation = inject(Navigation);
  private readonly poll = inject(PendingWorkBadgePoll);
  private readonly store = inject(Store);
  protected readonly value_label = inject(LanguageService).current();

  constructor() {
    // The marker is read inside the callback, not in the constructor's own body: Angular throws
    // when a required input is read before the parent has set it, and that hasn't happened yet
    // while the constructor runs.
    whenInFront(() => {
      this.poll.start(savedTasks);
      // Written here and not on a tap, so that the stored marker matches the home on show:
      // WorkReviewHomeScreen gives 2 and WorkWithHomeScreen gives 1.
      this.store.write('is_optionworkwith', this.marker());
    });
  }

  /**
   * Both steps stand in the callback of withLogin, so the mode and the screen change together or
   * not at all.
   */
  protected openWorkIndividual(): Promise<void> {
    return this.navigation.withLogin(() => {
      // Set before the navigation, so that the next screen already finds the new value when it is
      // created.
      AppState.optionworkreview = '';
      return this.navigation.root('IndividualWorkHomeScreen');
    });
  }
}
