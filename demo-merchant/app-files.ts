import { readFile, realpath } from 'node:fs/promises';
import { extname, join, sep } from 'node:path';
import type { Resource } from './send.ts';

const TYPES: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.gif': 'image/gif',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.mp3': 'audio/mpeg',
  '.mp4': 'video/mp4',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.txt': 'text/plain; charset=utf-8',
  '.wasm': 'application/wasm',
  '.webmanifest': 'application/manifest+json',
  '.webp': 'image/webp',
  '.woff': 'font/woff',
  '.woff2': 'font/woff2',
};

/** The files that the build names after their content: "/main-B9fa6-d1.js", and all in "/media/". */
const HASHED = /^\/([^/]+-[\w-]{8}\.(js|css)(\.map)?|media\/[^/]+-[\w-]{8}\.\w+)$/;

/**
 * The file of the built app that an address names. An address without a file's ending is one of the
 * app's own routes and gives its start page. Nothing outside the folder is ever given out.
 */
export async function appFile(folder: string, address: string): Promise<Resource | undefined> {
  try {
    const path = decodeURIComponent(address);
    const name = extname(path) ? path : '/index.html';
    const root = await realpath(folder);
    const file = await realpath(join(root, name));
    if (!file.startsWith(root + sep)) return undefined;
    return {
      content: await readFile(file),
      type: TYPES[extname(file).toLowerCase()] ?? 'application/octet-stream',
      keep: HASHED.test(name) ? 'public, max-age=31536000, immutable' : 'no-cache',
    };
  } catch {
    return undefined;
  }
}
