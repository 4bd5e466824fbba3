import { Injectable } from '@angular/core';

import { AppState } from '../state/app-state';
import { english } from './english';
import { khmer } from './khmer';
import type { LabelTable } from './label-table';
import { thai } from './thai';

/** The languages in which the app shows its screens. */
export type LanguageCode = 'km' | 'en' | 'th';

const tables: Readonly<Record<LanguageCode, LabelTable>> = { km: khmer, en: english, th: thai };

/** The stored choice of language; English unless there is a table for it. */
export function languageCodeOf(value: unknown): LanguageCode {
  return isLanguageCode(value) ? value : 'en';
}

/** Holds the label tables; a screen takes the table of the chosen language while it is built. */
@Injectable({ providedIn: 'root' })
export class LanguageService {
  readonly object_languages = tables;

  /** The one table of a language, the same object at every call; none for an unknown code. */
  changeLanguages(code: LanguageCode): LabelTable;
  changeLanguages(code: string): LabelTable | undefined;
  changeLanguages(code: string): LabelTable | undefined {
    return isLanguageCode(code) ? tables[code] : undefined;
  }

  /** The table of the chosen language. */
  current(): LabelTable {
    return tables[languageCodeOf(AppState.dataLanguage.using)];
  }
}

function isLanguageCode(value: unknown): value is LanguageCode {
  return typeof value === 'string' && Object.hasOwn(tables, value);
}
