import { ChangeDetectionStrategy, Component, inject, signal, viewChildren } from '@angular/core';
import { IonContent } from '@ionic/angular';

import type { Failure } from '../core/failure';
import type { LabelKey } from '../core/labels/label-table';
import { languageCodeOf, LanguageService } from '../core/labels/language-service';
import { ChangeLanguage, flags } from '../core/navigation/change-language';
import { Navigation } from '../core/navigation/navigation';
import { SideMenus } from '../core/navigation/side-menus';
import { markup, type Markup } from '../core/overlays/markup';
import { ServerCalls } from '../core/server/server-calls';
import { emptyReply } from '../core/server/server-client';
import { AppState } from '../core/state/app-state';
import { MainButton } from '../core/ui/main-button';
import { PasswordInput } from '../core/ui/password-input';
import { TextField } from '../core/ui/text-field';
import { loginRecord } from '../records/login-record';
import { enterAs } from './enter-as';
import { signInRequest, type Typed } from './sign-in-request';

/** What an empty field says, in the order in which the fields are checked. */
const missing: [keyof Typed, LabelKey][] = [
  ['account', 'msg_1'],
  ['username', 'msg_2'],
  ['password', 'msg_3'],
];

/** Signs a user in with the merchant's account code and goes on to the download of the master data. */
@Component({
  selector: 'page-login',
  imports: [IonContent, MainButton, PasswordInput, TextField],
  templateUrl: './sign-in-screen.html',
  styleUrl: './sign-in-screen.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SignInScreen {
  private readonly navigation = inject(Navigation);
  private readonly calls = inject(ServerCalls);
  protected readonly language = inject(ChangeLanguage);

  protected readonly value_label = inject(LanguageService).current();
  protected readonly url_icon_language = flags[languageCodeOf(AppState.dataLanguage.using)];
  protected readonly copy_right = AppState.copy_right;
  protected readonly version_app = AppState.version_app;
  protected readonly device_id = AppState.device_id ?? '';

  protected readonly typed: Typed = { account: '', username: '', password: '' };
  protected readonly errors = signal<Partial<Typed>>({});
  private readonly fields = viewChildren<{ focus(): void }>('field');

  constructor() {
    inject(SideMenus).switchTo();
  }

  protected type(field: keyof Typed, text: string): void {
    this.typed[field] = text;
    this.errors.update((errors) => ({ ...errors, [field]: '' }));
  }

  protected async submit_login(): Promise<void> {
    const at = missing.findIndex(([field]) => !this.typed[field]);
    const first = missing[at];
    this.errors.set({});
    if (first) {
      const [field, label] = first;
      this.errors.set({ [field]: this.value_label[label] });
      this.fields()[at]?.focus();
      return;
    }
    const typed = { ...this.typed };
    const reply = await this.calls.send({
      request: () => signInRequest(AppState, typed),
      limit: 60_000,
      failure: (failure) => this.failureText(failure),
      button: this.value_label.close,
    });
    if (!reply) return;
    enterAs(loginRecord(typed, reply));
    await this.navigation.root('MasterDataDownloadScreen');
  }

  private failureText({ name, status }: Failure): string | Markup {
    if (name === emptyReply) return this.value_label.msg_6;
    return markup`${this.value_label.msg_5} <br/>${name || status}<br/>#login_post`;
  }
}
