/*
 * Plays a film from its server address and offers to download it. A successful download opens the
 * success panel, and closing that panel leaves the video's id in `AppState`, where the download
 * list picks it up and drops the row.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { AppState } from '../core/state/app-state';
import { FooterButton } from '../core/ui/footer-button';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { SuccessPanel, type SuccessMessage } from '../core/ui/success-panel';
import type { VideoEntry } from '../records/training-video';
import { downloaded, VideoDownload } from './video-download';
import { VideoPlayer, type Film } from './video-player';

/** A training video can be watched here, straight from the server, before it is downloaded. */
@Component({
  selector: 'page-modalplayvideo',
  imports: [FooterButton, ReturnButton, ScreenFrame, SuccessPanel, VideoPlayer],
  templateUrl: './video-preview-screen.html',
  styleUrl: './video-preview-screen.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VideoPreviewScreen {
  readonly data = input.required<VideoEntry>();

  private readonly videos = inject(VideoDownload);
  protected readonly value_label = inject(LanguageService).current();

  /**
   * The player loads afresh for each new object. `computed` hands out the same one until `data`
   * changes, so a download or the panel doesn't interrupt the film. Without `plays` it waits for a
   * tap.
   */
  protected readonly film = computed<Film>(() => ({
    address: this.data().source,
    poster: this.data().image_thumbnail,
  }));
  protected readonly isReady = signal(false);
  protected readonly isFull = signal(false);
  protected readonly success = signal<SuccessMessage | undefined>(undefined);

  constructor() {
    // If the user leaves without a download, no older id may hide a row in the list.
    AppState.id_videos_downloaded = '';
  }

  protected async download_video(): Promise<void> {
    // This text opens the message only when the film fails; a picture that fails has its own.
    const isHere = await this.videos.download(this.data(), 'Unable to download this video.');
    if (isHere) this.success.set(downloaded(this.value_label));
  }

  /** The list below no longer offers the video. */
  protected close_modal_mc(): void {
    this.success.set(undefined);
    // Kept as text, whatever type the id has; the list compares it that way.
    AppState.id_videos_downloaded = String(this.data().pk_i_id);
  }
}
