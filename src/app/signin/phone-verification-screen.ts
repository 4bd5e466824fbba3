import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnDestroy,
  type OnInit,
  signal,
} from '@angular/core';
import { IonContent } from '@ionic/angular';

import { failureOf } from '../core/failure';
import { Navigation } from '../core/navigation/navigation';
import { SideMenus } from '../core/navigation/side-menus';
import { PhoneCalls } from '../core/overlays/phone-calls';
import { isAccepted, ServerClient, type ServerReply } from '../core/server/server-client';
import { AppState } from '../core/state/app-state';
import { Icon } from '../core/ui/icon';
import { LoadingBox } from '../core/ui/loading-box';
import { loginRecord } from '../records/login-record';
import { enterAs } from './enter-as';
import {
  cancelRequest,
  type PhoneVerificationParams,
  pollRequest,
  ringOffset,
} from './phone-verification';

const lastTick = 60;

/**
 * Completes a sign-in by a call from the phone that is being verified: it asks the server once a second
 * until the call has come, the time is over or the user cancels. The first of the three ends the screen.
 */
@Component({
  selector: 'page-verify-phone-number',
  imports: [Icon, IonContent, LoadingBox],
  templateUrl: './phone-verification-screen.html',
  styleUrl: './phone-verification-screen.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PhoneVerificationScreen implements OnInit, OnDestroy {
  readonly data = input.required<PhoneVerificationParams>();

  private readonly navigation = inject(Navigation);
  private readonly client = inject(ServerClient);
  protected readonly phoneCalls = inject(PhoneCalls);

  protected readonly tick = signal(0);
  protected readonly seconds = computed(() => lastTick - this.tick());
  protected readonly offset = computed(() => ringOffset(this.tick()));

  private interval?: ReturnType<typeof setInterval>;
  private timeout?: ReturnType<typeof setTimeout>;
  private isPolling = false;
  private hasEnded = false;

  constructor() {
    inject(SideMenus).switchTo();
  }

  ngOnInit(): void {
    this.interval = setInterval(() => this.countDown(), 1000);
  }

  ngOnDestroy(): void {
    this.end();
  }

  protected async click_cancel(): Promise<void> {
    if (!this.end()) return;
    this.client.send(cancelRequest(AppState, this.data())).catch(logStatus);
    await this.navigation.pop();
  }

  private countDown(): void {
    void this.load_verify_phone_number();
    this.tick.update((tick) => tick + 1);
    if (this.tick() < lastTick) return;
    clearInterval(this.interval);
    // The last question may still be answered.
    this.timeout = setTimeout(() => void this.click_cancel(), 2000);
  }

  private async load_verify_phone_number(): Promise<void> {
    if (this.isPolling) return;
    this.isPolling = true;
    let reply: ServerReply;
    try {
      reply = await this.client.send(pollRequest(AppState, this.data()));
    } catch (error) {
      // After a failed question no other is asked; the time runs on to its end.
      return logStatus(error);
    }
    this.isPolling = false;
    if (!isAccepted(reply) || !this.end()) return;
    const { merchant: account, s_username: username, s_password: password } = this.data();
    const { type_id: _, ...verified } = reply;
    enterAs(loginRecord({ account, username, password }, verified));
    await this.navigation.root('MasterDataDownloadScreen');
  }

  /** Stops both timers; false when the screen has ended before. */
  private end(): boolean {
    if (this.hasEnded) return false;
    this.hasEnded = true;
    clearInterval(this.interval);
    clearTimeout(this.timeout);
    return true;
  }
}

function logStatus(error: unknown): void {
  console.debug('Phone verification', failureOf(error).status);
}
