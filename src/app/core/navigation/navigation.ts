import { inject, Injectable, type Type } from '@angular/core';
import { ModalController } from '@ionic/angular';

import { isVanSeller } from '../state/stored-data-set';
import { AppState } from '../state/app-state';
import { screens, type ScreenName, type Screens } from './screens';

type Params<Name extends ScreenName> = Screens[Name]['params'];
type Result<Name extends ScreenName> = Screens[Name]['result'];
/** Parameters may be left out where none is required. */
type Given<Name extends ScreenName> =
  object extends Params<Name> ? [Params<Name>?] : [Params<Name>];

/** The stack of screens, kept in memory only: no screen has an address. */
@Injectable({ providedIn: 'root' })
export class Navigation {
  private readonly modals = inject(ModalController);
  private nav!: HTMLIonNavElement;

  /** The root component hands over the stack that it shows. */
  use(nav: HTMLIonNavElement): void {
    this.nav = nav;
  }

  /** Replaces all screens by one. */
  async root<Name extends ScreenName>(name: Name, ...[params]: Given<Name>): Promise<void> {
    await this.nav.setRoot(await this.load(name), params, { animated: false });
  }

  async push<Name extends ScreenName>(name: Name, ...[params]: Given<Name>): Promise<void> {
    await this.nav.push(await this.load(name), params);
  }

  async pop(): Promise<void> {
    await this.nav.pop();
  }

  /** Leads to the screen below, or home where there is none. */
  async back(): Promise<void> {
    if (await this.nav.canGoBack()) await this.pop();
    else await this.goHome();
  }

  /** Replaces the screen in front by a new one, which reads the state afresh; Return skips the old one. */
  async reopenTop<Name extends ScreenName>(name: Name, ...[params]: Given<Name>): Promise<void> {
    const component = await this.load(name);
    const length = await this.nav.getLength();
    await this.nav.push(component, params, { animated: false });
    if (length > 0) await this.nav.removeIndex(length - 1);
  }

  /** Opens a dialog and waits for its result; undefined when it was closed without one. */
  async modal<Name extends ScreenName>(
    name: Name,
    ...[params]: Given<Name>
  ): Promise<Result<Name> | undefined> {
    const modal = await this.modals.create({
      component: await this.load(name),
      componentProps: params,
      backdropDismiss: false,
      cssClass: 'screen-dialog',
    });
    await modal.present();
    return (await modal.onDidDismiss<Result<Name>>()).data;
  }

  /** Closes the dialog in front; its opener gets the result. */
  async close(result?: unknown): Promise<void> {
    await this.modals.dismiss(result);
  }

  /** Opens the home screen that fits the employee. */
  goHome(): Promise<void> {
    return this.root(
      isVanSeller(AppState.dataInfo?.employee_info) ? 'PosHomeScreen' : 'IndividualWorkHomeScreen',
    );
  }

  /** Fetches every screen, so that going offline later breaks nothing. */
  async loadAll(): Promise<void> {
    for (const load of Object.values(screens)) await load().catch(() => undefined);
  }

  private load(name: ScreenName): Promise<Type<unknown>> {
    return screens[name]();
  }
}
