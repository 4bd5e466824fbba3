/*
 * Checks which kinds of a visit want a verdict, on which slide the form opens, what a finished
 * review saves, and when a saved record settles a waiting visit. The kinds follow from the lists
 * that hold anything, and both the slide and the saved comments build on them. One bundle with
 * stock and brands filled serves the last two tests.
 */
import { expect, it } from 'vitest';

import type { ReviewOutletBundle } from './outlet-to-review';
import {
  firstSlide,
  isReviewed,
  kindsToReview,
  type ReviewVerdict,
  type SavedReview,
  workReviewRecord,
} from './work-review';

const line = { _1: { name: 'Beer', code: 'B1' } };
/**
 * An empty array and an empty object both count as nothing recorded, so neither the order nor the
 * survey wants a verdict.
 */
const bundle = {
  outletInfo: { pk_i_id: '7', s_name: 'Sok shop', s_address: 'Street 1', city_id: '9' },
  task_info: { task_id: 70 },
  list_stock: line,
  list_order: [],
  list_survey: {},
  list_brands: line,
} as unknown as ReviewOutletBundle;
const verdict: ReviewVerdict = {
  status: 2,
  note: 'Empty shelf',
  image_name: '1.jpg',
  image_path: 'data/',
  path_voice: 'cache/',
  file_name_voice: '2.mp3',
  duration_voice: 4,
};

// Kinds come in the order of `reviewKinds`, not of the visit's lists. Material directly followed
// by feedback opens on feedback, slide 4; with a survey before them, the survey's slide 2 stays
// first.
it.each([
  [['list_promotion', 'list_stock'], 0, ['stock', 'promotion']],
  [['list_brands', 'list_feedback'], 4, ['posm', 'feedback']],
  [['list_brands', 'list_redemption'], 3, ['posm', 'r_and_o']],
  [['list_survey', 'list_brands', 'list_feedback'], 2, ['survey', 'posm', 'feedback']],
  [['list_promotion'], 6, ['promotion']],
  [[], 0, []],
])('a visit with %j is reviewed from slide %i', (lists, slide, kinds) => {
  const visit = Object.fromEntries(lists.map((list) => [list, line]));
  expect(firstSlide(visit)).toBe(slide);
  expect(kindsToReview(visit).map(({ key }) => key)).toEqual(kinds);
});

it('a review names its outlet and visit, and has a verdict on each kind that was recorded', () => {
  // The verdict on the survey has to vanish, as the bundle's survey is empty.
  const review = workReviewRecord(
    {
      outlet_id: '7',
      lat: 11.5,
      long: 104.9,
      objectImageShopSign: {},
      bundle,
      cities: { _9: { s_name: 'Kampot' } },
      verdicts: { posm: { ...verdict, status: 1 }, stock: verdict, survey: verdict },
      dateTime: '01-01-2027 08:00:00',
    },
    123,
  );
  const ids = { place_id: '7', task_id_ref: 70 };
  // The photo's two members change their names on saving; the rest of the verdict is copied as it
  // is.
  const { image_name: file_name_image, image_path: path_image, ...rest } = verdict;
  const saved = { ...ids, ...rest, file_name_image, path_image };
  expect(review).toEqual({
    ...ids,
    dateTime: '01-01-2027 08:00:00',
    outlet_name: 'Sok shop',
    outlet_address: 'Street 1',
    outlet_city: 'Kampot',
    contact_phone: '',
    coord_lat: 11.5,
    coord_lng: 104.9,
    objectImageShopSign: {},
    listComment: {
      stock: { ...saved, task_id: '', event_status_name: 'stock', event_status_id: 1 },
      posm: { ...saved, status: 1, event_status_name: 'posm', event_status_id: 4 },
    },
    is_shop_close: 0,
    checkTaskID: 123,
  });
  // toEqual ignores the order of keys, so it is checked apart: posm was given first, yet stock is
  // saved first.
  expect(Object.keys(review.listComment)).toEqual(['stock', 'posm']);
});

// The bundle has the number 70 and the record the text '70', so ids are compared as texts. A
// closed shop settles the visit without any id.
it.each([
  [{ is_shop_close: 0, task_id_ref: '70' }, true],
  [{ is_shop_close: 0, task_id_ref: '69' }, false],
  [{ is_shop_close: 1 }, true],
])('what waits at the outlet is settled by %j: %s', (record, isSettled) => {
  expect(isReviewed(bundle, record as SavedReview)).toBe(isSettled);
});
