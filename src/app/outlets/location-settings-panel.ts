import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';

import { MainButton } from '../core/ui/main-button';
import { Panel } from '../core/ui/panel';
import { LocationSettings } from '../platform/location-settings';
import { OpenOutlet } from './open-outlet';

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
  imports: [MainButton, Panel],
  template: `
    <app-panel heading="TO ACCESS VELMORA APP...">
      <ul>
        @for (line of shown().lines; track line.name) {
          <li>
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
      gap: 12px;
      justify-content: space-between;
      padding: 12px 0 12px 32px;
      border-bottom: 1px solid var(--app-line);
      background: url('/assets/icon/full_color/icons8-forward-button-96.png') 0 50% / 20px no-repeat;
    }

    b {
      color: var(--app-success);
      font-weight: 600;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LocationSettingsPanel {
  readonly setting = input.required<keyof typeof advice>();

  private readonly open = inject(OpenOutlet);
  private readonly settings = inject(LocationSettings);
  protected readonly shown = computed(() => advice[this.setting()]);

  protected async openSettings(): Promise<void> {
    const isWifi = this.setting() === 'check_wifi';
    this.open.settingOff.set(undefined);
    // The user finds the page without help when the phone cannot open it.
    await (
      isWifi ? this.settings.switchToWifiSettings() : this.settings.switchToLocationSettings()
    ).catch(() => undefined);
  }
}
