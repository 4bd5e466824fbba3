import { inject, Injectable } from '@angular/core';

import { Device } from '../platform/device';
import { Files } from '../platform/files';
import { entries, type Keyed } from '../records/keyed';

/** A downloaded training video, as far as its files go. */
interface VideoEntry {
  local_source?: string;
  path_sourece_video: string;
  file_video_name: string;
  image_thumbnail?: string;
  path_sourece_img: string;
  file_img_name: string;
}

/** The files of the downloaded training videos. */
@Injectable({ providedIn: 'root' })
export class VideoFiles {
  private readonly device = inject(Device);
  private readonly files = inject(Files);

  /** Takes the data set's list of videos. A file that cannot be removed only takes up room. */
  async remove(videos_list: unknown): Promise<void> {
    if (this.device.platform === null) return;
    const removals = entries(videos_list as Keyed<VideoEntry> | undefined).flatMap(([, video]) => [
      video.local_source && this.files.remove(video.path_sourece_video, video.file_video_name),
      video.image_thumbnail && this.files.remove(video.path_sourece_img, video.file_img_name),
    ]);
    await Promise.allSettled(removals);
  }
}
