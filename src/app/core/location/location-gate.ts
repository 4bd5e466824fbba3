import { inject, Injectable } from '@angular/core';

import { AppLife } from '../../platform/app-life';
import { Geolocation, type Fix } from '../../platform/geolocation';
import { LocationSettings } from '../../platform/location-settings';
import { failureOf, type Failure } from '../failure';
import type { MapPoint } from '../map/map-marker';
import { oneAtATime } from '../one-at-a-time';
import { Busy } from '../overlays/busy';
import { Dialogs } from '../overlays/dialogs';
import { markup, ownMarkup, type Markup } from '../overlays/markup';
import { AppState, type LocationServiceStatus } from '../state/app-state';
import { isTextOne } from '../../records/flags';
import { accuracy, authorisation } from './location-status';

/**
 * What the user is told when the position cannot be taken. "full" tells everything, "short" leaves out
 * that the phone has just asked for the permission, "own" also leaves the setting that is off to the
 * screen (`AppState.statusLocationService.step_error`), and "quiet" tells nothing. All others tell that the
 * permission was refused for good: the phone itself says nothing any more.
 */
export type Reaction = 'full' | 'short' | 'quiet' | 'own';

/** Tells the user that no position could be found. */
export type NoFix = (failure: Failure) => unknown;

/**
 * The way to where the phone is. Before every fix the phone's settings are checked:
 *
 *     const point = await gate.locate('full', (failure) => dialogs.alert(noFixText(failure)));
 *     if (point) ...
 */
@Injectable({ providedIn: 'root' })
export class LocationGate {
  private readonly settings = inject(LocationSettings);
  private readonly geolocation = inject(Geolocation);
  private readonly appLife = inject(AppLife);
  private readonly dialogs = inject(Dialogs);
  private readonly busy = inject(Busy);
  /** A double tap leads to the settings once. */
  private readonly once = oneAtATime();

  /** Whether the caller may go on; if not, the user has been told as the reaction says. */
  async pass(reaction: Reaction): Promise<boolean> {
    const status = await this.checkSettingLocationServiceRequired();
    if (status.state) return true;
    if (reaction === 'quiet') return false;
    if (status.error === 2) {
      await this.dialogs.alert(markup`${status.message}`);
    } else if (status.isGoTo === 'app_setting') {
      await this.messageSettingLocationServiceRequired(status, 0);
    } else if (status.error === 1) {
      if (reaction === 'own') return false;
      await this.messageSettingLocationServiceRequired(status, 0);
    } else if (reaction === 'full') {
      await this.dialogs.alert(markup`${JSON.stringify(status)}`);
    }
    return false;
  }

  /** Gives the outcome of its own run, whatever another run writes into the state meanwhile. */
  async checkSettingLocationServiceRequired(): Promise<LocationServiceStatus> {
    let status: LocationServiceStatus = { state: true };
    // Only null says that there is no phone; while the device is unknown the questions are asked.
    if (AppState.device.platform !== null) {
      status = await authorisation(this.settings);
      if (status.state) {
        AppState.statusLocationService = {};
        status = await accuracy(this.settings);
      }
    }
    AppState.statusLocationService = status;
    return status;
  }

  /** Advises to change a setting; the button leads there, and with the exit flag 1 out of the app. */
  async messageSettingLocationServiceRequired(
    { title, message = '', button, isGoTo }: LocationServiceStatus,
    exitFlag: number,
  ): Promise<void> {
    const isRead = await this.once(async () => {
      await this.dialogs.alert(message, { title, button });
      return true;
    });
    if (!isRead) return;
    try {
      if (isGoTo === 'location_setting') await this.settings.switchToLocationSettings();
      if (isGoTo === 'wifi_setting') await this.settings.switchToWifiSettings();
      if (isGoTo === 'app_setting') await this.settings.switchToSettings();
    } catch {
      // The user finds the page without help.
    }
    if (exitFlag === 1) await this.appLife.close();
  }

  /** One position fix; fails with a small record. */
  takeFix(): Promise<Fix> {
    return this.geolocation.currentPosition(AppState.option_get_lat_long);
  }

  /**
   * Where the phone is. Null when it cannot find out, and then `noFix` tells the user so in the words of the
   * screen; undefined when it may not, or when other work is running.
   */
  async locate(reaction: Reaction, noFix?: NoFix): Promise<MapPoint | null | undefined> {
    return (await this.pass(reaction)) ? this.findPoint(noFix) : undefined;
  }

  /** The same after a `pass` of the caller's own. */
  async findPoint(noFix?: NoFix): Promise<MapPoint | null | undefined> {
    const found = await this.busy.run(() => this.takeFix().catch(failureOf));
    if (!found) return undefined;
    if ('latitude' in found) return pointOf(found);
    await noFix?.(found);
    return null;
  }

  /** Whether the user goes on without a fix. The merchant may not allow that. */
  async mayGoWithout(yes: string, no: string): Promise<boolean> {
    if (!isTextOne(AppState.dataInfo?.merchant_info?.isDisableAbuseFunction)) {
      return this.dialogs.ask(noFixText(), { yes, no });
    }
    await this.dialogs.alert(noFixText());
    return false;
  }
}

export function pointOf({ latitude, longitude }: Fix): MapPoint {
  return { lat: latitude, lng: longitude };
}

/** What most screens tell of a failed fix; with the error, it follows on a line of its own. */
export function noFixText(error?: unknown): Markup {
  const text = ownMarkup(AppState.msg_unable_to_get_location);
  return error === undefined ? text : markup`${text}<br/>${JSON.stringify(error)}`;
}
