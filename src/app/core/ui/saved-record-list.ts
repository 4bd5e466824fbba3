import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  output,
  signal,
} from '@angular/core';

import { LanguageService } from '../labels/language-service';
import { UnsentFiles } from '../media/unsent-files';
import { oneAtATime } from '../one-at-a-time';
import { AmountRows, type AmountRow } from './amount-rows';
import { EmptyState } from './empty-state';
import { EndlessList } from './endless-list';
import { ListRow } from './list-row';
import type { PictureName } from './pictures';
import { ReturnButton } from './return-button';
import { SavedRecordRow, type RecordAction, type SavedRecordFace } from './saved-record-row';
import { ScreenFrame } from './screen-frame';
import { SuccessPanel, type SuccessMessage } from './success-panel';

/** A record as its list shows it, with what can be done with it. */
export interface ListedRecord<Action extends string = string> {
  /** Its key in the queue. */
  key: string;
  face: SavedRecordFace;
  left: readonly RecordAction<Action>[];
  right: readonly RecordAction<Action>[];
}

/** What the user wants done with which record. */
export interface ChosenAction<Row extends ListedRecord> {
  action: Row['left'][number]['name'];
  row: Row;
}

/**
 * The whole screen of records that wait to be sent. It does what the user has chosen, one thing at a time, and shows
 * the message that this may give back: a record has arrived. With `totals` it is a report and sends nothing.
 */
@Component({
  selector: 'app-saved-record-list',
  imports: [
    AmountRows,
    EmptyState,
    EndlessList,
    ListRow,
    ReturnButton,
    SavedRecordRow,
    ScreenFrame,
    SuccessPanel,
  ],
  template: `
    <app-screen-frame [heading]="heading()" [goToTop]="true">
      @if (totals().length) {
        <app-amount-rows [rows]="totals()" />
      }
      @if (rows().length) {
        <app-endless-list>
          <app-saved-record-row
            *appRow="let row of rows(); key: 'key'"
            [face]="row.face"
            [left]="row.left"
            [right]="row.right"
            [isNext]="row === next()"
            (act)="perform({ action: $event, row })"
          />
        </app-endless-list>
      } @else {
        <app-empty-state [picture]="picture()">{{ name() }}: 0</app-empty-state>
      }
      <app-return-button [caption]="returnCaption()" />
    </app-screen-frame>
    <app-success-panel [shown]="success()" (closed)="closeSuccess()" />
  `,
  styles: `
    :host {
      display: contents;
    }

    app-amount-rows {
      padding: var(--app-gap-s) var(--app-gap);
      border-bottom: 1px solid var(--app-line);
      background: var(--app-surface);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SavedRecordList<Row extends ListedRecord> implements OnInit {
  readonly heading = input.required<string | readonly string[]>();
  readonly rows = input.required<readonly Row[]>();
  /** What an empty list has none of. */
  readonly name = input.required<string>();
  readonly picture = input.required<PictureName>();
  readonly returnCaption = input(inject(LanguageService).current().return);
  readonly totals = input<readonly AmountRow[]>([]);
  readonly act = input<(chosen: ChosenAction<Row>) => Promise<SuccessMessage | void>>();
  /** The records may be others now. */
  readonly acted = output();
  readonly successRead = output();

  /** The first row that can be sent. */
  protected readonly next = computed(() =>
    this.rows().find(({ left }) => left.some(({ main }) => main)),
  );

  protected readonly success = signal<SuccessMessage | undefined>(undefined);
  private readonly unsent = inject(UnsentFiles);
  private readonly once = oneAtATime();

  ngOnInit(): void {
    // Photos and voice notes of earlier records that did not get through.
    if (!this.totals().length) void this.unsent.send();
  }

  protected async perform(chosen: ChosenAction<Row>): Promise<void> {
    const success = await this.once(async () => this.act()?.(chosen));
    if (success) this.success.set(success);
    this.acted.emit();
  }

  protected closeSuccess(): void {
    this.success.set(undefined);
    this.successRead.emit();
  }
}
