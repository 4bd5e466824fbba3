import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  viewChild,
} from '@angular/core';

import type { Failure } from '../core/failure';
import { LanguageService } from '../core/labels/language-service';
import { PhotoAndVoice } from '../core/media/photo-and-voice';
import { EmptyState } from '../core/ui/empty-state';
import { Figure } from '../core/ui/figure';
import { NoteField } from '../core/ui/note-field';
import { RatingFace } from '../core/ui/rating-face';
import { RatingFaceIcon } from '../core/ui/rating-face-icon';
import type { ReviewedVisit } from '../records/outlet-to-review';
import type { ReviewKind, ReviewVerdict } from '../records/work-review';
import { reviewTable } from './review-table';

/** One kind of what a visit has recorded, and the superior's verdict on it. Without any record there is none. */
@Component({
  selector: 'app-review-slide',
  imports: [EmptyState, Figure, NoteField, PhotoAndVoice, RatingFace, RatingFaceIcon],
  templateUrl: './review-slide.html',
  styleUrls: ['../core/ui/table.css', './review-slide.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReviewSlide {
  readonly kind = input.required<ReviewKind>();
  readonly visit = input<ReviewedVisit>();
  /** The verdict of a review that goes on. */
  readonly begun = input<ReviewVerdict>();

  protected readonly value_label = inject(LanguageService).current();
  protected readonly voiceLabels = { recording: 'recording voice feedback' };
  protected readonly noPhoto = ({ message }: Failure) =>
    message || this.value_label.unable_open_camera;

  protected readonly title = computed(() =>
    this.kind()
      .title.map((label) => this.value_label[label])
      .join('/'),
  );
  protected readonly table = computed(() => {
    const table = reviewTable(this.visit() ?? {}, this.kind().key);
    return table.rows.length ? table : undefined;
  });
  /** A copy: what is stored of the unfinished review names its files until it is stored anew. */
  protected readonly entry = computed(() => this.begun() && { ...this.begun()! });
  readonly status = linkedSignal(() => this.begun()?.status ?? 0);
  protected readonly note = linkedSignal(() => this.begun()?.note ?? '');
  private readonly media = viewChild(PhotoAndVoice);
  private readonly face = viewChild('face', { read: ElementRef<HTMLElement> });

  /** Anything is entered. */
  readonly hasAny = computed(() => Boolean(this.status() || this.note() || this.media()?.hasAny()));

  isUnrated(): boolean {
    return this.table() !== undefined && !this.status();
  }

  /** The verdict with its files where they lie now. */
  soFar(): ReviewVerdict | undefined {
    const media = this.media()?.soFar();
    return media && { status: this.status(), note: this.note(), ...media };
  }

  /** The verdict as it is saved. */
  async keep(): Promise<ReviewVerdict | undefined> {
    const media = await this.media()?.keep();
    return media && { status: this.status(), note: this.note(), ...media };
  }

  letGo(): void {
    this.media()?.letGo();
  }

  showFace(): void {
    this.face()?.nativeElement.scrollIntoView({ behavior: 'smooth', block: 'center' });
  }
}
