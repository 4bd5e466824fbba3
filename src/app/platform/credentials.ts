import { Injectable } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { type DBSchema, openDB } from 'idb';
import { startOnce } from '../core/start-once';
import { onPhone } from './on-phone';
import { reporting } from './plain-failure';

/** One secret of the app, encrypted at rest and readable by the app alone. */
@Injectable({
  providedIn: 'root',
  useFactory: () => (onPhone ? new PhoneCredentials() : new BrowserCredentials()),
})
export abstract class Credentials {
  /** null: nothing is kept, or the key that sealed it is gone and the user has to sign in again. */
  abstract read(): Promise<string | null>;
  abstract write(secret: string): Promise<void>;
  abstract remove(): Promise<void>;
}

interface CredentialsPlugin {
  read(): Promise<{ secret?: string }>;
  write(options: { secret: string }): Promise<void>;
  remove(): Promise<void>;
}

export class PhoneCredentials extends Credentials {
  private readonly plugin = registerPlugin<CredentialsPlugin>('VelmoraCredentials');

  read(): Promise<string | null> {
    return reporting(async () => (await this.plugin.read()).secret ?? null);
  }

  write(secret: string): Promise<void> {
    return reporting(() => this.plugin.write({ secret }));
  }

  remove(): Promise<void> {
    return reporting(() => this.plugin.remove());
  }
}

/** The key lies beside what it sealed, but no script can ever read it out of its object. */
interface Sealed {
  key: CryptoKey;
  iv: Uint8Array<ArrayBuffer>;
  content: ArrayBuffer;
}

interface Vault extends DBSchema {
  vault: { key: 'secret'; value: Sealed };
}

export class BrowserCredentials extends Credentials {
  private readonly subtle = crypto.subtle as SubtleCrypto | undefined;
  private readonly open = startOnce(() =>
    openDB<Vault>('velmora-credentials', 1, {
      upgrade: (database) => void database.createObjectStore('vault'),
    }),
  );
  /**
   * Browsers offer no encryption to pages of an insecure address other than localhost. There the
   * secret lives in memory only and is gone with the page, rather than lie readable on the disk.
   */
  private memory: string | null = null;

  read(): Promise<string | null> {
    return reporting(async () => {
      if (!this.subtle) return this.memory;
      const sealed = await (await this.open()).get('vault', 'secret');
      if (!sealed) return null;
      const { key, iv, content } = sealed;
      return new TextDecoder().decode(
        await this.subtle.decrypt({ name: 'AES-GCM', iv }, key, content),
      );
    });
  }

  write(secret: string): Promise<void> {
    return reporting(async () => {
      if (!this.subtle) {
        this.memory = secret;
        return;
      }
      const uses: KeyUsage[] = ['encrypt', 'decrypt'];
      const key = await this.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, uses);
      const iv = crypto.getRandomValues(new Uint8Array(12));
      const text = new TextEncoder().encode(secret);
      const content = await this.subtle.encrypt({ name: 'AES-GCM', iv }, key, text);
      await (await this.open()).put('vault', { key, iv, content }, 'secret');
    });
  }

  remove(): Promise<void> {
    return reporting(async () => {
      this.memory = null;
      if (this.subtle) await (await this.open()).delete('vault', 'secret');
    });
  }
}
