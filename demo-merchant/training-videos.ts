import { readFileSync } from 'node:fs';
import { PICTURE_HOST } from './pictures-address.ts';
import type { Resource } from './send.ts';

/** The films and their pictures lie in the folder "videos", named by their ids. */
const VIDEOS = [
  {
    pk_i_id: '1',
    s_name: 'Fill the shelf from the trolley',
    s_description: 'One product to a row, and the new goods go behind the old ones.',
    duration: '8',
  },
  {
    pk_i_id: '2',
    s_name: 'របៀបរាប់ស្តុកនៅលើធ្នើរ',
    s_description: 'រាប់ម្តងមួយជួរ ពីឆ្វេងទៅស្តាំ មុនពេលអ្នកទទួលការបញ្ជាទិញ។',
    duration: '7',
  },
  {
    pk_i_id: '3',
    s_name: 'Arrive at the outlet, greet the owner and unload the van without blocking the road',
    s_description: 'Park before the shop and carry the boxes in one by one.',
    duration: '10',
  },
];

export function trainingVideos() {
  const data_videos = VIDEOS.map((video) => ({
    ...video,
    source: `${PICTURE_HOST}/videos/${video.pk_i_id}.mp4`,
    image_thumbnail: `${PICTURE_HOST}/videos/${video.pk_i_id}.jpg`,
    size: String(fileOf(video.pk_i_id, 'mp4').length),
    type: 'video/mp4',
  }));
  return { data_videos, total_row: data_videos.length };
}

/** A film or its picture. */
export function videoFile(id: string, ending: string): Resource | undefined {
  if (!VIDEOS.some(({ pk_i_id }) => pk_i_id === id)) return undefined;
  const type = ending === 'mp4' ? 'video/mp4' : 'image/jpeg';
  return { type, content: fileOf(id, ending) };
}

function fileOf(id: string, ending: string): Buffer {
  return readFileSync(new URL(`videos/${id}.${ending}`, import.meta.url));
}
