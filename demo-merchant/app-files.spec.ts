import { mkdir, mkdtemp, rm, symlink, writeFile } from 'node:fs/promises';
import { get, type IncomingMessage } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { startDemoMerchant, type DemoMerchant } from './demo-merchant.ts';

let folder: string;
let server: DemoMerchant;
beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), 'demo-app-'));
  const app = join(folder, 'app');
  await mkdir(app);
  await writeFile(join(folder, 'secret.txt'), 'secret');
  await writeFile(join(app, 'index.html'), '<p>start page</p>');
  await writeFile(join(app, 'main-B9fa6-d1.js'), 'let here = 1;'.repeat(200));
  await writeFile(join(app, 'icons8-globe-96.png'), 'picture');
  await symlink(join(folder, 'secret.txt'), join(app, 'link.txt'));
  server = await startDemoMerchant({ appFolder: app });
});
afterAll(async () => {
  await server.close();
  await rm(folder, { recursive: true });
});

/** Asks for a path exactly as written; fetch would tidy it up first. */
function ask(path: string) {
  const { hostname, port } = new URL(server.address);
  return new Promise<{ response: IncomingMessage; body: string }>((resolve, reject) => {
    get({ hostname, port, path }, (response) => {
      response
        .toArray()
        .then((pieces) => resolve({ response, body: Buffer.concat(pieces).toString() }))
        .catch(reject);
    }).on('error', reject);
  });
}

describe('the served app', () => {
  it('gives the start page for its own routes, checked again each time', async () => {
    for (const path of ['/', '/page-login', '/visit/12']) {
      const { response, body } = await ask(path);
      expect(body).toBe('<p>start page</p>');
      expect(response.headers).toMatchObject({
        'content-type': 'text/html; charset=utf-8',
        'cache-control': 'no-cache',
      });
    }
  });

  it('sends scripts compressed and lets hashed names be kept', async () => {
    const response = await fetch(`${server.address}main-B9fa6-d1.js`, {
      headers: { 'Accept-Encoding': 'gzip, br' },
    });
    expect(response.headers.get('content-encoding')).toBe('br');
    expect(response.headers.get('content-type')).toContain('javascript');
    expect(response.headers.get('cache-control')).toContain('immutable');
    expect(await response.text()).toMatch(/^let here/);

    const icon = await fetch(`${server.address}icons8-globe-96.png`);
    expect(icon.headers.get('content-type')).toBe('image/png');
    expect(icon.headers.get('cache-control')).toBe('no-cache');
  });

  it.each([
    '/../secret.txt',
    '/..%2fsecret.txt',
    '/%2e%2e%2fsecret.txt',
    '/x/..%2f..%2fsecret.txt',
    '/..%5csecret.txt',
    '/link.txt',
    '/main.js%00.txt',
  ])('gives nothing outside its folder for %s', async (path) => {
    const { response, body } = await ask(path);
    expect(response.statusCode).toBe(404);
    expect(body).not.toContain('secret');
  });
});
