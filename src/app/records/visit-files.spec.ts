/*
 * Checks which files `visitFiles` finds in a visit, in which order, and with which fields for the
 * server. The first test fills the sections with photos and voice notes, leaving gaps among them,
 * and compares the whole list. The second gives a record whose sections name no file.
 */
import { expect, it } from 'vitest';

import type { VisitRecord } from './visit';
import { visitFiles } from './visit-files';

const voice = (name: string) => ({ path_voice: 'voice/', file_name_voice: name });
const noVoice = { path_voice: '', file_name_voice: '' };
const image = (name: string) => ({ image_path: 'data/', image_name: name });
const slot = (name: string) => ({ path: 'data/', name });

it('every photo and voice note of a visit, with what the server asks for each', () => {
  // Entries without a file are mixed in: `pro_2` has an id but an empty photo name, and
  // `material_9` has neither voice note nor images. The slot numbers skip `index_1` for the brand
  // and `index_0` for the material.
  const record = {
    id_outlet: '7',
    objectImageSaleOrder: { path: 'data/', fileName: 'signed.jpg' },
    objectImageShopSign: { path: 'data/', fileName: 'sign.jpg' },
    stock: {
      pro_1: { id: '1', url_image_stock: 'data/', image_stock_name: 'stock.jpg' },
      pro_2: { id: '2', url_image_stock: '', image_stock_name: '' },
      pro_3: {},
    },
    posm: {
      brand_3: {
        id: '3',
        image_brand: { index_0: slot('b0.jpg'), index_2: slot('b2.jpg') },
        material: {
          material_8: {
            ...voice('m.m4a'),
            brand_id: '3',
            material_id: '8',
            imagesMaterail: { index_1: slot('m1.jpg') },
          },
          material_9: { ...noVoice, brand_id: '3', material_id: '9' },
        },
      },
    },
    feedback: { _4: { id: '4', ...image('f.jpg'), ...noVoice } },
    promotion: { pro_5: { id: '5', ...image('p.jpg'), ...voice('p.m4a') } },
    r_and_o: { _6: { id: '6', list_item: { _1: { id: '1', ...voice('r.m4a') } } } },
  } as unknown as VisitRecord;

  // Folder and name are joined without a separator, so the folders above end in a slash.
  const files = visitFiles(record, 90).map(({ event, folder, name, fields, kind }) => [
    event,
    folder + name,
    // As text, because the order of the fields counts.
    JSON.stringify(fields),
    kind,
  ]);
  // Stringified twice because `data_images` is itself a JSON text inside the fields. Numbers count
  // the photos present, not their slots: `b2.jpg` from `index_2` becomes `brand/90_3_1`.
  const brandImages = JSON.stringify(JSON.stringify(['brand/90_3_0', 'brand/90_3_1']));
  const materialImages = JSON.stringify(JSON.stringify(['task_brand_material/90_3_8_0']));
  // The voice note and the photo of a material share these leading fields; the photo's own follow
  // them.
  const material = '"brand_id":"3","materail_id":"8","task_id":90';
  // The order of the list counts too. In the last entry `id` is the reason's and `item_id` that of
  // the product entry around it.
  expect(files).toEqual([
    ['upload_photo_sale_order_offline', 'data/signed.jpg', '{"task_id":90}', 'photo(SALE/ORDER)'],
    ['upload_photo_shop_sign_offline', 'data/sign.jpg', '{"task_id":90}', 'photo(SHOP SIGN)'],
    ['upload_photo_stock_offline', 'data/stock.jpg', '{"pro_id":"1","task_id":90}', 'photo(STOCK)'],
    ...['b0.jpg', 'b2.jpg'].map((name, index) => [
      'upload_photo_brand_offline',
      `data/${name}`,
      `{"data_images":${brandImages},"brand_id":"3","task_id":90,"index":${index}}`,
      'photo(BRAND)',
    ]),
    ['upload_voice_record_material_offline', 'voice/m.m4a', `{${material}}`, 'audio(MATERAIL)'],
    [
      'upload_photo_materail_offline',
      'data/m1.jpg',
      `{${material},"index":0,"place_id":"7","data_images":${materialImages}}`,
      'photo(MATERAIL)',
    ],
    [
      'upload_photo_feedback_offline',
      'data/f.jpg',
      '{"task_id":90,"feedback_id":"4"}',
      'photo(FEEDBACK)',
    ],
    [
      'upload_photo_promotion_offline',
      'data/p.jpg',
      '{"task_id":90,"product_id":"5"}',
      'photo(PROMOTION)',
    ],
    [
      'upload_voice_record_promotion_offline',
      'voice/p.m4a',
      '{"task_id":90,"product_id":"5"}',
      'audio(PROMOTION)',
    ],
    [
      'upload_voice_record_r_and_o_offline',
      'voice/r.m4a',
      '{"task_id":90,"id":"1","item_id":"6"}',
      'audio(R&O)',
    ],
  ]);
});

it('a visit without photos has no files', () => {
  // An empty photo object gets an empty folder and name by default, and the final filter drops
  // such a file.
  expect(visitFiles({ objectImageShopSign: {}, feedback: {} }, '90')).toEqual([]);
});
