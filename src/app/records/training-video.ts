/** A training video whose files are on the phone. */
export interface TrainingVideo {
  pk_i_id: string;
  s_name: string;
  s_description?: string;
  /** Where the server has the film. */
  source: string;
  /** In seconds, and in bytes. */
  duration?: string | number;
  size?: string | number;
  type?: string;
  duration_format?: string;
  size_format?: string;
  /** Address, folder and name of the film on the phone. */
  local_source?: string;
  path_sourece_video: string;
  file_video_name: string;
  /** The same of its picture. */
  image_thumbnail?: string;
  path_sourece_img: string;
  file_img_name: string;
  /** The place in the player's list. */
  index?: number;
}
