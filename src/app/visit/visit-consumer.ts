import { computed, inject, Injectable, signal } from '@angular/core';

import { Navigation } from '../core/navigation/navigation';
import { AppState } from '../core/state/app-state';
import { isWholeOne } from '../records/flags';
import { hasMembers, type Empty } from '../records/keyed';
import type { ConsumerInfo } from '../records/visit';
import { hasLine } from '../records/visit-work';
import { OutletVisit } from './outlet-visit';
import { VisitInProgress } from './visit-in-progress';

/** The consumer to whom the visit sells, where the merchant wants to know that. */
@Injectable()
export class VisitConsumer {
  private readonly visit = inject(OutletVisit);
  private readonly inProgress = inject(VisitInProgress);
  private readonly navigation = inject(Navigation);

  private readonly settings = settingsOf(AppState);
  /** Several consumers may buy in one visit. */
  readonly is_has_ba = isWholeOne(this.settings.is_has_ba);
  private readonly isRequired = isWholeOne(this.settings.ba_sale_in_outlet_need_consumer_info);

  readonly consumer_info = signal<ConsumerInfo | Empty>({});
  /** The visit could not end without. */
  readonly isMissed = signal(false);
  /** Some merchants offer the dialog only with a sale, or once the consumer was missed. */
  readonly isOffered = computed(
    () =>
      this.is_has_ba &&
      (!isWholeOne(this.settings.ba_gcwt_sale) ||
        this.isMissed() ||
        hasLine(this.visit.sections().order)),
  );

  begin(): void {
    this.consumer_info.set(this.inProgress.recorded?.consumer_info ?? {});
  }

  async click_open_consumer(): Promise<void> {
    const consumer_info = this.consumer_info();
    const result = await this.navigation.modal('ConsumerProfileDialog', { consumer_info });
    this.consumer_info.set(result?.is_save === 1 ? result.consumer_info : {});
    this.visit.changed();
  }

  isMissing(): boolean {
    return this.is_has_ba && this.isRequired && !hasMembers(this.consumer_info());
  }

  forget(): void {
    this.consumer_info.set({});
  }
}

function settingsOf({ dataInfo, emp_permission, your_group_id }: typeof AppState) {
  const isAsked = emp_permission.ba === 1 || your_group_id === '5';
  return (isAsked && dataInfo?.merchant_info) || {};
}
