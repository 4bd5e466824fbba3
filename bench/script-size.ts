import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';

/** The compressed size in kB of all scripts that must be there before the last of these screens can show. */
export function scriptSize(folder: string, screens: readonly string[] = []): number {
  const read = (name: string) => readFileSync(join(folder, name), 'utf8');
  const scripts = readdirSync(folder).filter((name) => name.endsWith('.js'));
  const needed = new Set(
    scripts.filter(
      (name) =>
        name.startsWith('main-') || screens.some((screen) => read(name).includes(`as ${screen}`)),
    ),
  );
  // A set also walks what is added on the way.
  for (const name of needed) {
    for (const [, file] of read(name).matchAll(/(?:from|import)\s*"\.\/([^"]+)"/g))
      needed.add(file);
  }
  const bytes = [...needed].map((name) => gzipSync(read(name)).length);
  return bytes.reduce((sum, size) => sum + size, 0) / 1000;
}
