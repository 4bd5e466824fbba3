import type { StoredFile } from '../../platform/files';
import type { MerchantSettings } from '../../records/merchant-settings';
import { createFileName, funGenerateId } from '../text/ids';

let last = 0;

/**
 * The time, or the next millisecond that no file has: several photos may be kept within one, and the
 * clock of a phone may be set back.
 */
function freeTime(): Date {
  last = Math.max(funGenerateId(), last + 1);
  return new Date(last);
}

export function newPhotoName(): string {
  return createFileName(freeTime());
}

/** The merchant's logo in the data folder. */
export function logoName({ pk_i_id }: MerchantSettings): string {
  return `${pk_i_id}.jpg`;
}

export function newVoiceNoteName(platform: 'Android' | 'iOS' | null): string {
  return funGenerateId(freeTime()) + (platform === 'iOS' ? '.mp4a' : '.mp3');
}

/** A photo as a record names it; the members are empty when it has none. */
export function photoOf(folder = '', name = ''): StoredFile | undefined {
  return folder && name ? { folder, name } : undefined;
}
