/*
 * Runs the form in which each kind of work of a visit gets its verdict on a slide. The slides hold
 * the verdicts; this screen gathers them by kind, either as they stand for the unfinished work or
 * with their files kept for the final record. Saving checks for unrated slides, keeps the files,
 * then writes the record and ends the unfinished work in one change. Discarding ends the
 * unfinished work and drops the files instead. Saving and discarding share one guard, so they
 * can't run across each other.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  type OnInit,
  signal,
  viewChildren,
} from '@angular/core';

import type { ReviewEntryParams } from '../check-in/visit-entry';
import { LanguageService } from '../core/labels/language-service';
import { MediaFiles } from '../core/media/media-files';
import { filesNamedIn } from '../core/media/named-files';
import { Navigation } from '../core/navigation/navigation';
import { oneAtATime } from '../core/one-at-a-time';
import { Dialogs } from '../core/overlays/dialogs';
import { AppState } from '../core/state/app-state';
import { Store } from '../core/store/store';
import { funGetDateTime } from '../core/text/dates';
import { freeId } from '../core/text/ids';
import { FooterButton } from '../core/ui/footer-button';
import { ListRow } from '../core/ui/list-row';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { Slides } from '../core/ui/slides';
import { SuccessPanel, type SuccessMessage } from '../core/ui/success-panel';
import { UnfinishedWork } from '../core/unfinished-work';
import type { ReviewOutletBundle } from '../records/outlet-to-review';
import {
  type FinishedReview,
  firstSlide,
  reviewKinds,
  type ReviewVerdicts,
  workReviewRecord,
} from '../records/work-review';
import { ReviewSlide } from './review-slide';

/** A superior reviews the last visit of a representative at an outlet, kind by kind. */
@Component({
  selector: 'page-modalcheckworkreview',
  imports: [FooterButton, ListRow, ReturnButton, ReviewSlide, ScreenFrame, Slides, SuccessPanel],
  templateUrl: './work-review-form-screen.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WorkReviewFormScreen implements OnInit {
  readonly outlet_id = input.required<string>();
  readonly task_id = input.required<string>();
  readonly lat = input.required<ReviewEntryParams['lat']>();
  readonly long = input.required<ReviewEntryParams['long']>();
  readonly info = input.required<object>();
  readonly objectImageShopSign = input.required<ReviewEntryParams['objectImageShopSign']>();
  readonly OutletListToCheckWorkReview = input<ReviewOutletBundle>();
  /** The verdicts of a review that goes on after the phone has ended the app. */
  readonly unfinished = input<ReviewVerdicts>();

  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly store = inject(Store);
  private readonly media = inject(MediaFiles);
  private readonly unfinishedWork = inject(UnfinishedWork);
  /**
   * One guard for both saveTask and ClickDiscard: a discard must not remove photos while a save is
   * keeping them.
   */
  private readonly once = oneAtATime();
  protected readonly value_label = inject(LanguageService).current();

  protected readonly kinds = reviewKinds;
  /** Without a visit there is nothing to review: all slides are empty. */
  protected readonly visit = computed(() => this.OutletListToCheckWorkReview());
  protected readonly first = computed(() => firstSlide(this.visit()));
  /**
   * A signal query: it is empty until the template has drawn the slides and changes as they come,
   * so whatever is computed from it must cope with an empty list.
   */
  private readonly slides = viewChildren(ReviewSlide);
  protected readonly hasAny = computed(() => this.slides().some((slide) => slide.hasAny()));
  /**
   * A status of 0 counts as not rated. One rated slide is enough here; saveTask looks at each
   * slide by itself.
   */
  protected readonly isRated = computed(() => this.slides().some((slide) => slide.status() > 0));
  protected readonly success = signal<SuccessMessage | undefined>(undefined);

  constructor() {
    // From the start: the photo of the shop's sign is there already.
    effect(() => {
      // The result is dropped on purpose. The call reads the signals of the slides, which makes
      // the effect run again when a verdict changes.
      this.soFar();
      this.unfinishedWork.keepSoon();
    });
  }

  ngOnInit(): void {
    // Registered in ngOnInit because the required inputs are set by then. The callback gives the
    // state at the moment it is called, and undefined without a visit. In unfinished the later
    // spread wins: {a: 1, b: 2} from before and {a: 3} from the slides give {a: 3, b: 2}, so b
    // survives until its slide is there.
    this.unfinishedWork.begin('WorkReviewFormScreen', () => {
      const visit = this.visit();
      return (
        visit && {
          outlet_id: this.outlet_id(),
          task_id: this.task_id(),
          lat: this.lat(),
          long: this.long(),
          info: this.info(),
          objectImageShopSign: this.objectImageShopSign(),
          OutletListToCheckWorkReview: visit,
          // The last slides may still have to come.
          unfinished: { ...this.unfinished(), ...this.soFar() },
        }
      );
    });
  }

  protected async saveTask(): Promise<void> {
    await this.once(async () => {
      // A second tap may come before the panel is seen.
      if (this.success()) return;
      // Before any photo is kept.
      const unrated = this.slides().find((slide) => slide.isUnrated());
      if (unrated) {
        unrated.showFace();
        const title = `Invalid Status On ${unrated.kind().name}`;
        return this.dialogs.alert('Please select Smile or Sad icon.', { title, button: 'OK' });
      }
      // Without a stored record there is no success panel, and the form stays open for another
      // try.
      if (!(await this.save())) return;
      const { work_review: title, successfully: message, ok: button } = this.value_label;
      this.success.set({ title, message, button });
    });
  }

  protected async ClickDiscard(): Promise<void> {
    await this.once(async () => {
      if (!(await this.dialogs.ask(this.value_label.msg_83))) return;
      // Another may have taken the place of a photo with which the review went on.
      const files = filesNamedIn([this.objectImageShopSign(), this.unfinished(), this.soFar()]);
      this.unfinishedWork.discard();
      // Not awaited, so the screen closes without waiting for the files to go.
      void this.media.discardWhenWritten(files);
      await this.navigation.pop();
    });
  }

  protected async close_modal_mc(): Promise<void> {
    this.success.set(undefined);
    // Opened again after a start, the form lies over the home: there no list waits to mark the outlet.
    if (!this.unfinished()) AppState.last_outlet_check_task = this.outlet_id();
    // Each slide lets go before the screen is popped, as the saved record has taken over the work
    // by now.
    for (const slide of this.slides()) slide.letGo();
    await this.navigation.pop();
  }

  /**
   * Gives false when there is no visit or the store didn't save. The files are kept first, outside
   * the change, because that takes time; the change itself then only sets values.
   */
  private async save(): Promise<boolean> {
    const bundle = this.visit();
    if (!bundle) return false;
    // The properties are worked out from top to bottom, so dateTime is taken after kept has
    // finished, not at the tap.
    const review: FinishedReview = {
      outlet_id: this.outlet_id(),
      lat: this.lat(),
      long: this.long(),
      objectImageShopSign: this.objectImageShopSign(),
      bundle,
      cities: AppState.dataInfo?.data_city,
      verdicts: await this.kept(),
      dateTime: funGetDateTime(),
    };
    return this.store.saveWork((change) => {
      // Ends in the same change that adds the record, so the review can't be left both saved and
      // unfinished.
      this.unfinishedWork.end(change);
      // An id is taken if its key exists: with task_5 in the queue, 5 is refused and another is
      // tried. Checked inside the change, against the records as they are at the time of writing.
      const id = freeId((id) => `task_${id}` in AppState.checkedTaskWorkReview);
      change.set(['checkedTaskWorkReview', `task_${id}`], workReviewRecord(review, id));
    });
  }

  /**
   * The verdicts as they stand, keyed by kind. It doesn't wait for anything, so the effect and the
   * unfinished work can call it freely.
   */
  private soFar(): ReviewVerdicts {
    return Object.fromEntries(this.slides().map((slide) => [slide.kind().key, slide.soFar()]));
  }

  /**
   * The same shape as soFar, but waits for each slide to keep what it holds. All slides work at
   * once, and if one fails the whole call fails, so no record is written with a part missing.
   */
  private async kept(): Promise<ReviewVerdicts> {
    const keep = async (slide: ReviewSlide) => [slide.kind().key, await slide.keep()] as const;
    return Object.fromEntries(await Promise.all(this.slides().map(keep)));
  }
}
