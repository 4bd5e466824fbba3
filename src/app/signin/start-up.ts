import { inject, Injectable } from '@angular/core';

import { readInstallation } from '../core/installation';
import { languageCodeOf } from '../core/labels/language-service';
import { ReadAgain } from '../core/overlays/read-again';
import { AppState } from '../core/state/app-state';
import { restoreStart } from '../core/store/restore-state';
import { Store } from '../core/store/store';
import { WholeState } from '../core/store/whole-state';
import { hasMembers } from '../records/keyed';
import { homeOf } from '../records/stored-data-set';

type FirstScreen = 'SignInScreen' | ReturnType<typeof homeOf>;

/** Restores what the phone has stored, without any network, and decides which screen comes first. */
@Injectable({ providedIn: 'root' })
export class StartUp {
  private readonly store = inject(Store);
  private readonly state = inject(WholeState);
  private readonly readAgain = inject(ReadAgain);
  private running?: Promise<FirstScreen>;

  /** While it runs, a further call joins it. */
  firstScreen(): Promise<FirstScreen> {
    this.running ??= this.decide().finally(() => (this.running = undefined));
    return this.running;
  }

  private async decide(): Promise<FirstScreen> {
    const screen = await this.readAgain.until(() => this.restore());
    // What opens over the home needs all of the state, and the home must not wait for it in sight.
    if (hasMembers(AppState.unfinishedWork)) await this.state.ready();
    return screen;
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
