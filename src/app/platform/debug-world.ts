import type { DebugWorld } from './pretended-phone';

export type { DebugWorld };

/**
 * The world that a test or a curious developer has set, as a global before the app starts or as
 * JSON under "velmoraWorld" in the browser's local storage. The build for phones replaces this file.
 */
export function debugWorld(): DebugWorld {
  globalThis.velmoraWorld ??= readStoredWorld();
  return globalThis.velmoraWorld;
}

function readStoredWorld(): DebugWorld {
  try {
    return JSON.parse(globalThis.localStorage?.getItem('velmoraWorld') ?? '{}') as DebugWorld;
  } catch {
    return {};
  }
}
