import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
} from '@angular/core';

import type { StoredFile } from '../../platform/files';
import type { Failure } from '../failure';
import { LanguageService } from '../labels/language-service';
import { Busy } from '../overlays/busy';
import type { Markup } from '../overlays/markup';
import { ToolButton } from '../ui/tool-button';
import { MediaFiles } from './media-files';
import { PhotoCapture } from './photo-capture';
import { StoredPhoto } from './stored-photo';

/**
 * The one photo of a form: a button for the camera, then the photo, which a tap takes again.
 *
 *     <app-photo-box #photo [saved]="the photo that the record has" />
 *
 * To store its record, the form names in it what `keep` gives. `letGo` ends the form, stored or not.
 */
@Component({
  selector: 'app-photo-box',
  imports: [StoredPhoto, ToolButton],
  template: `
    @if (photo(); as photo) {
      <button
        class="photo"
        type="button"
        [attr.aria-label]="value_label.take_photo"
        (click)="takePhoto()"
      >
        <img appStoredPhoto [folder]="photo.folder" [name]="photo.name" alt="" />
      </button>
    } @else {
      <button
        app-tool-button
        floating
        picture="camera"
        [caption]="value_label.take_photo"
        (click)="takePhoto()"
      ></button>
    }
  `,
  styles: `
    :host {
      display: block;
      flex: none;
    }

    .photo {
      display: block;
      width: var(--photo, 70px);
      height: var(--photo, 70px);
      overflow: hidden;
      border-radius: var(--app-corner-s);
      background: var(--app-line);
    }

    img {
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PhotoBox {
  readonly saved = input<StoredFile>();
  /** What the user is told without a new photo, where it is not the text of the chosen language. */
  readonly noPhoto = input<(failure: Failure) => string | Markup>();

  private readonly capture = inject(PhotoCapture);
  private readonly media = inject(MediaFiles);
  private readonly busy = inject(Busy);
  private readonly destroyed = inject(DestroyRef);
  private readonly injector = inject(Injector);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly value_label = inject(LanguageService).current();

  /** A form may make its view anew while it is open: that must not take the new photo away. */
  private readonly before = computed(() => this.saved(), {
    equal: (a, b) => a?.folder === b?.folder && a?.name === b?.name,
  });
  readonly photo = linkedSignal(() => this.before());

  /** The photo as it lies on the phone, for work that is not saved yet. */
  soFar(): StoredFile | undefined {
    const photo = this.photo();
    return photo && this.capture.whereNow(photo);
  }

  /** A photo that a record has already keeps its name. `notCopied` is as in `keepPhoto`. */
  async keep(notCopied?: string): Promise<StoredFile | undefined> {
    const photo = this.photo();
    if (!photo || this.capture.isKept(photo)) return photo;
    const keep = () => this.capture.keepPhoto(photo, notCopied);
    // Behind the overlay of other work it needs none of its own.
    return (await this.busy.run(keep)) ?? keep();
  }

  /** The photo goes, unless a record names it by now. */
  letGo(): void {
    const photo = this.photo();
    if (photo) void this.media.discard(photo);
  }

  async takePhoto(): Promise<void> {
    const photo = await this.capture.takePhoto(this.noPhoto());
    if (!photo) return;
    if (this.destroyed.destroyed) return this.media.discard(photo);
    this.letGo();
    this.photo.set(photo);
    // It is higher than the button for the camera.
    afterNextRender(() => this.host.scrollIntoView({ block: 'nearest' }), {
      injector: this.injector,
    });
  }
}
