// Builds the app when its sources have changed, and serves it together with the demo merchant.
import { spawnSync } from 'node:child_process';
import { existsSync, readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';

const appFolder = 'dist/web/browser';
const startPage = join(appFolder, 'index.html');
const sources = ['src', 'public', 'angular.json', 'package-lock.json', 'tsconfig.json'];

if (
  !existsSync(startPage) ||
  sources.some((source) => lastChange(source) > lastChange(startPage))
) {
  const { status } = spawnSync('ng build', { shell: true, stdio: 'inherit' });
  if (status !== 0) process.exit(1);
}
process.argv.push('--app', appFolder);
try {
  await import('../demo-merchant/main.ts');
} catch (error) {
  const { code, port } = error as NodeJS.ErrnoException & { port?: number };
  if (code !== 'EADDRINUSE') throw error;
  console.error(`Port ${port} is taken. Stop what runs there, or: npm start -- --port 8200`);
  process.exitCode = 1;
}

/** The time at which a file, or anything in a folder, was last written, added or removed. */
function lastChange(path: string): number {
  const entry = statSync(path);
  if (!entry.isDirectory()) return entry.mtimeMs;
  return Math.max(entry.mtimeMs, ...readdirSync(path).map((name) => lastChange(join(path, name))));
}
