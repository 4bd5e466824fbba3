import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  viewChild,
} from '@angular/core';

import { failureOf } from '../../core/failure';
import { Navigation } from '../../core/navigation/navigation';
import { Busy } from '../../core/overlays/busy';
import { Dialogs } from '../../core/overlays/dialogs';
import { credentialFields, encodeFields, serverAddresses } from '../../core/server/request';
import { isAccepted, ServerClient } from '../../core/server/server-client';
import { AppState } from '../../core/state/app-state';
import { login } from '../../core/state/login';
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
  imports: [ReturnButton, ScreenFrame],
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

  constructor() {
    const destroyed = inject(DestroyRef);
    afterNextRender(() => {
      const frame = this.frame().nativeElement;
      destroyed.onDestroy(() => (frame.src = 'about:blank'));
      void this.open(frame);
    });
  }

  protected click_return(): Promise<void> {
    AppState[this.report().filter] = {};
    return this.navigation.pop();
  }

  private async open(frame: HTMLIFrameElement): Promise<void> {
    const problem = connectionProblem(await this.network.type().catch(() => 'unknown' as const));
    if (problem) return this.dialogs.alert(problem);
    const user = login();
    if (user?.account) await this.load_data(frame, user);
  }

  private async load_data(frame: HTMLIFrameElement, user: LoginRecord): Promise<void> {
    const alert = await this.busy.run(async () => {
      try {
        const reply = await this.client.send(serverCheck(user), longestWait);
        if (!isAccepted(reply)) {
          if (reply.message) return { message: reply.message };
          throw new Error('The server has refused the user without a word.');
        }
        frame.src = officeReportAddress(AppState, user, this.report());
        await hasLoaded(frame);
        return undefined;
      } catch (error) {
        const { status } = failureOf(error);
        const text = 'Sorry, unable to upload. Please check your internet connection.';
        return { message: `${text} (${status})`, title: this.report().failureTitle };
      }
    });
    if (alert) await this.dialogs.alert(alert.message, { title: alert.title });
  }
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

function hasLoaded(frame: HTMLIFrameElement): Promise<void> {
  return new Promise((resolve, reject) => {
    const limit = setTimeout(
      () => reject(new Error('The page has not come in time.')),
      longestWait,
    );
    frame.addEventListener(
      'load',
      () => {
        clearTimeout(limit);
        resolve();
      },
      { once: true },
    );
  });
}
