/*
 * Follows a review and a closed shop report from their saved records to the request, the files
 * sent after it, and the row in the list of waiting work. The two records at the top are shared by
 * the tests and differ in is_shop_close, which decides how they are handled in the list.
 */
import { expect, it } from 'vitest';

import { english } from '../core/labels/english';
import { initialAppState } from '../core/state/app-state';
import { shopCloseRecord } from '../records/shop-close';
import type { ClosedShop, SavedReview, WorkReviewRecord } from '../records/work-review';
import { closedShopOperation, reviewFiles, reviewOperation } from './review-fields';
import { savedReviewRows } from './saved-review-rows';

/**
 * Empty file names stand for no recording; single members are overridden where a test needs a
 * file.
 */
const noFiles = { path_voice: '', file_name_voice: '', duration_voice: 0 };
const comment = { ...noFiles, file_name_image: '', path_image: '', note: '', status: 1 };
/**
 * One comment has only a photo, the other only a voice note, so that each kind of file can be
 * traced by its event_status_id, 1 or 5.
 */
const review = {
  dateTime: '01-01-2027 08:00:00',
  outlet_name: 'Sok shop',
  outlet_address: 'Street 1',
  outlet_city: 'Kampot',
  contact_phone: '012',
  place_id: '7',
  task_id_ref: '70',
  coord_lat: '',
  coord_lng: '',
  objectImageShopSign: { path: 'data/', fileName: 'sign.jpg' },
  listComment: {
    stock: { ...comment, event_status_id: 1, file_name_image: '1.jpg', path_image: 'data/' },
    feedback: { ...comment, event_status_id: 5, file_name_voice: '5.mp3', path_voice: 'cache/' },
  },
  is_shop_close: 0,
  checkTaskID: 1,
} as unknown as WorkReviewRecord;
/**
 * Made by the same function that builds such records in the app, so the test follows any change of
 * their shape.
 */
const closed = {
  ...shopCloseRecord({
    outlet_id: '8',
    task_id: '',
    lat: 11.5,
    long: 104.9,
    place: { pk_i_id: '8', s_name: 'Dara shop', s_address: 'Street 2', city_id: '9' },
    isReview: true,
    check_in_id: '',
    started: '01-01-2027 13:00:00',
    finished: '01-01-2027 13:05:00',
    answer: { ...noFiles, note: 'Closed', image_name: '8.jpg', image_path: 'data/' },
  }),
  checkTaskID: 2,
} as unknown as ClosedShop;
const app = initialAppState();

it('a review goes with its comments as a list, and its files with the ids of the reply', () => {
  const { event_post, fields } = reviewOperation(review, app);
  expect(event_post).toBe('work_review_place_save_json');
  expect(fields).toMatchObject({ place_id: '7', datetime: review.dateTime, task_id_ref: '70' });
  // The keys stock and feedback are dropped on the way; only the comments themselves are sent, in
  // their order.
  expect(JSON.parse(String(fields!['listCommentPost']))).toEqual(Object.values(review.listComment));
  const files = reviewFiles(review, { task_id: 11, employee_task_feedback_id: 12 });
  // The feedback id comes as the number 12 and is passed on as text, while the task id stays a
  // number.
  const ids = { task_id: 11, employee_task_feedback_id: '12' };
  // Entries without a name are set aside before comparing. What remains must be the shop sign
  // first and then the files of the comments.
  expect(files.filter(({ name }) => name)).toMatchObject([
    { event: 'upload_photo_shop_sign_offline', name: 'sign.jpg', fields: { task_id: 11 } },
    { event: 'upload_photo_work_review', name: '1.jpg', fields: { ...ids, typeAction: 1 } },
    { event: 'upload_voice_record_work_review', name: '5.mp3', fields: { ...ids, typeAction: 5 } },
  ]);
});

it('a closed shop goes as a visit whose only work is its report', () => {
  const { fields } = closedShopOperation(closed, app);
  expect(fields).toMatchObject({
    place_id: '8',
    coord_lat: 11.5,
    date_check_in_app: closed.dateTime_start_task,
    date_time: closed.dateTime_finish_task,
  });
  // The report is the single entry, under id 10, and its photo below refers to the same 10 as
  // feedback_id.
  expect(JSON.parse(String(fields!['task_feedback']))).toMatchObject([{ id: 10, note: 'Closed' }]);
  // Nothing is filtered here: the photo has to be the only entry.
  expect(reviewFiles(closed, { task_id: 11 })).toMatchObject([
    { event: 'upload_photo_feedback_offline', name: '8.jpg', fields: { feedback_id: 10 } },
  ]);
});

it('both wait in one list, each with its outlet', () => {
  const saved = { task_1: review, task_2: closed } as Record<string, SavedReview>;
  // The review already holds its city by name, so only the closed shop needs this table, where its
  // city_id 9 leads to Kep.
  const rows = savedReviewRows(saved, { _9: { s_name: 'Kep' } } as never, english);
  expect(rows.map(({ face }) => face)).toMatchObject([
    { dateTime: review.dateTime, name: 'Sok shop', address: 'Street 1, Kampot', phone: '012' },
    { dateTime: closed.dateTime_finish_task, mark: 'Shop Close', address: 'Street 2, Kep' },
  ]);
});
