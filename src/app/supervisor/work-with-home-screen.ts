/*
 * Fills the shared superior home for the mode of going along, with the marker 1 and the count of
 * saved ratings. Its first tile reads a code, checks it against the logged-in user, and either
 * tells the fault or opens the rating screen with the code. The count follows the badge poll that
 * the shared home starts.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { oneAtATime } from '../core/one-at-a-time';
import { CodeReader } from '../core/overlays/code-reader';
import { Dialogs } from '../core/overlays/dialogs';
import { markup } from '../core/overlays/markup';
import { viewOf } from '../core/screen/view-of';
import { login } from '../core/state/login';
import { PendingWorkBadgePoll } from '../home/pending-work-badge-poll';
import { faultOfCode } from './rated-visit';
import { SuperiorHome } from './superior-home';

/** The home of a superior who goes along with a representative, and rates the visit whose code he scans. */
@Component({
  selector: 'page-welcome-work-with',
  imports: [SuperiorHome],
  template: `
    <app-superior-home
      [name]="emp_name()"
      [heading]="heading"
      picture="scanCode"
      [caption]="[value_label.scan, value_label.qr_code]"
      [saved]="number_notifi_saved_task_work_with()"
      [marker]="1"
      (begin)="openScanQrCode()"
      (openSaved)="openSavedTask()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WorkWithHomeScreen {
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly reader = inject(CodeReader);
  private readonly poll = inject(PendingWorkBadgePoll);
  private readonly once = oneAtATime();
  protected readonly value_label = inject(LanguageService).current();

  protected readonly heading = `${this.value_label.work} ${this.value_label.with}`.toUpperCase();
  /**
   * Taken from the login, with an empty name when nobody is logged in.
   */
  protected readonly emp_name = viewOf(() => login()?.empname ?? '');
  protected readonly number_notifi_saved_task_work_with = computed(
    () => this.poll.counts().number_notifi_saved_task_work_with,
  );

  protected async openScanQrCode(): Promise<void> {
    // The guard keeps a second tap from opening another reader while one is still at work.
    await this.once(async () => {
      const value_qrcode = await this.reader.read(
        (unable_to_scan, reason) => markup`${unable_to_scan}<br/>(${reason})`,
        this.value_label.msg_84,
      );
      // Asked after the scan, as the login may have changed while the reader was open. With no
      // code or no login, the tap ends without a message.
      const user = login();
      if (value_qrcode === undefined || !user) return;
      // The fault is the key of a label, so value_label[fault] gives its text directly. An empty
      // result means that the code may be rated.
      const fault = faultOfCode(value_qrcode, user);
      if (fault) await this.dialogs.alert(this.value_label[fault]);
      else await this.navigation.root('WorkWithRatingScreen', { value_qrcode });
    });
  }

  protected openSavedTask(): Promise<void> {
    return this.navigation.push('SavedWorkWithRatingsScreen');
  }
}
