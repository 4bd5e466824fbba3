import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';

import { readInstallation } from '../core/installation';
import { languageCodeOf } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { ReadAgain } from '../core/overlays/read-again';
import { AppState } from '../core/state/app-state';
import { readDataSet, restoreState } from '../core/store/restore-state';
import { Store } from '../core/store/store';
import { LoadingBox } from '../core/ui/loading-box';

/**
 * The first screen. It restores what the phone has stored and opens the employee's home screen, or
 * sign-in when no complete data set is there. It needs no network.
 */
@Component({
  selector: 'page-splash-screen',
  imports: [LoadingBox],
  templateUrl: './startup-screen.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StartupScreen implements OnInit {
  private readonly store = inject(Store);
  private readonly navigation = inject(Navigation);
  private readonly readAgain = inject(ReadAgain);

  ngOnInit(): void {
    void this.readAgain
      .until(() => this.restore())
      .then((isSignedIn) =>
        isSignedIn ? this.navigation.goHome() : this.navigation.root('SignInScreen'),
      );
  }

  private async restore(): Promise<boolean> {
    const [language] = await Promise.all([this.store.read('dataLanguage'), readInstallation()]);
    AppState.dataLanguage.using = languageCodeOf((language as { using?: unknown })?.using);
    document.documentElement.lang = AppState.dataLanguage.using;
    const set = await readDataSet(this.store);
    if (!set) return false;
    AppState.dataInfo = set;
    // Screens that changed the login record in use must go on changing the one that is stored.
    if (AppState.data_login) AppState.data_login = set.data_login;
    AppState.your_group_id = set.data_login?.group_id ?? '';
    await restoreState(this.store);
    return true;
  }
}
