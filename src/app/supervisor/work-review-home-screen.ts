/*
 * Fills the shared superior home for the review mode. It supplies the name, heading, captions, the
 * marker 2 and the count of saved reviews, and answers the two events by opening the outlet map or
 * the saved list. The count comes from the badge poll, which the shared home starts when it is in
 * front.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { twoLines } from '../core/labels/titles';
import { Navigation } from '../core/navigation/navigation';
import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import { PendingWorkBadgePoll } from '../home/pending-work-badge-poll';
import { SuperiorHome } from './superior-home';

/** The home of a superior who reviews visits outlet by outlet. Every way home leads here until the mode ends. */
@Component({
  selector: 'page-welcome-work-review',
  imports: [SuperiorHome],
  template: `
    <app-superior-home
      [name]="emp_name()"
      [heading]="heading"
      picture="outlet"
      [caption]="outletList"
      [saved]="number_notifi_saved_task_work_review()"
      [marker]="2"
      (begin)="openOutletList()"
      (openSaved)="openSavedTask()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WorkReviewHomeScreen {
  private readonly navigation = inject(Navigation);
  private readonly poll = inject(PendingWorkBadgePoll);
  private readonly value_label = inject(LanguageService).current();

  /**
   * Made once from two labels: Work and Review become WORK REVIEW.
   */
  protected readonly heading = `${this.value_label.work} ${this.value_label.review}`.toUpperCase();
  protected readonly outletList = twoLines(this.value_label, 'outlet', 'list');
  /**
   * Falls back to an empty name while there is no dataInfo, since the shared home requires a
   * string.
   */
  protected readonly emp_name = viewOf(() => AppState.dataInfo?.employee_name ?? '');
  /**
   * Follows the poll's counts by itself, so the tile changes whenever the poll brings a new
   * number.
   */
  protected readonly number_notifi_saved_task_work_review = computed(
    () => this.poll.counts().number_notifi_saved_task_work_review,
  );

  protected openOutletList(): Promise<void> {
    return this.navigation.root('ReviewOutletMapScreen');
  }

  protected openSavedTask(): Promise<void> {
    return this.navigation.push('SavedWorkReviewsScreen');
  }
}
