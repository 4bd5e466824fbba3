import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  viewChild,
} from '@angular/core';
import { IonApp, IonNav } from '@ionic/angular';

import { Navigation } from '../core/navigation/navigation';
import { AppState } from '../core/state/app-state';
import { Store } from '../core/store/store';
import { SuccessPanel } from '../core/ui/success-panel';
import { AppLife } from '../platform/app-life';
import { Device } from '../platform/device';
import { SplashImage } from '../platform/splash-image';
import { StatusBar } from '../platform/status-bar';
import { BackButton } from './back-button';
import { CodeScan } from './code-scan';
import { LocationTrail } from './location-trail';
import { SideMenuPanel } from './side-menu-panel';
import { StartupChecks } from './startup-checks';

/** The root of the app: the stack of screens, the side menu over it, and what runs whatever is in front. */
@Component({
  selector: 'app-root',
  imports: [IonApp, IonNav, SideMenuPanel, SuccessPanel],
  templateUrl: './app-root.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppRoot {
  private readonly navigation = inject(Navigation);
  private readonly device = inject(Device);
  private readonly statusBar = inject(StatusBar);
  private readonly splashImage = inject(SplashImage);
  private readonly trail = inject(LocationTrail);
  private readonly checks = inject(StartupChecks);
  protected readonly scan = inject(CodeScan);
  private readonly nav = viewChild.required<IonNav, ElementRef<HTMLIonNavElement>>('nav', {
    read: ElementRef,
  });

  constructor() {
    const store = inject(Store);
    inject(BackButton).replace();
    inject(AppLife).onResume(() => store.retry());
    afterNextRender(() => void this.initializeApp());
  }

  private async initializeApp(): Promise<void> {
    this.navigation.use(this.nav().nativeElement);
    this.statusBar.overlay(this.device.platform === 'Android');
    this.statusBar.color('#33000000');
    AppState.device = await this.device.info().catch(() => ({}));
    const { platform, uuid } = AppState.device;
    if (platform && uuid) AppState.device_id = uuid;
    this.trail.start();
    void this.checks.run();
    await this.navigation.root('StartupScreen');
    this.splashImage.hide();
    await this.navigation.loadAll();
  }
}
