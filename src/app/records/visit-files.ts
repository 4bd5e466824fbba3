import { type Keyed, type Value, valuesOf } from './keyed';
import type { PosSaleRecord } from './pos-sale';
import type {
  BrandAuditEntry,
  FeedbackEntry,
  MaterialCheck,
  NamedVoiceNote,
  PhotoRef,
  PhotoSlot,
  PromotionCheck,
  VisitRecord,
} from './visit';
import { linesOf, materialChecks } from './visit-work';

/** The server's operations for the files of a visit, spelt as it expects them. */
export type VisitFileEvent =
  | 'upload_photo_sale_order_offline'
  | 'upload_photo_shop_sign_offline'
  | 'upload_photo_stock_offline'
  | 'upload_photo_brand_offline'
  | 'upload_voice_record_material_offline'
  | 'upload_photo_materail_offline'
  | 'upload_photo_feedback_offline'
  | 'upload_voice_record_feedback_offline'
  | 'upload_photo_promotion_offline'
  | 'upload_voice_record_promotion_offline'
  | 'upload_voice_record_r_and_o_offline';

/** A photo or voice note that goes to the server after its visit. */
export interface VisitFile {
  event: VisitFileEvent;
  folder: string;
  name: string;
  /** The event's own fields, in their order. */
  fields: Record<string, Value>;
  /** How a note about the file names it, and one about a file that is gone, where it differs. */
  kind: string;
  missingKind?: string;
}

/** Where visits and van sales name their files. */
type NamesFiles = Partial<
  Pick<
    VisitRecord,
    | 'id_outlet'
    | 'objectImageSaleOrder'
    | 'objectImageShopSign'
    | 'stock'
    | 'posm'
    | 'feedback'
    | 'promotion'
    | 'r_and_o'
  > &
    Pick<PosSaleRecord, 'objectImagePOS'>
>;

/**
 * All photos and voice notes of a visit or van sale in the order in which they are sent. `task_id` is the server's
 * id of it, from its reply. A photo that several visits share is among the files of each.
 */
export function visitFiles(record: NamesFiles, task_id: Value): VisitFile[] {
  const files: VisitFile[] = [
    {
      ...namedPhoto(record.objectImageSaleOrder),
      event: 'upload_photo_sale_order_offline',
      fields: { task_id },
      kind: 'photo(SALE/ORDER)',
    },
    {
      ...namedPhoto(record.objectImagePOS),
      event: 'upload_photo_sale_order_offline',
      fields: { task_id },
      kind: 'photo(POS) task pos',
      missingKind: 'photo(POS) upload task pos',
    },
    {
      ...namedPhoto(record.objectImageShopSign),
      event: 'upload_photo_shop_sign_offline',
      fields: { task_id },
      kind: 'photo(SHOP SIGN)',
    },
    ...linesOf(record.stock).map((line): VisitFile => ({
      folder: line.url_image_stock,
      name: line.image_stock_name,
      event: 'upload_photo_stock_offline',
      fields: { pro_id: line.id, task_id },
      kind: 'photo(STOCK)',
    })),
    ...linesOf(record.posm).flatMap((brand) => brandFiles(brand, task_id)),
    ...materialChecks(record.posm).flatMap((check) =>
      materialFiles(check, task_id, record.id_outlet ?? ''),
    ),
    ...linesOf(record.feedback).flatMap((answer) =>
      photoAndVoice(answer, { task_id, feedback_id: answer.id }, 'feedback'),
    ),
    ...linesOf(record.promotion).flatMap((line) =>
      photoAndVoice(line, { task_id, product_id: line.id }, 'promotion'),
    ),
    ...linesOf(record.r_and_o).flatMap(({ id: item_id, list_item }) =>
      valuesOf(list_item).map((reason): VisitFile => ({
        ...voiceOf(reason),
        event: 'upload_voice_record_r_and_o_offline',
        fields: { task_id, id: reason.id, item_id },
        kind: 'audio(R&O)',
      })),
    ),
  ];
  return files.filter(({ folder, name }) => folder && name);
}

type Named = Pick<VisitFile, 'folder' | 'name'>;

function namedPhoto({ path = '', fileName = '' }: Partial<PhotoRef> = {}): Named {
  return { folder: path, name: fileName };
}

function voiceOf({ path_voice, file_name_voice }: NamedVoiceNote): Named {
  return { folder: path_voice, name: file_name_voice };
}

function photoAndVoice(
  entry: FeedbackEntry | PromotionCheck,
  fields: VisitFile['fields'],
  task: 'feedback' | 'promotion',
): VisitFile[] {
  return [
    {
      folder: entry.image_path,
      name: entry.image_name,
      event: `upload_photo_${task}_offline`,
      fields,
      kind: `photo(${task.toUpperCase()})`,
    },
    {
      ...voiceOf(entry),
      event: `upload_voice_record_${task}_offline`,
      fields,
      kind: `audio(${task.toUpperCase()})`,
    },
  ];
}

function brandFiles({ id: brand_id, image_brand }: BrandAuditEntry, task_id: Value): VisitFile[] {
  return numbered(image_brand, `brand/${task_id}_${brand_id}`).map(
    ({ data_images, index, ...photo }) => ({
      ...photo,
      event: 'upload_photo_brand_offline',
      fields: { data_images, brand_id, task_id, index },
      kind: 'photo(BRAND)',
    }),
  );
}

function materialFiles(check: MaterialCheck, task_id: Value, place_id: string): VisitFile[] {
  const { brand_id, material_id, imagesMaterail } = check;
  const fields = { brand_id, materail_id: material_id, task_id };
  const name = `task_brand_material/${task_id}_${brand_id}_${material_id}`;
  return [
    {
      ...voiceOf(check),
      event: 'upload_voice_record_material_offline',
      fields,
      kind: 'audio(MATERAIL)',
    },
    ...numbered(imagesMaterail, name).map(({ data_images, index, ...photo }): VisitFile => ({
      ...photo,
      event: 'upload_photo_materail_offline',
      fields: { ...fields, index, place_id, data_images },
      kind: 'photo(MATERAIL)',
    })),
  ];
}

/** The photos of one entry; each brings the names that the server will give to all of them, and its place there. */
function numbered(slots: Keyed<PhotoSlot> | undefined, serverName: string) {
  const photos = valuesOf(slots).filter(({ name, path }) => name && path);
  const data_images = JSON.stringify(photos.map((_, index) => `${serverName}_${index}`));
  return photos.map(({ name, path }, index) => ({ folder: path, name, data_images, index }));
}
