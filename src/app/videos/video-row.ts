/*
 * Draws one video as a sliding row with its picture, name, description, size and duration. The row
 * holds no state of its own: a tap on its face emits `opened`, the button beneath emits `act`, and
 * the parent decides what happens. The same row serves videos on the server and on the phone, as
 * the picture comes from a stored file where there is one and from the thumbnail address
 * otherwise.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { StoredPhoto } from '../core/media/stored-photo';
import { SlideButton } from '../core/ui/slide-button';
import { SlideRow } from '../core/ui/slide-row';
import type { DownloadedVideo, VideoEntry } from '../records/training-video';

/** A training video in a list, with the one thing that can be done with it beneath the row. */
@Component({
  selector: 'app-video-row',
  imports: [SlideButton, SlideRow, StoredPhoto],
  template: `
    <app-slide-row>
      <button class="face" type="button" [attr.aria-current]="isCurrent()" (click)="opened.emit()">
        @if (video().file_img_name; as name) {
          <img appStoredPhoto [folder]="video().path_sourece_img ?? ''" [name]="name" alt="" />
        } @else {
          <img [attr.src]="video().image_thumbnail || null" alt="" loading="lazy" />
        }
        <span class="lines">
          <span class="name clamped">{{ video().s_name }}</span>
          <span class="clamped">{{ video().s_description }}</span>
          <span>{{ video().size_format }} - {{ video().duration_format }}</span>
        </span>
      </button>
      <ng-template #end>
        <button
          app-slide-button
          [picture]="action()"
          [main]="action() === 'download'"
          [red]="action() === 'delete'"
          (click)="act.emit()"
        >
          {{ value_label[action()] }}
        </button>
      </ng-template>
    </app-slide-row>
  `,
  styles: `
    :host {
      display: block;
      border-bottom: 1px solid var(--app-line);
    }

    .face {
      display: flex;
      gap: var(--app-gap-m);
      width: 100%;
      padding: var(--app-gap-m) 0 var(--app-gap-m) var(--app-gap-m);
      background: none;
      color: inherit;
      text-align: start;
    }

    [aria-current='true'] {
      box-shadow: inset 4px 0 var(--app-primary);
    }

    img {
      flex: none;
      width: 96px;
      height: 54px;
      border-radius: var(--app-corner-s);
      background: var(--app-line);
      object-fit: cover;
    }

    .lines {
      flex: 1;
      min-width: 0;
      color: var(--app-ink-soft);
      font-size: var(--app-text-s);
    }

    .name {
      color: var(--app-ink);
      font-size: var(--app-text);
      font-weight: 600;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VideoRow {
  /**
   * The fields of a download are optional. `file_img_name` decides: when it is set the picture is
   * read from its folder, else `image_thumbnail` is used, and an empty address leaves out the
   * `src` attribute.
   */
  readonly video = input.required<VideoEntry & Partial<DownloadedVideo>>();
  /**
   * Serves as picture name, as key into the labels and as the choice of colour: `download` gets
   * the main look, `delete` the red one. Another action would need an entry for each.
   */
  readonly action = input.required<'download' | 'delete'>();
  /**
   * Sets `aria-current`, on which the style hangs the coloured bar at the left edge.
   */
  readonly isCurrent = input(false);
  readonly opened = output<void>();
  /**
   * Emitted at once on the tap; a question such as the one before a deletion is up to the parent.
   */
  readonly act = output<void>();

  protected readonly value_label = inject(LanguageService).current();
}
