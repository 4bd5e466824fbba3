import { Refusal, type Call } from './call.ts';

/** What the employees have decided about papers that waited for them. */
export type Decision = 'accepted' | 'rejected';

/** Credit notes and purchase orders wait until somebody decides; a paper's key is its kind and id. */
export function isWaiting({ memory }: Call, paper: string): boolean {
  return !memory.decisions.has(paper);
}

/** Takes a decision on one of the papers that were given out. A second one is refused, whoever comes with it. */
export function decide(call: Call, paper: string, decision: Decision) {
  const taken = call.memory.decisions.get(paper);
  if (taken) throw new Refusal(`This was ${taken} already.`);
  call.memory.decisions.set(paper, decision);
  return {};
}
