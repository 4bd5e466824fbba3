import { inject, Injectable } from '@angular/core';
import { debugWorld } from './debug-world';
import { fileMissing, Files, PhoneFiles, type StoredFile } from './files';
import { reporting } from './plain-failure';

export interface CameraOptions {
  saveToPhotoAlbum?: boolean;
  correctOrientation?: boolean;
  /** 0: the back camera, 1: the front camera. */
  cameraDirection?: number;
  /** 0: JPEG, 1: PNG. */
  encodingType?: number;
  /** 1: a file, which is all that this camera hands back. */
  destinationType?: number;
  /** 0: pictures, which is all that this camera takes. */
  mediaType?: number;
}

@Injectable({
  providedIn: 'root',
  useFactory: () => {
    const files = inject(Files);
    return files instanceof PhoneFiles ? new PhoneCamera(files) : new BrowserCamera(files);
  },
})
export abstract class Camera {
  /** The new picture, kept in the cache folder until the app removes it; fails when cancelled. */
  abstract takePicture(options: CameraOptions): Promise<StoredFile>;
}

export class PhoneCamera extends Camera {
  constructor(private readonly files: PhoneFiles) {
    super();
  }

  takePicture(options: CameraOptions): Promise<StoredFile> {
    return reporting(async () => {
      const { Camera: plugin, CameraDirection } = await import('@capacitor/camera');
      const { uri } = await plugin.takePhoto({
        // A signed order stays readable, and the upload gets through on a weak line.
        quality: 60,
        targetWidth: 1600,
        targetHeight: 1600,
        saveToGallery: options.saveToPhotoAlbum ?? false,
        correctOrientation: options.correctOrientation ?? true,
        cameraDirection:
          options.cameraDirection === 1 ? CameraDirection.Front : CameraDirection.Rear,
        encodingType: options.encodingType ?? 0,
      });
      if (!uri) throw fileMissing;
      // The plugin leaves the picture where the system may clear it at any time.
      const file = { folder: this.files.cacheFolder, name: `${Date.now()}.jpg` };
      await this.files.takeOver(uri, file.folder, file.name);
      return file;
    });
  }
}

export class BrowserCamera extends Camera {
  constructor(private readonly files: Files) {
    super();
  }

  takePicture(): Promise<StoredFile> {
    return reporting(async () => {
      const address = debugWorld().pictures?.shift();
      const picture = address ? await (await fetch(address)).blob() : await pickPicture();
      const file = { folder: this.files.cacheFolder, name: `${Date.now()}.jpg` };
      await this.files.write(file.folder, file.name, picture);
      return file;
    });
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
