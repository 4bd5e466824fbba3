import { inject, Injectable } from '@angular/core';

import { readInstallation } from '../core/installation';
import { languageCodeOf } from '../core/labels/language-service';
import { ReadAgain } from '../core/overlays/read-again';
import { AppState } from '../core/state/app-state';
import { restoreStart } from '../core/store/restore-state';
import { Store } from '../core/store/store';
import { homeOf } from '../records/stored-data-set';

type FirstScreen = 'SignInScreen' | ReturnType<typeof homeOf>;

/** Restores what the phone has stored, without any network, and decides which screen comes first. */
@Injectable({ providedIn: 'root' })
export class StartUp {
  private readonly store = inject(Store);
  private readonly readAgain = inject(ReadAgain);
  private running?: Promise<FirstScreen>;

  /** While it runs, a further call joins it. */
  firstScreen(): Promise<FirstScreen> {
    this.running ??= this.readAgain
      .until(() => this.restore())
      .finally(() => (this.running = undefined));
    return this.running;
  }

  private async restore(): Promise<FirstScreen> {
    const stored = await this.store.readFirst();
    const language = stored.dataLanguage as { using?: unknown } | undefined;
    AppState.dataLanguage.using = languageCodeOf(language?.using);
    document.documentElement.lang = AppState.dataLanguage.using;
    if (restoreStart(stored)) return homeOf(AppState.dataInfo);
    await readInstallation();
    return 'SignInScreen';
  }
}
