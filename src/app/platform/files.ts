import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { type DBSchema, openDB } from 'idb';
import type { Failure } from '../core/failure';
import { startOnce } from '../core/start-once';
import { fromBase64, toBase64 } from './base64';
import { onPhone } from './on-phone';
import { reporting } from './plain-failure';

/** A file as records name it: the folder, which ends in "/", and the file's name in it. */
export interface StoredFile {
  folder: string;
  name: string;
}

export const fileMissing: Failure = Object.freeze({
  name: 'NotFoundError',
  status: 0,
  message: 'The file does not exist.',
});

/**
 * The folders have the same names on every phone and stay valid when the system moves the app, so
 * saved records can name them.
 */
@Injectable({
  providedIn: 'root',
  useFactory: () => (onPhone ? new PhoneFiles() : new BrowserFiles()),
})
export abstract class Files {
  readonly dataFolder = 'data/';
  /**
   * Camera pictures and recordings that no record has taken over yet. Only the app empties it: a
   * folder that the system may clear could lose a photo before it is sent.
   */
  readonly cacheFolder = 'cache/';
  /** The copy of the stored work. */
  readonly workFolder = 'work/';

  protected readonly folders = [this.dataFolder, this.cacheFolder, this.workFolder];
  /** The paths of all files that the app has worked with since its start. */
  private readonly touched = new Set<string>();

  abstract exists(folder: string, name: string): Promise<boolean>;
  abstract read(folder: string, name: string): Promise<Blob>;
  abstract write(folder: string, name: string, content: Blob): Promise<void>;
  abstract copy(folder: string, name: string, toFolder: string, toName: string): Promise<void>;
  /** A file that is gone already is no failure. */
  abstract remove(folder: string, name: string): Promise<void>;
  /** An address for `<img>`, `<video>` and `<audio>`, good until the app is closed. */
  abstract address(folder: string, name: string): Promise<string>;

  /** All that lies in the data and the camera folder. */
  async all(): Promise<StoredFile[]> {
    const lists = [this.dataFolder, this.cacheFolder].map(async (folder) =>
      (await this.list(folder)).map((name) => ({ folder, name })),
    );
    return (await Promise.all(lists)).flat();
  }

  /** Those of them that have lain there, unused, since before the app was started. */
  async untouched(): Promise<StoredFile[]> {
    // A download that is under way writes into a file with the ending ".part".
    return (await this.all()).filter(
      ({ folder, name }) => !this.touched.has(folder + name.replace(/\.part$/, '')),
    );
  }

  protected abstract list(folder: string): Promise<string[]>;

  /** The path under the app's own folder; refuses every name that could lead out of it. */
  path(folder: string, name: string): string {
    const isKnown = this.folders.includes(folder);
    if (!isKnown || !name || /[/\\]|\.\./.test(name)) {
      throw { name: 'InvalidFileName', status: 0, message: 'This file name is not allowed.' };
    }
    this.touched.add(folder + name);
    return folder + name;
  }
}

const missing = 'OS-PLUG-FILE-0008';

export class PhoneFiles extends Files {
  private making?: Promise<unknown>;

  exists(folder: string, name: string): Promise<boolean> {
    return this.on(folder, name, (plugin, file) =>
      plugin.stat(file).then(
        () => true,
        (error: { code?: string }) => {
          if (error.code === missing) return false;
          throw error;
        },
      ),
    );
  }

  read(folder: string, name: string): Promise<Blob> {
    return this.on(folder, name, async (plugin, file) => {
      const { data } = await plugin.readFile(file).catch((error: { code?: string }) => {
        throw error.code === missing ? fileMissing : error;
      });
      return typeof data === 'string' ? fromBase64(data) : data;
    });
  }

  write(folder: string, name: string, content: Blob): Promise<void> {
    return this.on(folder, name, async (plugin, file) => {
      await plugin.writeFile({ ...file, data: await toBase64(content), recursive: true });
    });
  }

