import { inject, Injectable } from '@angular/core';

import { failureOf, type Failure } from '../core/failure';
import { ServerClient } from '../core/server/server-client';
import { AppState } from '../core/state/app-state';
import { login } from '../core/state/login';
import { WholeState } from '../core/store/whole-state';
import { BackgroundMode } from '../platform/background-mode';
import { Device } from '../platform/device';
import { Geolocation } from '../platform/geolocation';
import { LocationSettings } from '../platform/location-settings';
import { Toast } from '../platform/toast';
import { AppTimers } from '../core/app-timers';
import { isTracked } from './tracking-window';

const time_check = 60_000;

/**
 * Tells the server once a minute where the phone is, in the merchant's hours and whatever screen is in
 * front. It waits for the first data set that has such hours. After a log-out it goes on without finding
 * any, until the next user's data set is there.
 */
@Injectable({ providedIn: 'root' })
export class LocationTrail {
  private readonly timers = inject(AppTimers);
  private readonly device = inject(Device);
  private readonly settings = inject(LocationSettings);
  private readonly geolocation = inject(Geolocation);
  private readonly client = inject(ServerClient);
  private readonly background = inject(BackgroundMode);
  private readonly toast = inject(Toast);
  private readonly state = inject(WholeState);

  start(): void {
    this.timers.start('trail', 1000, () => {
      if (!trackingTime()) return;
      this.timers.start('trail', time_check, () => void this.getCurrentLocation());
      void this.getCurrentLocation();
      this.run_app_in_background();
    });
  }

  /** A position that cannot be had or sent leaves a gap in the trail, and nobody is told. */
  private async getCurrentLocation(): Promise<void> {
    if (this.device.platform === null || !isTracked(trackingTime(), new Date())) return;
    try {
      if (!(await this.isAllowed())) return;
      // Only in these hours: a processor that never sleeps empties the battery.
      await this.background.stayAwake();
      const fix = await this.geolocation.currentPosition(AppState.option_get_lat_long);
      await this.state.ready();
      // The user may have signed out while the phone was looking for its position.
      const user = login();
      if (!user?.account || !(fix.latitude > 0) || !(fix.longitude > 0)) return;
      const fields = { lat: fix.latitude, lng: fix.longitude };
      const operation = { event_post: 'post_lat_lng_tracking_kq', fields };
      await this.client.ask(operation);
    } catch (error) {
      console.debug('Location trail', failureOf(error).status);
    }
  }

  /** Asked for a position without this, the phone would put its own questions before the user at any time. */
  private async isAllowed(): Promise<boolean> {
    return (
      (await this.settings.isLocationAuthorized()) && (await this.settings.isLocationAvailable())
    );
  }

  private run_app_in_background(): void {
    if (this.device.platform === null) return;
    this.background.onActivate((failure) => void this.tellActivated(failure).catch(() => {}));
    const notification = {
      title: 'Background Activated',
      text: 'app is running in background.',
      icon: 'icon_noti_small',
      resume: true,
      hidden: true,
      bigText: false,
    };
    // Without it the trail has a gap while another app is in front.
    this.background.enable(notification).catch(() => {});
  }

  private tellActivated(failure?: Failure): Promise<void> {
    return failure
      ? this.toast.show(`unable move to background${JSON.stringify(failure)}`, 5000, 'bottom')
      : this.toast.show('background activate', 1000, 'bottom');
  }
}

function trackingTime(): string | undefined {
  return AppState.dataInfo?.merchant_info?.tracking_time;
}
