import type { Value } from './keyed';

/** A training video as the server lists it. */
export interface VideoEntry {
  pk_i_id: Value;
  s_name: string;
  s_description?: string;
  /** The film's address; without one the video can be neither watched nor downloaded. */
  source: string;
  image_thumbnail?: string;
  /** In seconds, and in bytes. */
  duration?: Value;
  size?: Value;
  type?: string;
  duration_format?: string;
  size_format?: string;
}

/** One whose files are on the phone. */
export interface DownloadedVideo extends VideoEntry {
  /** Folder and name of the film in one. */
  local_source: string;
  path_sourece_video: string;
  file_video_name: string;
  /** The same of its picture. */
  image_thumbnail: string;
  path_sourece_img: string;
  file_img_name: string;
  /** The place in the player's list. */
  index?: number;
}

/** The key of a video among those on the phone. */
export function videoKey({ pk_i_id }: Pick<VideoEntry, 'pk_i_id'>): string {
  return `_${pk_i_id}`;
}
