import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import type { MapMarker, MapPoint } from '../core/map/map-marker';
import { Navigation } from '../core/navigation/navigation';
import { FooterBar } from '../core/ui/footer-bar';
import { FooterButton } from '../core/ui/footer-button';
import { ReturnButton } from '../core/ui/return-button';
import { isNumberOne } from '../records/flags';
import { PointMap } from './point-map';

/** A map on which the user fixes an outlet's position. */
@Component({
  selector: 'page-show-map',
  imports: [FooterBar, FooterButton, PointMap, ReturnButton],
  templateUrl: './location-picker-screen.html',
  styleUrl: './map-screen.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LocationPickerScreen {
  /** The number 1 when the position joins a form that is still open. */
  readonly is_update = input<number>();

  private readonly navigation = inject(Navigation);
  protected readonly value_label = inject(LanguageService).current();

  protected readonly confirmText = computed(() =>
    isNumberOne(this.is_update()) ? this.value_label.ok : this.value_label.update,
  );
  /** Where the phone was last found. */
  private readonly fix = signal<MapPoint | undefined>(undefined);
  private readonly picked = signal<MapPoint | undefined>(undefined);
  protected readonly canConfirm = signal(false);
  protected readonly markers = computed<MapMarker[]>(() => {
    const fix = this.fix();
    return fix ? [{ ...fix, id: 'fix', look: 'position', label: '' }] : [];
  });

  protected async done(): Promise<void> {
    const picked = this.picked();
    if (picked) await this.navigation.close('LocationPickerScreen', picked);
  }

  protected locate(point: MapPoint): void {
    this.fix.set(point);
    this.pick(point);
  }

  protected pick(point: MapPoint): void {
    this.picked.set(point);
    this.canConfirm.set(true);
  }
}
