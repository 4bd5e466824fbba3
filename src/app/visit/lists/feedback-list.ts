/*
 * Lists the feedback questions, each with the face and note of its answer, and emits the whole
 * question when a row is tapped. The questions are taken from AppState.dataInfo once, while the
 * answers come from the visit's sections and are joined to them by id. A new search text or a
 * refresh of the sections builds the rows again.
 */
import { ChangeDetectionStrategy, Component, computed, inject, output } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { AppState } from '../../core/state/app-state';
import { TextSearch } from '../../core/text/text-search';
import { EndlessList } from '../../core/ui/endless-list';
import { ListRow } from '../../core/ui/list-row';
import { RatingFaceIcon } from '../../core/ui/rating-face-icon';
import { entries } from '../../records/keyed';
import type { CodedChoice } from '../../records/lookups';
import { OutletVisit } from '../outlet-visit';
import { ListFilter } from '../../products/list-filter';
import { NothingFound } from '../../products/nothing-found';
import { VisitRow } from '../../products/visit-row';

const search = new TextSearch<CodedChoice>(({ name, code }) => [name, code]);

/** The questions to the outlet, with its answers. */
@Component({
  selector: 'app-feedback-list',
  imports: [EndlessList, ListRow, NothingFound, RatingFaceIcon, VisitRow],
  template: `
    <app-endless-list [order]="filter.order()">
      <button
        *appRow="let row of feedbacks(); key: 'id'"
        app-visit-row
        [heading]="row.topic.name"
        [group]="row.topic.code"
        (click)="opened.emit(row.topic)"
      >
        <app-rating-face-icon [rating]="row.answer?.status" />
        <span>{{ row.answer?.note }}</span>
      </button>
    </app-endless-list>
    @if (!feedbacks().length) {
      <app-nothing-found [what]="value_label.feedback" />
    }
  `,
  styleUrl: './visit-list.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeedbackList {
  readonly opened = output<CodedChoice>();

  private readonly visit = inject(OutletVisit);
  protected readonly filter = inject(ListFilter);
  protected readonly value_label = inject(LanguageService).current();
  /**
   * Entries are reduced to their values, since the row finds its answer by the question's own id
   * and not by the key here.
   */
  private readonly topics = entries(AppState.dataInfo?.feedback).map(([, topic]) => topic);
  /**
   * Question 5 takes the answer under `_5`, the key form that the rating dialog also uses. An
   * unanswered question stays in the list with an undefined answer, which the template reads with
   * `?.`.
   */
  protected readonly feedbacks = computed(() => {
    const { feedback } = this.visit.sections();
    return this.topics
      .filter(search.finds(this.filter.text()))
      .map((topic) => ({ id: topic.id, topic, answer: feedback[`_${topic.id}`] }));
  });
}
