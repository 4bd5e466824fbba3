import type { DebugWorld } from './debug-world';

export type { DebugWorld };

const noWorld: DebugWorld = Object.freeze({});

/** On a phone nothing is pretended. */
export function debugWorld(): DebugWorld {
  return noWorld;
}
