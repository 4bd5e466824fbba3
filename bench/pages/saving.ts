import { createApplication } from '@angular/platform-browser';
import { provideIonicAngular } from '@ionic/angular';

import { AppState } from '../../src/app/core/state/app-state';
import { restoreState } from '../../src/app/core/store/restore-state';
import { Store } from '../../src/app/core/store/store';
import { SaleInProgress } from '../../src/app/pos/sale-in-progress';
import { SaveSale } from '../../src/app/pos/save-sale';
import type { Keyed } from '../../src/app/records/keyed';
import type { VisitRecord } from '../../src/app/records/visit';
import type { StoredDataSet } from '../../src/app/records/stored-data-set';
import type {} from '../../src/app/screens';
import { SaveVisit } from '../../src/app/visit/review/save-visit';

const { injector } = await createApplication({ providers: [provideIonicAngular()] });
const store = injector.get(Store);
const saver = injector.get(SaveVisit);
AppState.dataInfo = (await store.read('data_get_from_server')) as StoredDataSet;
await restoreState(store);
const outlets = AppState.dataInfo.data_outlet!;
const outletKeys = Object.keys(outlets);
const cash = { _1: { id: '1', name: 'Cash', amount: '12.50', amount_f: '12.50' } };

const saleSaver = injector.get(SaveSale);
const inProgress = injector.get(SaleInProgress);
inProgress.begin();
inProgress.chooseCustomer(anyOf(outlets)[1]);
for (const { id } of Object.values(AppState.dataInfo.data_product!).slice(0, 50)) {
  inProgress.add_sku_sale(id);
}
const sale = inProgress.asItIs();

/** Each changes or adds one record and saves it as the screens do. */
const saving = {
  outlet: () => {
    const [key, outlet] = anyOf(outlets, outletKeys);
    outlets[key] = { ...outlet, contact_name: String(Math.random()) };
    store.save('dataInfo', 'data_outlet', key);
  },
  visit: () => {
    void store.saveWork((change) => {
      const [key, visit] = anyOf(AppState.checkedTask);
      const changed = { ...visit, invoice_ref: String(Math.random()) };
      change.set(['checkedTask', key], changed);
    });
  },
  /** With its payment, its share of the day's summary and the mark of its outlet. */
  review: () => {
    const [, task] = anyOf(AppState.checkedTask);
    void saver.save({ task: task as VisitRecord, order_code: '', payment: cash });
  },
  /** One of 50 lines. */
  sale: () => {
    inProgress.begin({ unfinished: { sale } });
    void saleSaver.save({ payment: cash });
  },
};
Object.assign(globalThis, { saving });

function anyOf<T>(records: Keyed<T>, keys = Object.keys(records)): [string, T] {
  const key = keys[Math.floor(Math.random() * keys.length)] ?? '';
  const record = records[key];
  if (!record) throw new Error('There is nothing to change');
  return [key, record];
}
