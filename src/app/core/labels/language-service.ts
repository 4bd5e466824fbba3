import { Injectable } from '@angular/core';

import { AppState } from '../state/app-state';
import { english } from './english';
import { khmer } from './khmer';
import type { LabelTable } from './label-table';
import { thai } from './thai';

/** The languages in which the app shows its screens. */
export type LanguageCode = 'km' | 'en' | 'th';

/** The stored choice of language; English unless it is one of the three. */
export function languageCodeOf(value: unknown): LanguageCode {
  return value === 'km' || value === 'th' ? value : 'en';
}

/** Holds the label tables; a screen takes the table of the chosen language while it is built. */
@Injectable({ providedIn: 'root' })
export class LanguageService {
  readonly object_languages: Readonly<Record<LanguageCode, LabelTable>> = {
    km: khmer,
    en: english,
    th: thai,
  };

  /** The one table of a language, the same object at every call; none for an unknown code. */
  changeLanguages(code: LanguageCode): LabelTable;
  changeLanguages(code: string): LabelTable | undefined;
  changeLanguages(code: string): LabelTable | undefined {
    return Object.hasOwn(this.object_languages, code)
      ? this.object_languages[code as LanguageCode]
      : undefined;
  }

  /** The table of the chosen language. */
  current(): LabelTable {
    return this.object_languages[languageCodeOf(AppState.dataLanguage.using)];
  }
}
