import type { StoredFile } from '../../platform/files';

/** The pairs of members, folder and file name, by which records name their photos, voice notes and films. */
const pairs = [
  ['path', 'fileName'],
  ['path', 'name'],
  ['image_path', 'image_name'],
  ['path_image', 'file_name_image'],
  ['url_image_stock', 'image_stock_name'],
  ['url_photo', 'photo_name'],
  ['path_voice', 'file_name_voice'],
  ['path_sourece_video', 'file_video_name'],
  ['path_sourece_img', 'file_img_name'],
] as const;

/** All photos and voice notes that a record or a collection of records names, at any depth. */
export function filesNamedIn(record: unknown): StoredFile[] {
  if (typeof record !== 'object' || record === null) return [];
  const members = record as Record<string, unknown>;
  const own = pairs.flatMap(([folderMember, nameMember]) => {
    const folder = members[folderMember];
    const name = members[nameMember];
    return folder && name && typeof folder === 'string' && typeof name === 'string'
      ? [{ folder, name }]
      : [];
  });
  return [...own, ...Object.values(members).flatMap(filesNamedIn)];
}

/** Takes out of a set all names that are anywhere in a value. */
export function strikeNamed(names: Set<string>, value: unknown): void {
  if (typeof value === 'string') names.delete(value);
  else if (typeof value === 'object' && value !== null) {
    for (const member of Object.values(value)) strikeNamed(names, member);
  }
}
