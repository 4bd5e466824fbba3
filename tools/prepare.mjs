// Installs the packages unless they are those of the lock file. It runs before each command that a fresh
// clone is for, on whatever Node the machine has; everything after it runs on the project's own.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';

if (!isInstalled()) {
  console.log('Installing the packages ...');
  // An install that was interrupted a moment ago may still be clearing up: a second try comes after it.
  if (!install() && !install()) fail('The packages could not be installed: see above.');
  if (!ownNodeRuns()) {
    fail(
      "The project's own Node does not run. npm may leave out install scripts (ignore-scripts).",
    );
  }
}

function install() {
  const command = 'npm ci --include=dev --no-audit --no-fund --loglevel=error';
  return spawnSync(command, { shell: true, stdio: 'inherit' }).status === 0;
}

function isInstalled() {
  // npm writes this list last, so an interrupted install has none.
  const list = 'node_modules/.package-lock.json';
  if (!existsSync(list) || !ownNodeRuns()) return false;
  const [wanted, installed] = ['package-lock.json', list].map(
    (file) => JSON.parse(readFileSync(file, 'utf8')).packages,
  );
  return Object.entries(wanted).every(
    ([path, { version, optional }]) =>
      path === '' || (path in installed ? installed[path].version === version : optional),
  );
}

function ownNodeRuns() {
  return spawnSync('node_modules/node/bin/node', ['--version']).status === 0;
}

function fail(reason) {
  console.error(reason);
  process.exit(1);
}
