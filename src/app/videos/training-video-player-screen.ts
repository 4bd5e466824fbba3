import { ChangeDetectionStrategy, Component, inject, signal, viewChild } from '@angular/core';

import { failureOf } from '../core/failure';
import { LanguageService } from '../core/labels/language-service';
import { twoLines } from '../core/labels/titles';
import { MediaFiles } from '../core/media/media-files';
import { Navigation } from '../core/navigation/navigation';
import { Dialogs } from '../core/overlays/dialogs';
import { markup } from '../core/overlays/markup';
import { AppState } from '../core/state/app-state';
import { Store } from '../core/store/store';
import { EmptyState } from '../core/ui/empty-state';
import { FooterButton } from '../core/ui/footer-button';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { fileMissing, Files } from '../platform/files';
import { valuesOf } from '../records/keyed';
import { videoKey, type DownloadedVideo } from '../records/training-video';
import { VideoPlayer, type Film } from './video-player';
import { VideoRow } from './video-row';

/** Plays the training videos that are on the phone, one after the other. */
@Component({
  selector: 'page-play-videos',
  imports: [EmptyState, FooterButton, ReturnButton, ScreenFrame, VideoPlayer, VideoRow],
  templateUrl: './training-video-player-screen.html',
  styleUrl: './training-video-player-screen.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TrainingVideoPlayerScreen {
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly files = inject(Files);
  private readonly media = inject(MediaFiles);
  private readonly store = inject(Store);
  protected readonly value_label = inject(LanguageService).current();
  protected readonly heading = twoLines(this.value_label, 'videos', 'list');

  /** Undefined until the screen is in front for the first time. */
  protected readonly videos_list = signal<DownloadedVideo[] | undefined>(undefined);
  protected readonly film = signal<(Film & { video: DownloadedVideo }) | undefined>(undefined);
  protected readonly isFull = signal(false);
  protected readonly repeats = signal(false);
  protected readonly toggle_autoplay = signal(true);
  /** The place of the video in the player. */
  protected readonly marked = signal<number | undefined>(undefined);
  /** That of the one that has played last, and whether it has come to its end. */
  private current_index?: number;
  private hasEnded = false;
  /** The last one that was to be loaded. */
  private wanted?: DownloadedVideo;
  private readonly player = viewChild(VideoPlayer);

  /** The screens above may have brought new videos. */
  ionViewWillEnter(): void {
    const videos = valuesOf(AppState.dataInfo?.videos_list);
    videos.forEach((video, index) => (video.index = index));
    this.videos_list.set(videos);
    this.current_index = undefined;
    this.hasEnded = false;
    if (videos[0]) void this.load_video_play(videos[0], false);
  }

  /** Nothing may begin to play beneath another screen. */
  ionViewWillLeave(): void {
    this.wanted = undefined;
    this.film.set(undefined);
  }

  protected click_row_video(video: DownloadedVideo): void {
    if (video.index === this.current_index) return;
    this.player()?.rewind();
    void this.load_video_play(video, true);
  }

  protected noteStart(): void {
    this.current_index = this.film()?.video.index;
    this.hasEnded = false;
  }

  protected noteEnd(): void {
    this.hasEnded = true;
    this.goOn();
  }

  protected click_repeat_video(): void {
    this.repeats.update((repeats) => !repeats);
    this.switchAutoplay(!this.repeats());
  }

  protected switchAutoplay(isOn: boolean): void {
    this.toggle_autoplay.set(isOn);
    this.goOn();
  }

  protected async delete(video: DownloadedVideo): Promise<void> {
    this.player()?.pause();
    if (!(await this.dialogs.ask('Do you want to delete this video?'))) return;
    delete AppState.dataInfo?.videos_list?.[videoKey(video)];
    // A full phone can store the rest only when the files are gone.
    await this.media.discardFilesOf(video);
    this.store.save('dataInfo', 'videos_list');
    await this.navigation.root('TrainingVideoPlayerScreen');
  }

  protected click_return(): Promise<void> {
    return this.navigation.goHome();
  }

  protected download_videos(): Promise<void> {
    return this.navigation.push('VideoDownloadScreen');
  }

  /** What is switched on after the end of a video acts as it would have at the end. */
  private goOn(): void {
    if (!this.hasEnded) return;
    const videos = this.videos_list()!;
    const hasOthers = videos.length > 1;
    if (hasOthers) this.player()?.rewind();
    if (this.repeats()) this.player()?.play();
    else if (hasOthers && this.toggle_autoplay()) {
      const next = (this.current_index! + 1) % videos.length;
      void this.load_video_play(videos[next]!, true);
    }
  }

  private async load_video_play(video: DownloadedVideo, plays: boolean): Promise<void> {
    this.wanted = video;
    const { path_sourece_video, file_video_name, path_sourece_img, file_img_name } = video;
    try {
      if (!(await this.files.exists(path_sourece_video, file_video_name))) throw fileMissing;
      const address = await this.files.address(path_sourece_video, file_video_name);
      const poster = await this.files.address(path_sourece_img, file_img_name).catch(() => '');
      // Another one was tapped meanwhile, or another screen opened.
      if (this.wanted === video) this.film.set({ address, poster, plays, video });
    } catch (error) {
      await this.dialogs.alert(markup`File doesn't exist.<br/><br/>(${failureOf(error).message})`);
    }
  }
}
