// Installs the packages when they are missing or older than the lock file. It runs before `npm start` and
// `npm test`, on whatever Node the machine has; everything after it runs on the project's own.
import { execSync } from 'node:child_process';
import { existsSync, statSync } from 'node:fs';

const installed = 'node_modules/.package-lock.json';
const isFresh =
  existsSync(installed) && statSync(installed).mtimeMs >= statSync('package.json').mtimeMs;

if (!isFresh) execSync('npm ci --no-audit --no-fund --loglevel=error', { stdio: 'inherit' });
