import { Refusal, type Call, type Memory, type Operation } from './call.ts';
import { findOutlet } from './find-outlet.ts';
import { keepFile, type KeptFile } from './kept-files.ts';
import { newOutlet } from './new-outlet.ts';
import { CORRECTION, filledIn, REGISTRATION } from './outlet-form.ts';
import { PICTURE_HOST } from './pictures-address.ts';
import type { Resource } from './send.ts';

/** What apps have sent of an outlet, oldest first. */
export interface ReceivedOutlet {
  id: string;
  records: OutletRecord[];
  photos: KeptFile[];
}

interface OutletRecord {
  /** "outlet_save_offline" for a new outlet, "save_outlet_offline" for a correction. */
  event: string;
  username: string;
  fields: Record<string, string>;
}

export const OUTLET_UPLOADS: Record<string, Operation> = {
  outlet_save_offline: register,
  save_outlet_offline: correct,
  upload_photo_outlet_offline: takePhoto,
};

/**
 * Takes a new outlet. One that comes again, as its answer was lost, stays as it was or was corrected since, unless
 * the employee has changed it later.
 */
function register(call: Call) {
  const { merchant, employee, fields } = call;
  if (!fields.text('date_time_create_offline')) {
    throw new Refusal('The time at which the outlet was saved is missing.');
  }
  const earlier = registeredBefore(call);
  const outlet = earlier
    ? findOutlet(merchant, earlier.id)
    : newOutlet(merchant.outlets.length, employee);
  const filled = filledIn(outlet, REGISTRATION, fields);
  if (!earlier) merchant.outlets.push(outlet);
  const changes = earlier?.records.map((record) => changedAt(record.fields)) ?? [];
  if (changes.every((change) => change < changedAt({ date: fields.text('date') }))) {
    Object.assign(outlet, filled);
  }
  keepRecord(call, outlet.pk_i_id);
  return { id: outlet.pk_i_id, message: 'The outlet has arrived.' };
}

/** The employee registers one outlet after another: the time tells them apart, also when a name has changed. */
function registeredBefore({ memory, employee, fields }: Call): ReceivedOutlet | undefined {
  const isSame = (record: OutletRecord) =>
    record.event === 'outlet_save_offline' &&
    record.username === employee.username &&
    record.fields['date_time_create_offline'] === fields.text('date_time_create_offline');
  return [...memory.outlets.values()].find(({ records }) => records.some(isSame));
}

/** When the employee has saved a record, as a text that sorts by time. */
function changedAt({ date = '', dateUpdate = date }: Record<string, string>): string {
  const [day = '', time = ''] = dateUpdate.split(' ');
  return [...day.split('-').reverse(), time].join(' ');
}

function correct(call: Call) {
  const outlet = findOutlet(call.merchant, call.fields.text('outlet_id'));
  Object.assign(outlet, filledIn(outlet, CORRECTION, call.fields));
  keepRecord(call, outlet.pk_i_id);
  return { message: 'The correction has arrived.' };
}

function takePhoto({ merchant, memory, fields }: Call) {
  const outlet = findOutlet(merchant, fields.text('place_id'));
  keepFile(receivedOf(memory, outlet.pk_i_id).photos, fields);
  outlet.photo = `${PICTURE_HOST}/photos/outlets/${outlet.pk_i_id}.jpg`;
  return {};
}

function keepRecord({ memory, employee, fields }: Call, id: string) {
  receivedOf(memory, id).records.push({
    event: fields.text('event_post'),
    username: employee.username,
    fields: fields.withoutSecrets(),
  });
}

function receivedOf({ outlets }: Memory, id: string): ReceivedOutlet {
  const received = outlets.get(id) ?? { id, records: [], photos: [] };
  outlets.set(id, received);
  return received;
}

/** The newest photo that an app has sent of an outlet. */
export async function outletPhoto(memory: Memory, id: string): Promise<Resource | undefined> {
  const photo = memory.outlets.get(id)?.photos.at(-1);
  return photo && { type: 'image/jpeg', content: Buffer.from(await photo.content.arrayBuffer()) };
}
