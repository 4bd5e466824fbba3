import { inject, Injectable } from '@angular/core';

import { Camera, type CameraOptions } from '../../platform/camera';
import { Files, type StoredFile } from '../../platform/files';
import { failureOf, type Failure } from '../failure';
import { LanguageService } from '../labels/language-service';
import { Busy } from '../overlays/busy';
import { Dialogs } from '../overlays/dialogs';
import { markup, type Markup } from '../overlays/markup';
import { RefusedPermission } from '../overlays/refused-permission';
import { newPhotoName } from './file-names';
import { MediaFiles } from './media-files';

/** Complete at each call, so that no photo depends on what an earlier one has asked for. */
const cameraOptions: Readonly<CameraOptions> = {
  saveToPhotoAlbum: false,
  correctOrientation: true,
  cameraDirection: 0,
  encodingType: 0,
  destinationType: 1,
  mediaType: 0,
};

/**
 * Takes photos and keeps them. A form holds the camera's file until it is saved; then the record names
 * what `keepPhoto` gives. A picture that is not wanted goes to `MediaFiles.discard`.
 */
@Injectable({ providedIn: 'root' })
export class PhotoCapture {
  private readonly camera = inject(Camera);
  private readonly files = inject(Files);
  private readonly media = inject(MediaFiles);
  private readonly dialogs = inject(Dialogs);
  private readonly language = inject(LanguageService);
  private readonly busy = inject(Busy);
  private readonly refused = inject(RefusedPermission);
  private warning?: Promise<void>;
  /** Where the camera's files have gone: a form that could not be stored asks for them again. */
  private readonly kept = new Map<string, StoredFile>();

  /**
   * Gives the camera's file. Without one, also when the user has gone back, the caller's text is shown and
   * the answer is undefined. An empty text shows nothing.
   */
  async takePhoto(
    alertText: (failure: Failure) => string | Markup = () =>
      this.language.current().unable_open_camera,
  ): Promise<StoredFile | undefined> {
    let failure: Failure | undefined;
    // The picture still has to be made smaller and written: a form that is left meanwhile would lose it.
    const file = await this.busy.run(() =>
      this.camera.takePicture({ ...cameraOptions }).catch((error: unknown) => {
        failure = failureOf(error);
        return undefined;
      }),
    );
    if (!failure || (await this.refused.tell('camera', failure))) return file;
    const text = alertText(failure);
    if (text) await this.dialogs.alert(text);
    return undefined;
  }

  /**
   * Copies a camera's file into the data folder and gives the reference that the record stores. When it
   * cannot be copied, that is the camera's file itself, which then stays; the user is told so, in the caller's
   * words where there are some.
   */
  async keepPhoto(cameraFile: StoredFile, notCopied?: string): Promise<StoredFile> {
    const folder = this.files.dataFolder;
    if (this.isKept(cameraFile)) return cameraFile;
    const before = this.whereNow(cameraFile);
    if (before !== cameraFile) return before;
    const name = newPhotoName();
    try {
      await this.files.copy(cameraFile.folder, cameraFile.name, folder, name);
    } catch (error) {
      // A full storage may have taken a part of the photo.
      void this.media.discard({ folder, name });
      this.warn(JSON.stringify(failureOf(error)), notCopied);
      return cameraFile;
    }
    const photo = { folder, name };
    this.kept.set(cameraFile.name, photo);
    void this.media.discard(cameraFile);
    return photo;
  }

  isKept({ folder }: StoredFile): boolean {
    return folder === this.files.dataFolder;
  }

  /** A form still holds the camera's file when its record could not be stored, but that may have been kept by then. */
  whereNow(photo: StoredFile): StoredFile {
    return this.kept.get(photo.name) ?? photo;
  }

  /** Nobody waits for the alert: the record has to be stored first, and several photos may fail at once. */
  private warn(reason: string, notCopied?: string): void {
    this.warning ??= (
      notCopied
        ? this.dialogs.alert(markup`${notCopied}<br/>${reason}`)
        : this.dialogs.alert(markup`Unable to copy file, please check your storage.${reason}`, {
            button: 'OK',
          })
    ).finally(() => (this.warning = undefined));
  }
}
