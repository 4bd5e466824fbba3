import type { Credentials } from '../../platform/credentials';

/** The user's password. It lies in the phone's protected storage, never beside the rest of the login. */
export class StoredPassword {
  private current?: string;
  /** As the protected storage holds it. */
  private kept?: string;

  constructor(private readonly credentials: Credentials) {}

  /** The next `keep` stores it. */
  set(password: string): void {
    this.current = password;
  }

  /** The user's work does not depend on it: a password that could not be kept is typed again. */
  async keep(): Promise<void> {
    const { current } = this;
    if (!current || current === this.kept) return;
    try {
      await this.credentials.write(current);
      this.kept = current;
    } catch {
      // The next write tries it again.
    }
  }

  /** A protected storage that lost its key gives no password: the user then types it again. */
  async read(): Promise<string> {
    if (this.current) return this.current;
    this.kept = (await this.credentials.read().catch(() => null)) ?? undefined;
    return this.kept ?? '';
  }

  async remove(): Promise<void> {
    await this.credentials.remove().catch(() => undefined);
  }

  forget(): void {
    this.current = this.kept = undefined;
  }
}
