import type { NamedVoiceNote } from '../../records/visit';

/** How a record names its voice note. */
export interface VoiceNote {
  path_voice: string;
  file_name_voice: string;
  /** In whole seconds. */
  duration_voice: number;
}

/** How most records say that they have none. */
export const noVoiceNote: Readonly<VoiceNote> = {
  path_voice: '',
  file_name_voice: '',
  duration_voice: 0,
};

/** How returned products and promotions say so. */
export const blankVoiceNote = { path_voice: '', file_name_voice: '', duration_voice: '' } as const;

/** The voice note of a stored record, whose members are empty when it has none. */
export function voiceNoteOf(
  record: { [Member in keyof VoiceNote]?: unknown } | null | undefined,
): VoiceNote | undefined {
  const { path_voice, file_name_voice, duration_voice } = record ?? {};
  if (!path_voice || !file_name_voice) return undefined;
  return {
    path_voice: String(path_voice),
    file_name_voice: String(file_name_voice),
    duration_voice: Number(duration_voice) || 0,
  };
}

/** Takes the voice note out of a record that the user may leave as it is otherwise. */
export function forgetVoiceNote(record: NamedVoiceNote | undefined): void {
  if (record) Object.assign(record, noVoiceNote);
}

/** Seconds as the controls show them: a full minute is 00:60. */
export function voiceTime(seconds: number): string {
  return `00:${String(seconds).padStart(2, '0')}`;
}
