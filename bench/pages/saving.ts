import { createApplication } from '@angular/platform-browser';
import { provideIonicAngular } from '@ionic/angular';

import { AppState } from '../../src/app/core/state/app-state';
import { readDataSet, restoreState } from '../../src/app/core/store/restore-state';
import { Store } from '../../src/app/core/store/store';

/** Changes one record and saves it as the screens do. */
export interface Saving {
  outlet(): void;
  visit(): void;
}

const { injector } = await createApplication({ providers: [provideIonicAngular()] });
const store = injector.get(Store);
AppState.dataInfo = await readDataSet(store);
await restoreState(store);
const outlets = AppState.dataInfo!.data_outlet!;

const saving: Saving = {
  outlet: () => {
    const [key, outlet] = anyOf(outlets);
    outlets[key] = { ...outlet, contact_name: String(Math.random()) };
    store.save('dataInfo', 'data_outlet', key);
  },
  visit: () => {
    const [key, visit] = anyOf(AppState.checkedTask);
    const changed = { ...visit, invoice_ref: String(Math.random()) };
    void store.saveWork((change) => change.set(['checkedTask', key], changed));
  },
};
Object.assign(globalThis, { saving });

function anyOf<T>(records: Record<string, T>): [string, T] {
  const all = Object.entries(records);
  return all[Math.floor(Math.random() * all.length)];
}
