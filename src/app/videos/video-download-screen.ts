/*
 * Asks the server for its training videos and lists those that have a source and are not stored on
 * the phone. A row leaves the list when its video has been downloaded, either here or in the
 * preview. The preview hands the id back through `AppState.id_videos_downloaded`, which is read
 * each time this screen comes to the front, so the field has to be cleared before a new round.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit, signal } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { markup, ownMarkup } from '../core/overlays/markup';
import { ServerCalls } from '../core/server/server-calls';
import type { ServerReply } from '../core/server/server-client';
import { AppState } from '../core/state/app-state';
import { SecondsTohhmmss } from '../core/text/dates';
import { bytesToSize } from '../core/text/money';
import { EmptyState } from '../core/ui/empty-state';
import { MainButton } from '../core/ui/main-button';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { SuccessPanel, type SuccessMessage } from '../core/ui/success-panel';
import { valuesOf, type Collection, type Value } from '../records/keyed';
import { videoKey, type VideoEntry } from '../records/training-video';
import { downloaded, VideoDownload } from './video-download';
import { VideoRow } from './video-row';

/** The training videos of the server that are not on the phone yet. */
@Component({
  selector: 'page-modaldownloadvideos',
  imports: [EmptyState, MainButton, ReturnButton, ScreenFrame, SuccessPanel, VideoRow],
  templateUrl: './video-download-screen.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VideoDownloadScreen implements OnInit {
  private readonly calls = inject(ServerCalls);
  private readonly videos = inject(VideoDownload);
  private readonly navigation = inject(Navigation);
  protected readonly value_label = inject(LanguageService).current();

  /** Undefined until it has come. */
  protected readonly video_list = signal<VideoEntry[] | undefined>(undefined);
  protected readonly hasFailed = signal(false);
  protected readonly success = signal<SuccessMessage | undefined>(undefined);

  ngOnInit(): void {
    // An id left from an earlier visit must not take a row out of the new list.
    AppState.id_videos_downloaded = '';
    void this.load_videos_from_server();
  }

  /** The preview above may have downloaded one of them. */
  ionViewWillEnter(): void {
    // On a first entry before the reply there is no list yet, and `hide` leaves it undefined.
    this.hide(AppState.id_videos_downloaded);
  }

  protected async load_videos_from_server(): Promise<void> {
    const { msg_4 } = this.value_label;
    const reply = await this.calls.send({
      operation: { event_post: 'api_getdata_videos', namedIn: 'address' },
      failure: ({ status }) => markup`${ownMarkup(msg_4)}<br/>(${status})`,
    });
    // Without a reply only the failure is noted: a list that came earlier stays as it is.
    this.hasFailed.set(!reply);
    if (reply) this.video_list.set(offered(reply));
  }

  protected play_video(data: VideoEntry): Promise<void> {
    return this.navigation.push('VideoPreviewScreen', { data });
  }

  protected async download_video(video: VideoEntry): Promise<void> {
    // The row stays unless the download was kept, so the user can try again.
    if (!(await this.videos.download(video))) return;
    this.hide(video.pk_i_id);
    this.success.set(downloaded(this.value_label));
  }

  protected click_return(): Promise<void> {
    AppState.id_videos_downloaded = '';
    return this.navigation.pop();
  }

  private hide(id: Value): void {
    // Ids are compared as text because the preview leaves a string: 5 and '5' are the same video.
    this.video_list.update((list) => list?.filter(({ pk_i_id }) => String(pk_i_id) !== String(id)));
  }
}

function offered({ total_row, data_videos }: ServerReply): VideoEntry[] {
  // The negated test also covers a total that is missing or no number: `Number(undefined)` is NaN,
  // NaN > 0 is false, and the list is empty rather than undefined.
  if (!(Number(total_row) > 0)) return [];
  const onPhone = AppState.dataInfo?.videos_list ?? {};
  // The key has to be built by `videoKey`, as the download stores its entry under the same one. A
  // duration that can't be read as a number counts as 0 seconds.
  return valuesOf(data_videos as Collection<VideoEntry>)
    .filter((video) => video.source && !(videoKey(video) in onPhone))
    .map((video) => ({
      ...video,
      duration_format: SecondsTohhmmss(Number(video.duration) || 0),
      size_format: bytesToSize(Number(video.size)),
    }));
}
