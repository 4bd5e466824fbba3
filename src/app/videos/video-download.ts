/*
 * Fetches a film and its picture into the data folder and then records them in the stored table of
 * videos. The files get new names, so an earlier download stays usable until the save has
 * succeeded. After that one set of files is surplus, the old or the new, and is discarded. `fetch`
 * reports trouble as text instead of throwing, which lets `download` clean up on every outcome of
 * it.
 */
import { inject, Injectable } from '@angular/core';

import { failureOf } from '../core/failure';
import type { LabelTable } from '../core/labels/label-table';
import { MediaFiles } from '../core/media/media-files';
import { oneAtATime } from '../core/one-at-a-time';
import { Busy, type ShowProgress } from '../core/overlays/busy';
import { Dialogs } from '../core/overlays/dialogs';
import { markup, type Markup } from '../core/overlays/markup';
import { AppState } from '../core/state/app-state';
import { Store } from '../core/store/store';
import { funGenerateId } from '../core/text/ids';
import type { SuccessMessage } from '../core/ui/success-panel';
import { Device } from '../platform/device';
import { FileTransfer } from '../platform/file-transfer';
import { Files } from '../platform/files';
import { videoKey, type DownloadedVideo, type VideoEntry } from '../records/training-video';

const unable = 'Unable to download this video';

/** Brings a training video and its picture to the phone. */
@Injectable({ providedIn: 'root' })
export class VideoDownload {
  private readonly transfer = inject(FileTransfer);
  private readonly files = inject(Files);
  private readonly media = inject(MediaFiles);
  private readonly store = inject(Store);
  private readonly device = inject(Device);
  private readonly busy = inject(Busy);
  private readonly dialogs = inject(Dialogs);
  private readonly once = oneAtATime();

  /**
   * It replaces the same video of an earlier download. Unless the answer is true nothing has changed, and the user
   * has been told why, after the words `failed`.
   */
  download(video: VideoEntry, failed = unable): Promise<boolean | undefined> {
    return this.once(async () => {
      if (this.device.platform === null) {
        await this.dialogs.alert(unable);
        return false;
      }
      // The names are fixed before the transfer, so that even half a download can be found and
      // discarded.
      const entry = this.entryOf(video);
      const problem = await this.busy.run((show) => this.fetch(video, entry, failed, show));
      let replaced: DownloadedVideo | undefined;
      // The save is tried only when both files are there, so no entry is stored for an incomplete
      // pair.
      const isKept =
        problem === '' &&
        (await this.store.saveWork((change) => {
          const videos = AppState.dataInfo?.videos_list;
          const key = videoKey(video);
          // The old entry has to be read before the change overwrites it: its file names are
          // needed for the clean-up.
          replaced = videos?.[key];
          // A new table is built instead of altering the present one, which a failed save has to
          // restore. An existing key keeps its place.
          change.set(['dataInfo', 'videos_list'], { ...videos, [key]: entry });
        }));
      // This waits for the save: discarding the old files earlier would leave nothing to play if
      // it failed. On a first download `replaced` is undefined.
      await this.media.discardFilesOf(isKept ? replaced : entry);
      if (problem) await this.dialogs.alert(problem);
      return isKept;
    });
  }

  private entryOf(video: VideoEntry): DownloadedVideo {
    // One stamp serves both names: 17 would give 17.mp4 and 17.jpg.
    const stamp = funGenerateId();
    const folder = this.files.dataFolder;
    const [film, picture] = [`${stamp}.mp4`, `${stamp}.jpg`];
    // The spread comes first, so the local picture path wins over the server's address, while
    // `source` still names the server.
    return {
      ...video,
      path_sourece_video: folder,
      path_sourece_img: folder,
      file_video_name: film,
      file_img_name: picture,
      local_source: folder + film,
      image_thumbnail: folder + picture,
    };
  }

  /** Gives what the user has to be told, or an empty text when both files are there. */
  private async fetch(
    { source, image_thumbnail, size }: VideoEntry,
    { path_sourece_video: folder, file_video_name, file_img_name }: DownloadedVideo,
    failed: string,
    show: ShowProgress,
  ): Promise<Markup | ''> {
    try {
      await this.transfer.download(source, { folder, name: file_video_name }, (moved, total) => {
        // Where the transfer gives no total, the size from the server's list stands in. With
        // neither, no progress is shown.
        const whole = total || Number(size);
        // 3 of 4 MB gives 0.75. The cap holds the value at 1 when the listed size is smaller than
        // the file.
        if (whole) show(Math.min(1, moved / whole));
      });
      // From here on the film is complete, so a failure caught below has to name the picture.
      failed = 'Unable to download image thum.';
      // A video without a picture counts as failed, and the caller then discards the film, too.
      if (!image_thumbnail) return markup`${failed}(image_thumbnail)`;
      await this.transfer.download(image_thumbnail, { folder, name: file_img_name });
      return '';
    } catch (error) {
      const { message, name } = failureOf(error);
      // An error with an empty message is told by its name.
      return markup`${failed}(${message || name})`;
    }
  }
}

/** What both screens say when a video has come. */
export function downloaded({ dowload_video, complete, ok }: LabelTable): SuccessMessage {
  return { title: dowload_video, message: complete, button: ok };
}
