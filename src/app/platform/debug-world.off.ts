import type { DebugWorld } from './pretended-phone';

export type { DebugWorld };

const noWorld: DebugWorld = Object.freeze({});

/** On a phone nothing is pretended. */
export function debugWorld(): DebugWorld {
  return noWorld;
}
