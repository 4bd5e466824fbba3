import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';

import type { LabelKey } from '../core/labels/label-table';
import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { Dialogs } from '../core/overlays/dialogs';
import { login } from '../core/state/login';
import { FooterButton } from '../core/ui/footer-button';
import { ReturnButton } from '../core/ui/return-button';
import { PasswordInput } from '../core/ui/password-input';
import { ScreenFrame } from '../core/ui/screen-frame';
import type { PasswordChangeResult } from './password-change-result';

/** Asks for the current password and twice for the new one. It sends and stores nothing itself. */
@Component({
  selector: 'page-modalchangepassword',
  imports: [FooterButton, PasswordInput, ReturnButton, ScreenFrame],
  templateUrl: './password-change-dialog.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PasswordChangeDialog {
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);

  protected readonly value_label = inject(LanguageService).current();
  protected readonly txt_current = signal('');
  protected readonly txt_new = signal('');
  protected readonly txt_retype_new = signal('');
  protected readonly canApply = signal(false);

  /** Typing in the last field decides; later changes of the new password are checked by Apply. */
  protected check_retype_new(retyped: string): void {
    this.txt_retype_new.set(retyped);
    this.canApply.set(retyped !== '' && retyped === this.txt_new());
  }

  protected async done(): Promise<void> {
    const problem = this.problem();
    if (problem) return this.dialogs.alert(this.value_label[problem]);
    await this.finish({ is_change: 2, new_password: this.txt_retype_new() });
  }

  protected leave(): Promise<void> {
    return this.finish({ is_change: 1, new_password: '' });
  }

  private finish(result: PasswordChangeResult): Promise<void> {
    return this.navigation.close('PasswordChangeDialog', result);
  }

  private problem(): LabelKey | undefined {
    if (!this.txt_current()) return 'invalid_current';
    if (!this.txt_new()) return 'invalid_new';
    if (!this.txt_retype_new()) return 'invalid_retype_new';
    if (this.txt_current() !== login()?.password) return 'msg_69';
    if (this.txt_new() !== this.txt_retype_new()) return 'msg_70';
    return undefined;
  }
}
