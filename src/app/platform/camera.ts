import { inject, Injectable } from '@angular/core';
import { debugWorld } from './debug-world';
import { fileMissing, Files, type StoredFile } from './files';
import { onPhone } from './on-phone';
import { answerOfOtherApp } from './other-app';
import { permit } from './permission';
import { reporting } from './plain-failure';
import { longestSide, smallPicture } from './small-picture';

/** Every picture is a JPEG file, drawn upright. */
export interface CameraOptions {
  saveToPhotoAlbum?: boolean;
  correctOrientation?: boolean;
  /** 0: the back camera, 1: the front camera. */
  cameraDirection?: number;
  /** 0: JPEG. */
  encodingType?: number;
  /** 1: a file. */
  destinationType?: number;
  /** 0: pictures. */
  mediaType?: number;
}

@Injectable({
  providedIn: 'root',
  useFactory: () => (onPhone ? new PhoneCamera() : new BrowserCamera()),
})
export abstract class Camera {
  private readonly files = inject(Files);

  /** The new picture, kept in the cache folder until the app removes it; fails when cancelled. */
  abstract takePicture(options: CameraOptions): Promise<StoredFile>;

  protected async keep(picture: Blob): Promise<StoredFile> {
    const file = { folder: this.files.cacheFolder, name: `${Date.now()}.jpg` };
    await this.files.write(file.folder, file.name, await smallPicture(picture));
    return file;
  }
}

export class PhoneCamera extends Camera {
  takePicture({ saveToPhotoAlbum, cameraDirection }: CameraOptions): Promise<StoredFile> {
    return reporting(async () => {
      await permit('camera');
      const { Camera: plugin, CameraDirection } = await import('@capacitor/camera');
      const { uri, webPath } = await answerOfOtherApp(() =>
        plugin.takePhoto({
          saveToGallery: saveToPhotoAlbum ?? false,
          // The plugin also draws the picture, for a preview: smaller, so that it needs less memory.
          targetWidth: longestSide,
          targetHeight: longestSide,
          cameraDirection: cameraDirection === 1 ? CameraDirection.Front : CameraDirection.Rear,
        }),
      );
      if (!uri || !webPath) throw fileMissing;
      const file = await this.keep(await (await fetch(webPath)).blob());
      // The plugin's own file lies where the system clears it in time.
      const { Filesystem } = await import('@capacitor/filesystem');
      await Filesystem.deleteFile({ path: uri }).catch(() => undefined);
      return file;
    });
  }
}

export class BrowserCamera extends Camera {
  takePicture(): Promise<StoredFile> {
    document.dispatchEvent(new Event('pause'));
    return reporting(async () => {
      await permit('camera');
      const address = debugWorld().pictures?.shift();
      return this.keep(address ? await (await fetch(address)).blob() : await pickPicture());
    }).finally(() => document.dispatchEvent(new Event('resume')));
  }
}

/** A phone's browser opens the camera for it, any other one its file picker. */
function pickPicture(): Promise<File> {
  const input = document.createElement('input');
  input.type = 'file';
  input.accept = 'image/*';
  input.capture = 'environment';
  return new Promise((resolve, reject) => {
    const finish = () => {
      const file = input.files?.[0];
      if (file) resolve(file);
      else reject({ name: 'AbortError', status: 0, message: 'No picture was taken.' });
    };
    input.addEventListener('change', finish);
    input.addEventListener('cancel', finish);
    input.click();
  });
}
