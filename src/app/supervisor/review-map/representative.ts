import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
} from '@angular/core';

import { PhoneCalls } from '../../core/overlays/phone-calls';
import { personPicture } from '../../core/ui/person-picture';
import type { ReviewCandidateOutlet } from '../../records/outlet-to-review';

type Person = Pick<
  ReviewCandidateOutlet,
  'emp_img' | 'emp_name' | 'emp_s_username' | 'emp_s_phone'
>;

/** The representative whose visit is reviewed. */
@Component({
  selector: 'app-representative',
  template: `
    <img [src]="photo()" alt="" width="40" height="40" (error)="photo.set(personPicture)" />
    <span class="lines">
      <b>{{ person().emp_name }}</b>
      <span>{{ person().emp_s_username }}</span>
    </span>
    @if (phone(); as phone) {
      <button data-fact="phone" type="button" (click)="calls.funClickCall(phone)">
        {{ phone }}
      </button>
    }
  `,
  styleUrl: './representative.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Representative {
  readonly person = input.required<Person>();

  protected readonly calls = inject(PhoneCalls);
  protected readonly personPicture = personPicture;
  /** Without a connection there is no photo. */
  protected readonly photo = linkedSignal(() => this.person().emp_img || personPicture);
  protected readonly phone = computed(() => this.person().emp_s_phone);
}
