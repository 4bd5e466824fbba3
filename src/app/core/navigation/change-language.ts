import { inject, Injectable } from '@angular/core';

import { languageCodeOf, LanguageService, type LanguageCode } from '../labels/language-service';
import { Dialogs, type OfferedChoice } from '../overlays/dialogs';
import { AppState } from '../state/app-state';
import { Store } from '../store/store';
import { Navigation } from './navigation';

/** The picture of each language's flag. */
export const flags: Record<LanguageCode, string> = {
  km: 'assets/icon/khmer.png',
  en: 'assets/icon/uk.png',
  th: 'assets/icon/thai.png',
};

/** Each in its own words, with the class of its flag. */
const languages: Record<LanguageCode, Pick<OfferedChoice<LanguageCode>, 'text' | 'icon'>> = {
  km: { text: 'ភាសាខ្មែរ', icon: 'icon_flag_khmer' },
  en: { text: 'English', icon: 'icon_flag_uk' },
  th: { text: 'ไทย', icon: 'icon_flag_thai' },
};

/** Lets the user choose the language; the app then starts again from its first screen. */
@Injectable({ providedIn: 'root' })
export class ChangeLanguage {
  private readonly dialogs = inject(Dialogs);
  private readonly store = inject(Store);
  private readonly navigation = inject(Navigation);
  private readonly language = inject(LanguageService);

  async choose(): Promise<void> {
    const value_label = this.language.current();
    const using = languageCodeOf(AppState.dataLanguage.using);
    const code = await this.dialogs.choose<LanguageCode>(
      value_label.change_language,
      value_label.please_select_a_language,
      (Object.keys(languages) as LanguageCode[]).map((value) => ({
        ...languages[value],
        value,
        isChosen: value === using,
      })),
    );
    if (!code) return;
    AppState.dataLanguage.using = code;
    this.store.save('dataLanguage');
    await this.navigation.root('StartupScreen');
  }
}
