import { inject, Injectable, type Type } from '@angular/core';
import { ModalController } from '@ionic/angular';

import { homeOf } from '../../records/stored-data-set';
import { loadLeaflet } from '../map/load-leaflet';
import { oneAtATime } from '../one-at-a-time';
import { answerOf } from '../overlays/answer-of';
import { loadOverlays } from '../overlays/load-overlays';
import { ignoreSecondTap } from '../second-tap';
import { AppState } from '../state/app-state';
import { hasCredentials, login } from '../state/login';
import { WholeState } from '../store/whole-state';
import type { ScreenLoaders, ScreenName, Screens } from './screens';

type Params<Name extends ScreenName> = Screens[Name]['params'];
type Result<Name extends ScreenName> = Screens[Name]['result'];
/** Parameters may be left out where none is required. */
type Given<Name extends ScreenName> =
  object extends Params<Name> ? [Params<Name>?] : [Params<Name>];

/** These ask for nothing that is read after the start. */
const firstScreens: readonly ScreenName[] = [
  'StartupScreen',
  'SignInScreen',
  'IndividualWorkHomeScreen',
  'PosHomeScreen',
];

/** The stack of screens, kept in memory only: no screen has an address. */
@Injectable({ providedIn: 'root' })
export class Navigation {
  private readonly modals = inject(ModalController);
  private readonly state = inject(WholeState);
  private readonly opening = new Map<ScreenName, Promise<unknown>>();
  private readonly fetched: Partial<Record<ScreenName, Type<unknown>>> = {};
  private readonly once = oneAtATime();
  private nav!: HTMLIonNavElement;
  private screens!: ScreenLoaders;

  /** The root component hands over the stack that it shows, all screens, and those that came with it. */
  use(
    nav: HTMLIonNavElement,
    screens: ScreenLoaders,
    fetched: Partial<Record<ScreenName, Type<unknown>>>,
  ): void {
    this.nav = nav;
    this.screens = screens;
    Object.assign(this.fetched, fetched);
  }

  /** Replaces all screens by one. */
  async root<Name extends ScreenName>(name: Name, ...[params]: Given<Name>): Promise<void> {
    await this.opened(name, (screen) => this.nav.setRoot(screen, params, { animated: false }));
  }

  /** The same with something more to open over it, before it takes a tap. */
  rootWith(name: ScreenName, openMore: () => Promise<void>): Promise<void> {
    return this.withoutTaps(async () => {
      await this.root(name);
      await openMore();
      // What was opened may have opened a dialog by itself.
      await Promise.allSettled(this.opening.values());
    });
  }

  /** Meanwhile the screens take no taps, as what they show is being replaced. Dialogs over them do. */
  async withoutTaps(replace: () => Promise<void>): Promise<void> {
    this.nav.inert = true;
    try {
      await replace();
    } finally {
      this.nav.inert = false;
    }
  }

  async push<Name extends ScreenName>(name: Name, ...[params]: Given<Name>): Promise<void> {
    await this.opened(name, (screen) => this.nav.push(screen, params));
  }

  /** Leads to the screen below, or home where there is none. */
  async pop(): Promise<void> {
    await this.once(async () => {
      ignoreSecondTap();
      if (await this.nav.canGoBack()) await this.nav.pop();
      else await this.goHome();
    });
  }

  /** Replaces the screen in front by a new one, which reads the state afresh; Return skips the old one. */
  async reopenTop<Name extends ScreenName>(name: Name, ...[params]: Given<Name>): Promise<void> {
    await this.opened(name, async (screen) => {
      const length = await this.nav.getLength();
      await this.nav.push(screen, params, { animated: false });
      if (length > 0) await this.nav.removeIndex(length - 1);
    });
  }

  /** Opens a dialog and waits for its result; undefined when it was closed without one. */
  async modal<Name extends ScreenName>(
    name: Name,
    ...[params]: Given<Name>
  ): Promise<Result<Name> | undefined> {
    const dialog = await this.present<Result<Name>>(name, params);
    return (await dialog?.answer)?.data;
  }

  /** Closes a dialog; its opener gets the result. A second tap never closes the dialog below. */
  async close<Name extends ScreenName>(
    name: Name,
    ...[result]: void extends Result<Name> ? [Result<Name>?] : [Result<Name>]
  ): Promise<void> {
    // A quick tap on another of its buttons would still store what the user has just called off.
    document.querySelector(`#${name} > .ion-page`)?.toggleAttribute('inert', true);
    await this.modals.dismiss(result, undefined, name);
  }

  /** Opens a screen or a dialog by what was stored of it. Nobody waits for the dialog's result. */
  async open(name: ScreenName, params: object): Promise<void> {
    if (name.endsWith('Dialog')) await this.present(name, params);
    else await this.opened(name, (screen) => this.nav.push(screen, params, { animated: false }));
  }

  /** Opens the home screen that fits the employee. */
  goHome(): Promise<void> {
    return this.root(homeOf(AppState.dataInfo));
  }

  /**
   * Goes on to a screen that works with the record of `AppState.data_login`: it becomes the stored one.
   * Without a stored account or password the user has to sign in first.
   */
  async withLogin(next: () => unknown): Promise<void> {
    if (!AppState.dataInfo) return;
    await this.state.ready();
    if (!hasCredentials()) return this.root('SignInScreen');
    AppState.data_login = login();
    await next();
  }

  /** Fetches every screen, the overlays and the map library, so that going offline later breaks nothing. */
  async loadAll(): Promise<void> {
    for (const load of [loadOverlays, ...Object.values(this.screens), loadLeaflet]) {
      await load().catch(() => undefined);
    }
  }

  private present<T>(
    name: ScreenName,
    params?: object,
  ): Promise<{ answer: Promise<{ data?: T }> } | undefined> {
    return this.opened(name, async (component) => {
      const dialog = await this.modals.create({
        id: name,
        component,
        componentProps: params,
        backdropDismiss: false,
        cssClass: 'screen-dialog',
      });
      const answer = answerOf<T>(dialog);
      await dialog.present();
      return { answer };
    });
  }

  /** A second tap while a screen is still opening must not open it twice. */
  private async opened<T>(
    name: ScreenName,
    open: (screen: Type<unknown>) => Promise<T>,
  ): Promise<T | undefined> {
    if (this.opening.has(name)) return undefined;
    ignoreSecondTap();
    const opening = this.fetch(name).then(open);
    this.opening.set(name, opening);
    try {
      return await opening;
    } finally {
      this.opening.delete(name);
    }
  }

  private async fetch(name: ScreenName): Promise<Type<unknown>> {
    const screen = (this.fetched[name] ??= await this.screens[name]());
    if (!firstScreens.includes(name)) await this.state.ready();
    return screen;
  }
}
