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

/** Takes a new outlet. One that comes again, as its answer was lost, stays as it was or was corrected since. */
function register(call: Call) {
  const { merchant, employee, fields } = call;
  if (!fields.text('date_time_create_offline')) {
    throw new Refusal('The time at which the outlet was saved is missing.');
  }
  const outlet = filledIn(newOutlet(merchant.outlets.length, employee), REGISTRATION, fields);
  const earlier = registeredBefore(call);
  if (!earlier) merchant.outlets.push(outlet);
  const id = earlier?.id ?? outlet.pk_i_id;
  keepRecord(call, id);
  return { id, message: 'The outlet has arrived.' };
}

function registeredBefore({ memory, employee, fields }: Call): ReceivedOutlet | undefined {
  const isSame = (record: OutletRecord) =>
    record.event === 'outlet_save_offline' &&
    record.username === employee.username &&
    ['name', 'date_time_create_offline'].every((name) => record.fields[name] === fields.text(name));
  return [...memory.outlets.values()].find(({ records }) => records.some(isSame));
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
