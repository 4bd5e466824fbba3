/*
 * Turns the name of one setting that is off into a list of what to switch on and a button that
 * opens a settings page of the phone. The text comes from a fixed table by that name. Pressing the
 * button clears the shared `settingOff` and then asks the platform for the page.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';

import { MainButton } from '../core/ui/main-button';
import { Panel } from '../core/ui/panel';
import { Picture } from '../core/ui/pictures';
import { LocationSettings } from '../platform/location-settings';
import { OpenOutlet } from './open-outlet';

/**
 * Shared by several lists below. The template tracks lines by `name`, so names within one list
 * have to differ.
 */
const service = { name: 'LOCATION SERVICE', state: 'ON' };
const method = { name: 'METHOD', state: 'HIGH ACCURACY' };
const wifi = { name: 'WIFI', state: 'ON' };
const location = 'GO TO LOCATION SERVICE';

/** What each setting that is off asks of the user. */
const advice = {
  check_location_turn_on: { lines: [service, method, wifi], button: location },
  check_location_method: { lines: [service, method], button: location },
  check_wifi: { lines: [wifi], button: 'GO TO WIFI' },
};

/** Names the phone's settings that a position needs, and leads to them. The user then tries again. */
@Component({
  selector: 'app-location-settings-panel',
  imports: [MainButton, Panel, Picture],
  template: `
    <app-panel heading="TO ACCESS VELMORA APP...">
      <ul>
        @for (line of shown().lines; track line.name) {
          <li>
            <img appPicture="proceed" alt="" width="20" height="20" />
            {{ line.name }} <b>{{ line.state }}</b>
          </li>
        }
      </ul>
      <button app-main-button type="button" (click)="openSettings()">{{ shown().button }}</button>
    </app-panel>
  `,
  styles: `
    ul {
      margin: 0 0 var(--app-gap);
      padding: 0;
      list-style: none;
    }

    li {
      display: flex;
      gap: var(--app-gap-m);
      align-items: center;
      padding: var(--app-gap-m) 0;
      border-bottom: 1px solid var(--app-line);
    }

    b {
      margin-inline-start: auto;
      color: var(--app-success);
      font-weight: 600;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LocationSettingsPanel {
  /**
   * Its type follows the keys of `advice`, so a new setting needs an entry there before it can be
   * passed in.
   */
  readonly setting = input.required<keyof typeof advice>();

  /**
   * Has no provider of its own here: it must be the instance of the surrounding screen, or
   * clearing `settingOff` would not reach it.
   */
  private readonly open = inject(OpenOutlet);
  private readonly settings = inject(LocationSettings);
  /**
   * For `check_location_method` this gives two lines, the service and the method, and the button
   * for the location page.
   */
  protected readonly shown = computed(() => advice[this.setting()]);

  protected async openSettings(): Promise<void> {
    const isWifi = this.setting() === 'check_wifi';
    // Cleared before the page opens and whatever comes of it, so a failed opening does not bring
    // the setting back.
    this.open.settingOff.set(undefined);
    // The user finds the page without help when the phone cannot open it.
    await (
      isWifi ? this.settings.switchToWifiSettings() : this.settings.switchToLocationSettings()
    ).catch(() => undefined);
  }
}
