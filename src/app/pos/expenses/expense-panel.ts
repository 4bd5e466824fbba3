import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  output,
  signal,
} from '@angular/core';

import { oneAtATime } from '../../core/one-at-a-time';
import { Busy } from '../../core/overlays/busy';
import { Dialogs } from '../../core/overlays/dialogs';
import { markup } from '../../core/overlays/markup';
import { AppState } from '../../core/state/app-state';
import { Store } from '../../core/store/store';
import { numberOf } from '../../core/text/numbers';
import { ChoiceField } from '../../core/ui/choice-field';
import { FooterButton } from '../../core/ui/footer-button';
import { NoteField } from '../../core/ui/note-field';
import { Panel } from '../../core/ui/panel';
import { ReturnButton } from '../../core/ui/return-button';
import { TextField } from '../../core/ui/text-field';
import { newExpense } from '../../records/expense';
import { valuesOf } from '../../records/keyed';
import { moneyTextOf } from '../../records/money-text';

/** Where the user notes what was spent, and on what. */
@Component({
  selector: 'app-expense-panel',
  imports: [ChoiceField, FooterButton, NoteField, Panel, ReturnButton, TextField],
  template: `
    <app-panel [heading]="['Creating', 'Expenses']">
      <div class="fields">
        <app-choice-field
          label="Group"
          [options]="options"
          [error]="lacksGroup() ? 'Invalid Group' : ''"
          [(value)]="group"
        />
        <app-text-field label="Amount" amount [(value)]="amount" />
        @if (isSpent()) {
          <b>{{ price() }}</b>
        }
        <app-note-field label="Note" [(value)]="note" />
      </div>
      <app-return-button caption="Close" (back)="closed.emit()" />
      <button app-footer-button main picture="save" [hidden]="!isSpent()" (click)="save_expenses()">
        Save
      </button>
    </app-panel>
  `,
  styles: `
    .fields {
      display: flex;
      flex-direction: column;
      gap: var(--app-gap-m);
    }

    b {
      font-size: var(--app-text-l);
      font-weight: 600;
      text-align: end;
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExpensePanel {
  readonly saved = output<void>();
  readonly closed = output<void>();

  private readonly store = inject(Store);
  private readonly busy = inject(Busy);
  private readonly dialogs = inject(Dialogs);
  private readonly once = oneAtATime();
  private readonly data = AppState.dataInfo ?? {};
  private readonly money = moneyTextOf(this.data);
  private readonly currency_symbol = this.data.merchant_info?.currency_symbol ?? '';

  private readonly groups = valuesOf(this.data.expenses_group);
  protected readonly options = this.groups.map(({ id, name, code }) => ({
    value: id,
    text: code ? `${name} (${code})` : name,
  }));
  protected readonly group = signal('');
  protected readonly amount = signal('');
  protected readonly note = signal('');
  /** Save was tapped without a group. */
  private readonly isGroupWanted = signal(false);

  protected readonly isSpent = computed(() => numberOf(this.amount()) > 0);
  protected readonly price = computed(() => this.currency_symbol + this.money(this.amount()));
  protected readonly lacksGroup = computed(() => this.isGroupWanted() && !this.group());

  protected async save_expenses(): Promise<void> {
    await this.once(async () => {
      const group = this.groups.find(({ id }) => id === this.group());
      if (!group) {
        await this.dialogs.alert('Invalid Group');
        return this.isGroupWanted.set(true);
      }
      const question = markup`ARE YOU SURE EXPENSED ON AMOUNT <b>${this.price()}</b>?`;
      if (!(await this.dialogs.ask(question, { yes: 'YES', no: 'NO' }))) return;
      const spent = { amount: this.amount(), expenses_group_info: group, note: this.note() };
      const isStored = await this.busy.run(() =>
        this.store.saveWork((change) => {
          const record = newExpense(spent, AppState.dataExpenses, this.data);
          change.set(['dataExpenses', `_${record.id}`], record);
        }),
      );
      if (isStored) this.saved.emit();
    });
  }
}
