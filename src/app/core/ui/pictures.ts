import { Directive, input } from '@angular/core';

import { AppState } from '../state/app-state';

/** The coloured pictures of buttons, tiles and menus, by what they say to the user. */
const pictures = {
  confirm: 'icons8-in-progress-96.png',
  proceed: 'icons8-forward-button-96.png',
  return: 'icons8-rollback-96.png',
  save: 'icons8-save-close-96.png',
  delete: 'icons8-recycle-bin-96.png',
  edit: 'icons8-update-96.png',
  detail: 'icons8-more-info-96.png',
  print: 'icons8-print-96.png',
  download: 'icons8-download-from-the-cloud-96.png',
  upload: 'icons8-upload-to-the-cloud-96.png',
  retry: 'icons8-refresh-barcode-96.png',
  clear: 'icons8-ccleaner-96.png',

  menu: 'icons8-menu-96.png',
  search: 'icons8-search-96.png',
  endSearch: 'icons8-clear-search-96.png',
  sort: 'icons8-timeline-96.png',
  list: 'icons8-bulleted-list-96.png',
  map: 'icons8-world-map-continents-96.png',
  locate: 'icons8-target-96.png',
  direction: 'icons8-track-order-96.png',

  outlet: 'icons8-shop-96.png',
  outletClose: 'icons8-close-sign-96.png',
  depot: 'iconfinder_lastfmshop_61933.png',
  address: 'icons8-address-96.png',
  person: 'icons8-customer-96.png',
  contact: 'icons8-client-management-96.png',
  phone: 'icons8-lock-portrait-96.png',
  business: 'icons8-transfer-96.png',

  routePlan: 'iconfinder_Map_by_Artdesigner_83155.png',
  promotion: 'iconfinder_8_67721.png',
  delivery: 'iconfinder_Behance_Back_87961.png',
  stock: 'iconfinder_palet03_62585.png',
  report: 'iconfinder_Card_file_56261.png',
  columnChart: 'icons8-combo-chart-96.png',
  pieChart: 'icons8-total-sales-96.png',
  workIndividual: 'icons8-working-with-a-laptop-96.png',
  workWith: 'icons8-coworking-96.png',
  workReview: 'icons8-hard-working-96.png',

  sale: 'icons8-sale-96.png',
  product: 'icons8-product-96.png',
  products: 'iconfinder_Shipping3_62592.png',
  price: 'icons8-cash-in-hand-96-2.png',
  discount: 'icons8-discount-96.png',
  payment: 'icons8-cash-in-hand-96.png',
  expense: 'icons8-cash-in-hand-96-.png',
  credit: 'icons8-credit-control-96.png',
  invoice: 'icons8-invoice-96.png',
  purchaseOrder: 'icons8-purchase-order-96.png',
  pending: 'icons8-data-pending-96.png',
  backDate: 'icons8-date-to-96.png',

  scanBarcode: 'icons8-barcode-reader-96.png',
  scanCode: 'icons8-touch-id-96.png',
  camera: 'icons8-compact-camera.png',
  microphone: 'icons8-microphone.png',
  play: 'icons8-play.png',
  pause: 'icons8-pause.png',
  stop: 'icons8-stop.png',
  videos: 'icons8-movies-folder-96.png',

  logOut: 'icons8-exit-sign-96.png',
  key: 'icons8-key-96.png',
  printer: 'icons8-printer-maintenance-96.png',
  language: 'icons8-language-96.png',
} as const;

export type PictureName = keyof typeof pictures;

/** Shows one of the named pictures: <img appPicture="search" alt="" width="24" height="24" />. */
@Directive({ selector: 'img[appPicture]', host: { '[src]': 'address()' } })
export class Picture {
  readonly appPicture = input.required<PictureName>();

  protected address(): string {
    return AppState.basePathIconBtnEvent + pictures[this.appPicture()];
  }
}
