import { inject, Injectable, signal } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { CodeReader } from '../core/overlays/code-reader';
import { markup } from '../core/overlays/markup';
import { appFields } from '../core/server/request';
import { ServerCalls, withStatus } from '../core/server/server-calls';
import { AppState } from '../core/state/app-state';
import { login } from '../core/state/login';
import type { SuccessMessage } from '../core/ui/success-panel';

/** Has the server say what a scanned code stands for. */
@Injectable({ providedIn: 'root' })
export class CodeScan {
  private readonly reader = inject(CodeReader);
  private readonly calls = inject(ServerCalls);
  private readonly language = inject(LanguageService);

  /** The server's answer, which the root component shows over every screen. */
  readonly success = signal<SuccessMessage | undefined>(undefined);

  async scan_code(): Promise<void> {
    const code = await this.reader.read((text, reason) => markup`${text}${reason}`);
    if (code !== undefined) await this.post_code_scaned(code);
  }

  private async post_code_scaned(code: string): Promise<void> {
    if (!login()?.account) return;
    const { scan_code, msg_7, ok } = this.language.current();
    const fields = { code, ...appFields(AppState) };
    const reply = await this.calls.send({
      operation: { event_post: 'api_postdata_scan_code', fields },
      noConnection: false,
      accepts: ({ success }) => success === true,
      failure: withStatus(msg_7),
    });
    if (reply) this.success.set({ title: scan_code, message: reply.message ?? '', button: ok });
  }
}
