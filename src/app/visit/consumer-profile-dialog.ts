/*
 * Shows a form for one consumer and returns the entries when they are confirmed. The choices come
 * from AppState.dataInfo, the entries are held in signals, and a profile passed in fills them at
 * the start. The chosen group decides which segments are offered. done lets consumerProblem judge
 * the entries and stays open on a problem; otherwise it closes with is_save 1 and the profile,
 * while leave closes with is_save 0 after a question.
 */
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { twoLines } from '../core/labels/titles';
import { Navigation } from '../core/navigation/navigation';
import { Dialogs } from '../core/overlays/dialogs';
import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import { ChoiceField, type Option } from '../core/ui/choice-field';
import { EndlessList } from '../core/ui/endless-list';
import { FooterButton } from '../core/ui/footer-button';
import { Icon } from '../core/ui/icon';
import { ListRow } from '../core/ui/list-row';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { TextField } from '../core/ui/text-field';
import { type Empty, entries, type Keyed, type Value } from '../records/keyed';
import type { Choice } from '../records/lookups';
import type { ConsumerInfo } from '../records/visit';
import { consumerProblem } from './consumer-profile';
import { VisitRow } from '../products/visit-row';

/** Asks to whom a sale was made at the outlet. A confirmed discard leaves the visit without a profile. */
@Component({
  selector: 'page-consumer_info',
  imports: [
    ChoiceField,
    EndlessList,
    FooterButton,
    Icon,
    ListRow,
    ReturnButton,
    ScreenFrame,
    TextField,
    VisitRow,
  ],
  templateUrl: './consumer-profile-dialog.html',
  styleUrl: './consumer-profile-dialog.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConsumerProfileDialog implements OnInit {
  /** The profile that the visit has already. */
  readonly consumer_info = input.required<ConsumerInfo | Empty>();

  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  protected readonly value_label = inject(LanguageService).current();
  protected readonly heading = twoLines(this.value_label, 'consumer', 'info');

  private readonly data = AppState.dataInfo ?? {};
  /**
   * Declared before the lists below, since they read it while the fields are being set up. Its
   * empty value is what consumerProblem takes as not chosen.
   */
  private readonly none = { value: '', text: this.value_label.select };
  protected readonly ages = this.optionsOf(this.data.age_rank);
  protected readonly genders = [
    this.none,
    { value: '2', text: this.value_label.male },
    { value: '1', text: this.value_label.female },
  ];
  protected readonly groups = this.optionsOf(this.data.consumer_segmentation);
  protected readonly brands = entries(this.data.current_using_brand).map(([key, product]) => ({
    key,
    product,
  }));

  protected readonly id_select_age_rank = signal('');
  protected readonly id_select_gender = signal('');
  protected readonly id_select_group_segmentation = signal('');
  protected readonly id_select_segmentation = signal('');
  protected readonly id_txt_phone_number = signal('');
  protected readonly id_select_current_using_brand = signal<Value>('');
  /**
   * Follows the chosen group, whose list is stored under "_" and the group's id: group 3 gives the
   * segments of _3.
   */
  protected readonly segments = viewOf(() => {
    const groups = AppState.dataInfo?.consumer_segmentation;
    return this.optionsOf(groups?.[`_${this.id_select_group_segmentation()}`]?.list);
  });

  ngOnInit(): void {
    const given = this.consumer_info();
    // A profile without an age counts as none; consumerProblem lets no profile through without
    // one.
    if (!given.id_age) return;
    this.id_select_age_rank.set(given.id_age);
    this.id_select_gender.set(given.id_gender);
    // Set directly and not by group_change, which would empty the segment.
    this.id_select_group_segmentation.set(given.id_group);
    this.id_select_segmentation.set(given.id_segmentation);
    this.id_txt_phone_number.set(given.phone_number);
    this.id_select_current_using_brand.set(given.id_current_smoking_brand);
  }

  /** Each group has segments of its own. */
  protected group_change(group: string): void {
    this.id_select_group_segmentation.set(group);
    // The old segment belongs to the former group. Emptied, it cannot be saved with the new one:
    // consumerProblem answers msg_33 once age, gender and group are there.
    this.id_select_segmentation.set('');
  }

  protected async leave(): Promise<void> {
    // The question comes even when nothing was entered; a No keeps the form open with its entries.
    if (!(await this.dialogs.ask(this.value_label.msg_29))) return;
    await this.navigation.close('ConsumerProfileDialog', { is_save: 0 });
  }

  protected async done(): Promise<void> {
    const entered = {
      id_age: this.id_select_age_rank(),
      id_gender: this.id_select_gender(),
      id_group: this.id_select_group_segmentation(),
      id_segmentation: this.id_select_segmentation(),
      phone_number: this.id_txt_phone_number(),
      id_current_smoking_brand: this.id_select_current_using_brand(),
    };
    const problem = consumerProblem(entered, AppState.dataInfo?.merchant_info ?? {});
    // The problem is the key of a label, so its text can be shown directly. One problem is told at
    // a time, and the entries stay.
    if (problem) return this.dialogs.alert(this.value_label[problem]);
    // The cast narrows the gender, which its signal holds as plain text; by now it is not empty.
    await this.navigation.close('ConsumerProfileDialog', {
      is_save: 1,
      consumer_info: entered as ConsumerInfo,
    });
  }

  private optionsOf(choices: Keyed<Choice> | undefined): Option[] {
    // Ids become text so that they can match the signals, which hold the chosen ids as text.
    const options = entries(choices).map(([, { id, name }]) => ({ value: String(id), text: name }));
    return [this.none, ...options];
  }
}
