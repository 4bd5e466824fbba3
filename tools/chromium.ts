// The Chromium for the whole-app tests and the measurements. Run as a program, it installs one when the
// machine has none.
import { chromium } from '@playwright/test';
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/** The one that CHROMIUM_PATH names, else one in the PATH, else the one that Playwright has fetched. */
export function findChromium(): string | undefined {
  const set = process.env['CHROMIUM_PATH'];
  if (set) return set;
  const folders = (process.env['PATH'] ?? '').split(delimiter);
  const places = folders.flatMap((folder) => names.map((name) => join(folder, name)));
  return [...places, chromium.executablePath()].find((path) => existsSync(path));
}

function install(): void {
  const isRoot = process.getuid?.() === 0;
  if (isRoot && isDebian()) {
    run('apt-get update -qq && apt-get install -qq -y chromium');
    if (findChromium()) return;
  }
  const isDone = run(`playwright install chromium --no-shell ${isRoot ? '--with-deps' : ''}`);
  if (isDone) return;
  console.error('No Chromium could be installed. Install one and name it in CHROMIUM_PATH.');
  process.exitCode = 1;
}

function isDebian(): boolean {
  const file = '/etc/os-release';
  return existsSync(file) && /^ID=debian$/m.test(readFileSync(file, 'utf8'));
}

function run(command: string): boolean {
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
  return (
    spawnSync(command, { shell: true, stdio: ['ignore', 'inherit', 'inherit'], env }).status === 0
  );
}

if (import.meta.main && !findChromium()) {
  console.log('No Chromium found: installing one for the tests ...');
  install();
}
