import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';

import { failureOf, type Failure } from '../../core/failure';
import { LanguageService } from '../../core/labels/language-service';
import { Navigation } from '../../core/navigation/navigation';
import { Busy } from '../../core/overlays/busy';
import { Dialogs } from '../../core/overlays/dialogs';
import type { Markup } from '../../core/overlays/markup';
import { credentialFields, encodeFields, serverAddresses } from '../../core/server/request';
import { refusalText } from '../../core/server/server-calls';
import { isAccepted, ServerClient } from '../../core/server/server-client';
import { AppState } from '../../core/state/app-state';
import { login } from '../../core/state/login';
import { EmptyState } from '../../core/ui/empty-state';
import { MainButton } from '../../core/ui/main-button';
import { ReturnButton } from '../../core/ui/return-button';
import { ScreenFrame } from '../../core/ui/screen-frame';
import { NetworkConnection } from '../../platform/network-connection';
import type { LoginRecord } from '../../records/login-record';
import { connectionProblem, officeReportAddress, type OfficeReport } from './office-report';

/** How long the user waits behind the overlay for the server's answer, and then for the report's page, in ms. */
const longestWait = 60_000;

/** Shows a report of the server in an embedded page, once the server has accepted the user. */
@Component({
  selector: 'app-office-report-page',
  imports: [EmptyState, MainButton, ReturnButton, ScreenFrame],
  templateUrl: './office-report-page.html',
  styles: `
    :host {
      display: contents;
    }

    iframe {
      display: block;
      width: 100%;
      height: 100%;
      border: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OfficeReportPage {
  readonly report = input.required<OfficeReport>();

  private readonly navigation = inject(Navigation);
  private readonly network = inject(NetworkConnection);
  private readonly client = inject(ServerClient);
  private readonly busy = inject(Busy);
  private readonly dialogs = inject(Dialogs);
  private readonly frame = viewChild.required<ElementRef<HTMLIFrameElement>>('frame');

  protected readonly value_label = inject(LanguageService).current();

  /** The report has not come, so far. */
  protected readonly isMissing = signal(false);

  constructor() {
    const destroyed = inject(DestroyRef);
    afterNextRender(() => {
      const frame = this.frame().nativeElement;
      destroyed.onDestroy(() => (frame.src = 'about:blank'));
      void this.open();
    });
  }

  protected async open(): Promise<void> {
    const type = await this.network.type().catch(() => 'unknown' as const);
    const obstacle = connectionProblem(type);
    const problem = obstacle ? { message: obstacle } : await this.load_data();
    if (!problem) return;
    this.isMissing.set(true);
    await this.dialogs.alert(problem.message, problem);
  }

  protected click_return(): Promise<void> {
    AppState[this.report().filter] = {};
    return this.navigation.pop();
  }

  /** Gives what went wrong. */
  private async load_data(): Promise<Problem | undefined> {
    const user = login();
    if (!user?.account) return undefined;
    const failure = ({ status }: Failure) =>
      `Sorry, unable to upload. Please check your internet connection. (${status})`;
    return this.busy.run(async () => {
      try {
        const reply = await this.client.send(serverCheck(user), longestWait);
        if (!isAccepted(reply)) return { message: refusalText({ failure }, reply) };
        await this.show(officeReportAddress(AppState, user, this.report()));
        return undefined;
      } catch (error) {
        return { message: failure(failureOf(error)), title: this.report().failureTitle };
      }
    });
  }

  /** A page that comes too late for the overlay is still shown. */
  private show(address: string): Promise<void> {
    const frame = this.frame().nativeElement;
    return new Promise((resolve, reject) => {
      const late = new Error('The page has not come in time.');
      const limit = setTimeout(() => reject(late), longestWait);
      const take = () => {
        clearTimeout(limit);
        this.isMissing.set(false);
        resolve();
      };
      frame.addEventListener('load', take, { once: true });
      frame.src = address;
    });
  }
}

interface Problem {
  message: string | Markup;
  title?: string;
}

/** Asks whether the server answers and knows the user. */
function serverCheck(user: LoginRecord) {
  return {
    address: serverAddresses(AppState).urlBasePost,
    body: encodeFields({
      action: 'access',
      event_post: 'check_internet',
      version: AppState.version_app_number,
      ...credentialFields(user),
    }),
  };
}
