import { DestroyRef, inject, Injectable } from '@angular/core';

import { failureOf } from './failure';
import { Navigation } from './navigation/navigation';
import type { ScreenName, Screens } from './navigation/screens';
import { AppState } from './state/app-state';
import { login } from './state/login';
import type { StoredWork } from './state/stored-work';
import type { Change } from './store/change';
import { Store } from './store/store';
import { convertObject } from './text/copy';
import { freeId } from './text/ids';

/**
 * The work that is not saved yet. A phone may end an app that is in the back, mostly behind the camera: so the
 * work is stored whenever the app goes there, and a little after its changes. The next start opens it again over
 * the home.
 *
 * The screen that has the work, or the dialog, gives the parameters with which it can go on. They are plain
 * data, and the files that they name stay, also a camera picture that no record has taken over yet:
 *
 *     this.unfinished.begin('PosTerminalScreen', () => ({ sale: this.sale.asItIs() }));
 *
 * The step that saves the work ends it, before all else that it changes:
 *
 *     store.saveWork((change) => {
 *       this.unfinished.end(change);
 *       …
 *     });
 *
 * Work that is given up goes with `discard`.
 */
@Injectable({ providedIn: 'root' })
export class UnfinishedWork {
  private readonly store = inject(Store);
  private readonly navigation = inject(Navigation);
  private key = '';
  private make?: () => Pick<StoredWork, 'screen' | 'params'> | undefined;
  private isReopening = false;
  private rest?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.rest));
  }

  /** Without parameters there is nothing to go on with. */
  begin<Name extends ScreenName>(
    screen: Name,
    paramsNow: () => Screens[Name]['params'] | undefined,
  ): void {
    // What is opened again goes on in its place.
    if (!this.isReopening) this.key = `_${freeId((id) => `_${id}` in AppState.unfinishedWork)}`;
    this.make = () => {
      const params = paramsNow();
      return params && { screen, params };
    };
  }

  /** Stores the work as it is. The phone may end the app a moment later. */
  keep(): void {
    const { emp_id } = login() ?? {};
    const work = emp_id && this.make?.();
    if (!work) return;
    // A copy: the files of what is stored must stay, whatever the work goes on with.
    const stored = convertObject({ emp_id, ...work });
    AppState.unfinishedWork = { ...AppState.unfinishedWork, [this.key]: stored };
    this.store.save('unfinishedWork');
  }

  /** The same as soon as the user rests: a battery may go empty while the app is in front. */
  keepSoon(): void {
    clearTimeout(this.rest);
    this.rest = setTimeout(() => this.keep(), 2000);
  }

  /** Nothing stores the work while it is being saved, or it would be there twice. */
  end(change: Change): void {
    const { make } = this;
    this.make = undefined;
    change.onUndo(() => {
      this.make = make;
      // The app may have gone to the back meanwhile.
      this.keep();
    });
    change.remove(['unfinishedWork', this.key]);
  }

  discard(): void {
    this.make = undefined;
    const { [this.key]: discarded, ...others } = AppState.unfinishedWork;
    if (!discarded) return;
    AppState.unfinishedWork = others;
    this.store.save('unfinishedWork');
  }

  forgetUser(): void {
    this.make = undefined;
  }

  /** Opens the first screen, and over it the user's work, if there is any, before the screen takes a tap. */
  async openOver(first: ScreenName): Promise<void> {
    const own = Object.entries(AppState.unfinishedWork).filter(
      ([, { emp_id }]) => String(emp_id) === String(login()?.emp_id),
    );
    // Mostly the first screen takes its first tap as soon as it is seen.
    if (!own.length) return this.navigation.root(first);
    await this.navigation.rootWith(first, async () => {
      for (const [key, work] of own.reverse()) {
        if (await this.reopen(key, work)) return;
        // A part of it may stand there already.
        await this.navigation.root(first);
      }
    });
  }

  /** What cannot be opened keeps nobody from the app. It stays stored, and the next start tries it again. */
  private async reopen(key: string, { screen, params }: StoredWork): Promise<boolean> {
    this.key = key;
    this.isReopening = true;
    try {
      await this.navigation.open(screen, params);
      return true;
    } catch (error) {
      console.debug('Unfinished work', failureOf(error).name);
      this.make = undefined;
      return false;
    } finally {
      this.isReopening = false;
    }
  }
}
