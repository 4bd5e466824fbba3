import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { ServerCalls, withStatus } from '../core/server/server-calls';
import { login } from '../core/state/login';
import { Store } from '../core/store/store';
import { FooterButton } from '../core/ui/footer-button';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { SuccessPanel, type SuccessMessage } from '../core/ui/success-panel';
import { TextField } from '../core/ui/text-field';
import { changeCredentials } from './change-credentials';

/** Shows who is signed in and changes the password at the server. */
@Component({
  selector: 'page-account',
  imports: [FooterButton, ReturnButton, ScreenFrame, SuccessPanel, TextField],
  templateUrl: './user-account-screen.html',
  styleUrl: './user-account-screen.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserAccountScreen {
  protected readonly navigation = inject(Navigation);
  private readonly calls = inject(ServerCalls);
  private readonly store = inject(Store);

  protected readonly value_label = inject(LanguageService).current();
  protected readonly user = { ...login() };
  /** Empty until the dialog has handed back a new password, and again once it is changed. */
  protected readonly new_password = signal('');
  protected readonly success = signal<SuccessMessage | undefined>(undefined);

  protected async change_password(): Promise<void> {
    const result = await this.navigation.modal('PasswordChangeDialog');
    if (result) this.new_password.set(result.is_change === 2 ? result.new_password : '');
  }

  protected async save(): Promise<void> {
    const record = login();
    const password = this.new_password();
    if (!record || !password) return;
    const reply = await this.calls.send({
      operation: {
        event_post: 'change_password',
        fields: { employee_id: record.emp_id, password },
      },
      whenAccepted: () => changeCredentials(this.store, { password }),
      failure: withStatus(this.value_label.msg_43),
    });
    if (!reply) return;
    this.new_password.set('');
    const { change_password, successfully, ok } = this.value_label;
    this.success.set({ title: change_password, message: successfully, button: ok });
  }
}
