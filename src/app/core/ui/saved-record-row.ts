import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { subStringDate } from '../text/dates';
import { ActionButtons } from './action-buttons';
import { Avatar } from './avatar';
import { DateBlock } from './date-block';
import { FooterButton } from './footer-button';
import type { PictureName } from './pictures';
import { RatingFaceIcon } from './rating-face-icon';
import { SlideButton } from './slide-button';
import { SlideRow } from './slide-row';
import type { WorkState } from './state-mark';

/** What the row of a saved record shows; a line that is empty or left out is not there. */
export interface SavedRecordFace {
  /** "DD-MM-YYYY HH:MM:SS" */
  dateTime?: string;
  /** What was then, below the date; only where the record has another date as well. */
  dateOf?: string;
  /** Is shown below the date and must not be overlooked, such as a shop that was closed. */
  mark?: string;
  /** Who has saved it. */
  employee?: string;
  name: string;
  /** The first letter of the name, in a circle of this colour. */
  first_letter_name?: string;
  bg_color?: string;
  address?: string;
  phone?: string;
  code?: string;
  /** Its kind or state, at the end of the name's line. */
  kind?: string;
  /** The face that was given, at the same place. */
  rating?: number;
  /** With its currency, at the same place. */
  amount?: string;
  /** What tells more about the amount, below it. A state has its colour. */
  note?: string;
  state?: WorkState;
}

/** Something that can be done with a saved record. */
export interface RecordAction<Name extends string = string> {
  name: Name;
  caption: string;
  picture: PictureName;
  /** What the list is for. The first row that has it shows it without a tap. */
  main?: boolean;
  /** Destroys something. */
  red?: boolean;
}

/**
 * A saved record: when it was saved, for whom, and beneath it what can be done with it, if anything. A tap on the
 * row shows all of this.
 */
@Component({
  selector: 'app-saved-record-row',
  imports: [
    ActionButtons,
    Avatar,
    DateBlock,
    FooterButton,
    NgTemplateOutlet,
    RatingFaceIcon,
    SlideButton,
    SlideRow,
  ],
  templateUrl: './saved-record-row.html',
  styleUrl: './saved-record-row.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SavedRecordRow<Name extends string> {
  readonly face = input.required<SavedRecordFace>();
  /** The buttons at the row's left side, and those at its right. */
  readonly left = input<readonly RecordAction<Name>[]>([]);
  readonly right = input<readonly RecordAction<Name>[]>([]);
  /** What the list is for is wanted here: it stands below the face, in sight, and not beneath the row. */
  readonly isNext = input(false);
  readonly act = output<Name>();

  protected readonly main = computed(() =>
    this.isNext() ? this.left().find(({ main }) => main) : undefined,
  );
  protected readonly beneath = computed(() =>
    this.left().filter((action) => action !== this.main()),
  );

  protected readonly date = computed(() => {
    const { dateTime } = this.face();
    return dateTime ? subStringDate(dateTime) : undefined;
  });
}
