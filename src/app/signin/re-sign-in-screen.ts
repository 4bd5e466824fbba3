import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { twoLines } from '../core/labels/titles';
import { Navigation } from '../core/navigation/navigation';
import { Dialogs } from '../core/overlays/dialogs';
import { markup } from '../core/overlays/markup';
import { noConnectionInEnglish, ServerCalls } from '../core/server/server-calls';
import { AppState } from '../core/state/app-state';
import { login } from '../core/state/login';
import { Store } from '../core/store/store';
import { FooterButton } from '../core/ui/footer-button';
import { ReturnButton } from '../core/ui/return-button';
import { PasswordInput } from '../core/ui/password-input';
import { ScreenFrame } from '../core/ui/screen-frame';
import { SuccessPanel, type SuccessMessage } from '../core/ui/success-panel';
import { TextField } from '../core/ui/text-field';
import { changeCredentials } from './change-credentials';
import { reSignInRequest } from './sign-in-request';

/** Has the server test a user name and password again, and keeps them without touching any saved work. */
@Component({
  selector: 'page-re-login',
  imports: [FooterButton, PasswordInput, ReturnButton, ScreenFrame, SuccessPanel, TextField],
  templateUrl: './re-sign-in-screen.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReSignInScreen {
  protected readonly navigation = inject(Navigation);
  private readonly calls = inject(ServerCalls);
  private readonly dialogs = inject(Dialogs);
  private readonly store = inject(Store);

  protected readonly value_label = inject(LanguageService).current();
  protected readonly heading = twoLines(this.value_label, 're', 'login');
  protected readonly value_username = signal(login()?.username ?? '');
  protected readonly value_password = signal('');
  protected readonly success = signal<SuccessMessage | undefined>(undefined);

  protected async re_login(): Promise<void> {
    const stored = login();
    if (!stored) return;
    const typed = { username: this.value_username(), password: this.value_password() };
    if (!(await this.calls.isConnected())) return this.dialogs.alert(noConnectionInEnglish);
    if (!typed.username) return this.dialogs.alert('Invalid Username');
    if (!typed.password) return this.dialogs.alert('Invalid Password');
    const reply = await this.calls.send({
      request: () => reSignInRequest(AppState, stored, typed),
      whenAccepted: () => changeCredentials(this.store, typed),
      noConnection: false,
      failure: ({ status }) =>
        markup`Sorry, unable to save. Please check your internet connection. (${status} (500))`,
    });
    if (reply) this.success.set({ title: 'RE-LOGIN', message: 'Successfully', button: 'OK' });
  }
}
