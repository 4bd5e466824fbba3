import { inject, Injectable } from '@angular/core';

import { failureOf } from '../core/failure';
import { LanguageService } from '../core/labels/language-service';
import { MediaFiles } from '../core/media/media-files';
import { UnsentFiles } from '../core/media/unsent-files';
import { Navigation } from '../core/navigation/navigation';
import { Busy } from '../core/overlays/busy';
import { Dialogs } from '../core/overlays/dialogs';
import { ReadAgain } from '../core/overlays/read-again';
import { ServerCalls, withStatus } from '../core/server/server-calls';
import { AppState } from '../core/state/app-state';
import { login } from '../core/state/login';
import { Store } from '../core/store/store';
import { keysRemovedAtLogOut } from '../core/store/store-keys';
import { UnfinishedWork } from '../core/unfinished-work';
import { FilterChoices } from '../home/reports/filter-choices';
import { forgetUser } from './former-user';
import { firstUnsentWork } from './unsent-work';

/**
 * The two ways to leave the phone without a user. A log-out is refused while work is unsent; clearing the
 * data is not, but asks three times. Both need the server's consent before anything goes.
 */
@Injectable({ providedIn: 'root' })
export class LogOut {
  private readonly dialogs = inject(Dialogs);
  private readonly language = inject(LanguageService);
  private readonly calls = inject(ServerCalls);
  private readonly busy = inject(Busy);
  private readonly store = inject(Store);
  private readonly navigation = inject(Navigation);
  private readonly unsentFiles = inject(UnsentFiles);
  private readonly media = inject(MediaFiles);
  private readonly readAgain = inject(ReadAgain);
  private readonly filterChoices = inject(FilterChoices);
  private readonly unfinished = inject(UnfinishedWork);

  async logOut(): Promise<void> {
    const value_label = this.language.current();
    const unsent = firstUnsentWork(AppState);
    if (unsent !== undefined) {
      const queue = unsent && ` <b>(${value_label[unsent]})</b>`;
      return this.dialogs.alert(value_label.msg_20 + queue);
    }
    await this.clearAfter(`${value_label.msg_8}<br/>${value_label.msg_9}`, value_label.msg_10);
  }

  async clear_all_data(): Promise<void> {
    const { msg_11, msg_12, msg_13, msg_14, msg_15 } = this.language.current();
    await this.clearAfter(
      `${msg_13}<br/>${msg_12}<br/><br/>${msg_11}`,
      `<b>${msg_14}</b>`,
      `<b>${msg_15}</b>`,
    );
  }

  private async clearAfter(...questions: string[]): Promise<void> {
    for (const question of questions) if (!(await this.dialogs.ask(question))) return;
    await this.clearEverything();
  }

  private async clearEverything(): Promise<void> {
    if (!login()) return;
    const { msg_4, msg_21 } = this.language.current();
    if (!(await this.calls.isConnected())) return this.dialogs.alert(msg_4);
    if (!(await this.mayForgetUnsentFiles())) return;
    const fields = { device_id: AppState.device_id ?? '' };
    const reply = await this.calls.send({
      operation: { event_post: 'logout_post', fields },
      failure: withStatus(msg_21),
    });
    if (!reply) return;
    const isCleared = await this.busy.run(() => this.clear_all_data_app());
    if (isCleared === false) {
      await this.dialogs.alert('Unable to save, please check your storage.');
    }
  }

  /** Photos of records that the server has already taken: only this user can still send them. */
  private async mayForgetUnsentFiles(): Promise<boolean> {
    const count = () => this.readAgain.until(() => this.unsentFiles.count());
    if (!(await count())) return true;
    await this.busy.run(() => this.unsentFiles.sendLast());
    const left = await count();
    if (!left) return true;
    return this.dialogs.ask(
      `Photos and voice notes not sent yet: ${left}<br/>They will be lost.<br/>` +
        this.language.current().msg_9,
    );
  }

  /** All keys go or none; while they are there the user stays signed in and can try again. */
  private async clear_all_data_app(): Promise<boolean> {
    try {
      await this.store.removeAll(keysRemovedAtLogOut);
    } catch (error) {
      console.debug('Log-out', failureOf(error).name);
      return false;
    }
    forgetUser();
    this.filterChoices.forgetUser();
    this.unfinished.forgetUser();
    await this.media.forgetUser();
    await this.navigation.root('StartupScreen');
    return true;
  }
}