  copy(folder: string, name: string, toFolder: string, toName: string): Promise<void> {
    return this.on(folder, name, async (plugin, { path, directory }) => {
      const to = this.path(toFolder, toName);
      await plugin.copy({ from: path, directory, to, toDirectory: directory });
    });
  }

  remove(folder: string, name: string): Promise<void> {
    return this.on(folder, name, (plugin, file) =>
      plugin.deleteFile(file).catch((error: { code?: string }) => {
        if (error.code !== missing) throw error;
      }),
    );
  }

  address(folder: string, name: string): Promise<string> {
    return this.on(folder, name, async (plugin, file) =>
      Capacitor.convertFileSrc((await plugin.getUri(file)).uri),
    );
  }

  protected list(folder: string): Promise<string[]> {
    return this.call(folder, async (plugin, place) => {
      const { files } = await plugin.readdir(place);
      return files.map(({ name }) => name);
    });
  }

  private async on<T>(folder: string, name: string, call: PluginCall<T>): Promise<T> {
    return this.call(this.path(folder, name), call);
  }

  private call<T>(path: string, call: PluginCall<T>): Promise<T> {
    return reporting(async () => {
      const { Directory, Filesystem } = await import('@capacitor/filesystem');
      const directory = Directory.Data;
      // Fails when they are there already; a real failure shows in the call itself.
      this.making ??= Promise.allSettled(
        this.folders.map((path) => Filesystem.mkdir({ path, directory, recursive: true })),
      );
      await this.making;
      return call(Filesystem, { path, directory });
    });
  }
}

type Filesystem = import('@capacitor/filesystem').FilesystemPlugin;
type Directory = import('@capacitor/filesystem').Directory;
type PluginCall<T> = (
  plugin: Filesystem,
  place: { path: string; directory: Directory },
) => Promise<T>;

interface FileDatabase extends DBSchema {
  files: { key: string; value: { type: string; bytes: ArrayBuffer } };
}

export class BrowserFiles extends Files {
  private readonly open = startOnce(() =>
    openDB<FileDatabase>('velmora-files', 1, {
      upgrade: (database) => void database.createObjectStore('files'),
    }),
  );
  private readonly addresses = new Map<string, string>();

  exists(folder: string, name: string): Promise<boolean> {
    return reporting(async () => {
      const path = this.path(folder, name);
      return (await (await this.open()).getKey('files', path)) !== undefined;
    });
  }

  read(folder: string, name: string): Promise<Blob> {
    return reporting(async () => {
      const content = await (await this.open()).get('files', this.path(folder, name));
      if (!content) throw fileMissing;
      return new Blob([content.bytes], { type: content.type });
    });
  }

  write(folder: string, name: string, content: Blob): Promise<void> {
    return reporting(async () => {
      const path = this.path(folder, name);
      const bytes = await content.arrayBuffer();
      await (await this.open()).put('files', { type: content.type, bytes }, path);
      this.forget(path);
    });
  }

  async copy(folder: string, name: string, toFolder: string, toName: string): Promise<void> {
    await this.write(toFolder, toName, await this.read(folder, name));
  }

  remove(folder: string, name: string): Promise<void> {
    return reporting(async () => {
      const path = this.path(folder, name);
      await (await this.open()).delete('files', path);
      this.forget(path);
    });
  }

  async address(folder: string, name: string): Promise<string> {
    const path = folder + name;
    const known = this.addresses.get(path);
    if (known) return known;
    const address = URL.createObjectURL(await this.read(folder, name));
    this.addresses.set(path, address);
    return address;
  }

  protected list(folder: string): Promise<string[]> {
    return reporting(async () => {
      const all = IDBKeyRange.bound(folder, folder + '\uffff');
      const paths = await (await this.open()).getAllKeys('files', all);
      return paths.map((path) => path.slice(folder.length));
    });
  }

  /** A blob address keeps its picture in memory until it is given back. */
  private forget(path: string): void {
    const address = this.addresses.get(path);
    if (address) URL.revokeObjectURL(address);
    this.addresses.delete(path);
  }
}
