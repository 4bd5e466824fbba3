import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { LocationGate, noFixText } from '../core/location/location-gate';
import type { MapMarker, MapPoint } from '../core/map/map-marker';
import { MapView } from '../core/map/map-view';
import { Navigation } from '../core/navigation/navigation';
import { Dialogs } from '../core/overlays/dialogs';
import { FooterBar } from '../core/ui/footer-bar';
import { FooterButton } from '../core/ui/footer-button';
import { ReturnButton } from '../core/ui/return-button';
import { ToolButton } from '../core/ui/tool-button';
import { isNumberOne } from '../records/flags';

/** A map on which the user fixes an outlet's position: a fix places the pin, and dragging the map moves it. */
@Component({
  selector: 'page-show-map',
  imports: [FooterBar, FooterButton, MapView, ReturnButton, ToolButton],
  templateUrl: './location-picker-screen.html',
  styleUrl: './map-screen.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LocationPickerScreen {
  /** The number 1 when the position joins a form that is still open. */
  readonly is_update = input<number>();

  private readonly navigation = inject(Navigation);
  private readonly gate = inject(LocationGate);
  private readonly dialogs = inject(Dialogs);
  protected readonly value_label = inject(LanguageService).current();
  private readonly map = viewChild.required(MapView);

  protected readonly confirmText = computed(() =>
    isNumberOne(this.is_update()) ? this.value_label.ok : this.value_label.update,
  );
  /** Where the phone was last found. */
  private readonly fix = signal<MapPoint | undefined>(undefined);
  protected readonly picked = signal<MapPoint | undefined>(undefined);
  protected readonly canConfirm = signal(false);
  protected readonly markers = computed<MapMarker[]>(() => {
    const fix = this.fix();
    const picked = this.picked();
    return fix && picked
      ? [
          { ...fix, id: 'fix', look: 'position', label: '' },
          { ...picked, id: 'outlet', label: this.value_label.outlet },
        ]
      : [];
  });

  protected async current_location(): Promise<void> {
    if (!(await this.gate.pass('full'))) return;
    this.canConfirm.set(false);
    const point = await this.gate.findPoint((failure) => this.dialogs.alert(noFixText(failure)));
    if (!point) return;
    this.fix.set(point);
    this.map().show(point, 17.5);
    this.pick(point);
  }

  /** Before the first fix there is no pin to move. */
  protected follow(centre: MapPoint): void {
    if (this.picked()) this.pick(centre);
  }

  protected async done(): Promise<void> {
    const picked = this.picked();
    if (picked) await this.navigation.close('LocationPickerScreen', picked);
  }

  private pick({ lat, lng }: MapPoint): void {
    this.picked.set({ lat, lng });
    this.canConfirm.set(true);
  }
}
