import 'fake-indexeddb/auto';
import { openDB } from 'idb';
import { describe, expect, it } from 'vitest';
import { BrowserCredentials } from './credentials';

describe('credentials of the browser', () => {
  it('gives the secret back after a restart and forgets it when told', async () => {
    await new BrowserCredentials().write('pa ss😀');
    const credentials = new BrowserCredentials();
    expect(await credentials.read()).toBe('pa ss😀');
    await credentials.remove();
    expect(await new BrowserCredentials().read()).toBeNull();
  });

  it('leaves nothing readable in the database', async () => {
    await new BrowserCredentials().write('secret');
    const { key, content } = await (await openDB('velmora-credentials')).get('vault', 'secret');
    expect(new TextDecoder().decode(content)).not.toContain('secret');
    await expect(crypto.subtle.exportKey('raw', key)).rejects.toThrow();
  });
});
