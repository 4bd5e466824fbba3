import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  Injector,
  signal,
  viewChild,
} from '@angular/core';
import { IonApp, IonNav } from '@ionic/angular';

import { LeftoverFiles } from '../core/media/leftover-files';
import { Navigation } from '../core/navigation/navigation';
import { afterPaint } from '../core/screen/after-paint';
import { AppState } from '../core/state/app-state';
import { WholeState } from '../core/store/whole-state';
import { UnfinishedWork } from '../core/unfinished-work';
import { IndividualWorkHomeScreen } from '../home/individual-work-home-screen';
import { Device } from '../platform/device';
import { SplashImage } from '../platform/splash-image';
import { StatusBar } from '../platform/status-bar';
import { screens } from '../screens';
import { StartUp } from '../signin/start-up';
import { AfterStart } from './after-start';
import { SideMenuPanel } from './side-menu-panel';

/** How long the first screen may take before the start-up screen is shown instead, in ms. */
const patience = 500;

/** The root of the app: the stack of screens, the side menu over it, and what runs whatever is in front. */
@Component({
  selector: 'app-root',
  imports: [IonApp, IonNav, SideMenuPanel],
  templateUrl: './app-root.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppRoot {
  private readonly navigation = inject(Navigation);
  private readonly state = inject(WholeState);
  private readonly unfinished = inject(UnfinishedWork);
  private readonly device = inject(Device);
  private readonly statusBar = inject(StatusBar);
  private readonly splashImage = inject(SplashImage);
  private readonly injector = inject(Injector);
  protected readonly isStarted = signal(false);
  private readonly nav = viewChild.required<IonNav, ElementRef<HTMLIonNavElement>>('nav', {
    read: ElementRef,
  });

  /** Reading begins before anything is shown. */
  private readonly first = inject(StartUp).firstScreen();

  constructor() {
    afterNextRender(() => void this.initializeApp());
  }

  private async initializeApp(): Promise<void> {
    // Most starts open this home: it is part of the app's own script.
    this.navigation.use(this.nav().nativeElement, screens, { IndividualWorkHomeScreen });
    this.statusBar.overlay(this.device.platform === 'Android');
    this.statusBar.color('#33000000');
    AppState.device = await this.device.info().catch(() => ({}));
    const { platform, uuid } = AppState.device;
    if (platform && uuid) AppState.device_id = uuid;
    // Mostly the state is there before the start-up screen could be.
    const soon = new Promise<void>((resolve) => setTimeout(resolve, patience));
    const first = await Promise.race([this.first, soon]);
    if (first) await this.unfinished.openOver(first);
    else await this.navigation.root('StartupScreen');
    void this.splashImage.hide();
    await afterPaint();
    this.injector.get(AfterStart).begin();
    this.isStarted.set(true);
    // Until then the state is empty, and looks whole.
    await this.first;
    await this.state.ready();
    await this.navigation.loadAll();
    await this.injector.get(LeftoverFiles).remove();
  }
}
