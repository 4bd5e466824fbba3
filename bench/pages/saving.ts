import { createApplication } from '@angular/platform-browser';
import { provideIonicAngular } from '@ionic/angular';

import { AppState } from '../../src/app/core/state/app-state';
import { readDataSet, restoreState } from '../../src/app/core/store/restore-state';
import { Store } from '../../src/app/core/store/store';

/** Saves as the screens do, and gives the longest time in ms for which nothing else could run. */
export interface Saving {
  outlet(): Promise<number>;
  visit(): Promise<number>;
}

const { injector } = await createApplication({ providers: [provideIonicAngular()] });
const store = injector.get(Store);
AppState.dataInfo = await readDataSet(store);
await restoreState(store);

const saving: Saving = {
  outlet: () => {
    const outlets = AppState.dataInfo!.data_outlet!;
    const [key, outlet] = anyOf(outlets);
    outlets[key] = { ...outlet, contact_name: String(Math.random()) };
    return longestHold(() => store.save('dataInfo', 'data_outlet', key));
  },
  visit: () => {
    const [key, visit] = anyOf(AppState.checkedTask);
    const changed = { ...visit, invoice_ref: String(Math.random()) };
    return longestHold(
      () => void store.saveWork((change) => change.set(['checkedTask', key], changed)),
    );
  },
};
Object.assign(globalThis, { saving });

function anyOf<T>(records: Record<string, T>): [string, T] {
  const all = Object.entries(records);
  return all[Math.floor(Math.random() * all.length)];
}

/** Messages that follow each other show it: a long gap between two means that something held the thread. */
async function longestHold(work: () => void): Promise<number> {
  const { port1, port2 } = new MessageChannel();
  let longest = 0;
  let last = 0;
  port1.onmessage = () => {
    const now = performance.now();
    if (last) longest = Math.max(longest, now - last);
    last = now;
    port2.postMessage(0);
  };
  port2.postMessage(0);
  await new Promise((resolve) => setTimeout(resolve, 200));
  longest = 0;
  work();
  await new Promise((resolve) => setTimeout(resolve, 800));
  port1.close();
  return longest;
}
