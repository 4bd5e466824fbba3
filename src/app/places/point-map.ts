import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  output,
  type OutputEmitterRef,
  signal,
  viewChild,
} from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { LocationGate, noFixText } from '../core/location/location-gate';
import type { MapMarker, MapPoint } from '../core/map/map-marker';
import { MapView } from '../core/map/map-view';
import { Dialogs } from '../core/overlays/dialogs';
import { ToolButton } from '../core/ui/tool-button';

/** A map on which the user chooses a point: a fix places the pin, and dragging the map moves it. */
@Component({
  selector: 'app-point-map',
  imports: [MapView, ToolButton],
  template: `
    <div class="map">
      <app-map-view
        [markers]="markers()"
        [pin]="pin()"
        (dragged)="follow($event, dragged)"
        (dropped)="follow($event, dropped)"
        (markerTap)="tapped.emit($event)"
      />
      <button
        class="locate"
        [class.first]="!picked()"
        [class.cls_none]="picked() && hasOwnTools()"
        app-tool-button
        floating
        picture="locate"
        [caption]="value_label.gps"
        (click)="current_location()"
      ></button>
    </div>
  `,
  styleUrl: './map-screen.css',
  styles: `
    :host {
      display: contents;
    }

    app-map-view {
      position: absolute;
      inset: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PointMap implements OnInit {
  /** How close the map goes to where the phone is. */
  readonly zoom = input.required<number>();
  /** What the pin stands for. */
  readonly pinned = input.required<Pick<MapMarker, 'label' | 'look'>>();
  readonly markers = input<readonly MapMarker[]>([]);
  /** Looks for the phone without being asked. */
  readonly startsThere = input(false, { transform: booleanAttribute });
  /** Once the phone was found, the screen itself offers to find it again. */
  readonly hasOwnTools = input(false, { transform: booleanAttribute });
  /** The phone is being looked for. */
  readonly locating = output<void>();
  /** Where the phone was found: that is the point now. */
  readonly located = output<MapPoint>();
  /** The point at each step while the map moves, and where it comes to rest. */
  readonly dragged = output<MapPoint>();
  readonly dropped = output<MapPoint>();
  readonly tapped = output<string>();

  private readonly gate = inject(LocationGate);
  private readonly dialogs = inject(Dialogs);
  protected readonly value_label = inject(LanguageService).current();
  private readonly map = viewChild.required(MapView);
  protected readonly picked = signal<MapPoint | undefined>(undefined);
  protected readonly pin = computed(() => {
    const point = this.picked();
    return point && { ...point, ...this.pinned(), id: 'pin' };
  });

  ngOnInit(): void {
    if (this.startsThere()) void this.current_location();
  }

  async current_location(): Promise<void> {
    if (!(await this.gate.pass('full'))) return;
    this.locating.emit();
    const point = await this.gate.findPoint((failure) => this.dialogs.alert(noFixText(failure)));
    if (!point) return;
    this.map().show(point, this.zoom());
    this.picked.set(point);
    this.located.emit(point);
  }

  /** Before the first fix there is no pin to move. */
  protected follow({ lat, lng }: MapPoint, told: OutputEmitterRef<MapPoint>): void {
    if (!this.picked()) return;
    this.picked.set({ lat, lng });
    told.emit({ lat, lng });
  }
}
