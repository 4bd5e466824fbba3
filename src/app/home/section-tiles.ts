import type { LabelTable } from '../core/labels/label-table';
import type { LanguageCode } from '../core/labels/language-service';
import { twoLines } from '../core/labels/titles';
import type { BadgeCounts } from './badge-counts';
import type { SectionMenuPermissions } from '../core/state/employee-permissions';
import type { SectionActions } from './section-actions';

/** The parts of the user's work that have a menu of their own. */
export type SectionName =
  'receive_payment' | 'delivery' | 'upload' | 'report' | 'pos_report' | 'pos_upload';

export interface SectionTile {
  caption: readonly [string, string];
  /** The picture's file name. */
  picture: string;
  action: keyof SectionActions;
  /** Records on the phone that wait behind the tile to be sent. */
  count?: number;
  isGrey?: boolean;
  isAllowed?: boolean;
}

interface Setting {
  permissions: SectionMenuPermissions;
  counts: BadgeCounts;
  labels: LabelTable;
  code: LanguageCode;
}

/** The tiles that the user gets. What waits to be sent stays within reach when its permission has gone. */
export function sectionTiles(section: SectionName, setting: Setting): SectionTile[] {
  return tiles[section](setting).filter(
    ({ isAllowed = true, count = 0 }) => isAllowed || count > 0,
  );
}

export function sectionTitle(
  section: SectionName,
  labels: LabelTable,
  employee_name = '',
): [string, string] {
  switch (section) {
    case 'delivery':
      return [employee_name, labels.working_delivery];
    case 'receive_payment':
      return [labels.collect, labels.payment];
    case 'upload':
    case 'pos_upload':
      return [labels.upload, labels.data];
    case 'report':
    case 'pos_report':
      return [labels.report, labels.data];
  }
}

const tiles: Record<SectionName, (setting: Setting) => SectionTile[]> = {
  receive_payment: ({ labels }) => [
    {
      caption: [labels.collect, `${labels.from} ${labels.outlet}`],
      picture: 'icons8-shop-96.png',
      action: 'receivePaymentByOutlet',
    },
    {
      caption: [labels.collect, `${labels.from} ${labels.depo}`],
      picture: 'iconfinder_lastfmshop_61933.png',
      action: 'routePlanReceivePaymentDepo',
    },
  ],

  delivery: ({ labels, code, counts }) => [
    {
      caption: twoLines(code, labels.outlet, labels.list),
      picture: 'icons8-shop-96.png',
      action: 'openOutletDelivery',
    },
    {
      caption: twoLines(code, labels.depo, labels.list),
      picture: 'iconfinder_lastfmshop_61933.png',
      action: 'openDepoDelivery',
    },
    {
      caption: [labels.saved, labels.task],
      picture: 'icons8-save-close-96.png',
      action: 'openSavedTaskDelivery',
      count: counts.number_notifi_saved_task_delivery,
    },
  ],

  upload: ({ labels, counts, permissions }) => {
    const { emp_permission, isPmEm, user_type, group_id } = permissions;
    const receives =
      emp_permission['payment_receive'] === 1 || emp_permission['instant_payment_receive'] === 1;
    const isOrdinary = user_type === '';
    return [
      {
        caption: [labels.saved, labels.task],
        picture: 'icons8-save-close-96.png',
        action: 'openUploadTask',
        count: counts.number_notifi_saved_task,
      },
      {
        caption: [labels.collected, labels.payment],
        picture: 'icons8-cash-in-hand-96.png',
        action: 'open_upload_received_payment',
        count: counts.number_notifi_received_payment,
        isAllowed: receives && isPmEm === 1,
      },
      {
        caption: [labels.created, labels.outlets],
        picture: 'icons8-shop-96.png',
        action: 'openUploadNewOutlet',
        count: counts.number_notifi_new_outlet,
        isAllowed: isOrdinary && permissions.is_allow_create_outlet === 1,
      },
      {
        caption: [labels.updated, labels.outlets],
        picture: 'icons8-update-96.png',
        action: 'openUploadUpdateOutlet',
        count: counts.number_notifi_updated_outlet,
        isGrey: !isOrdinary,
        isAllowed: (isOrdinary || group_id === '4') && permissions.is_allow_update_outlet === 1,
      },
    ];
  },

  report: ({ labels }) => [
    {
      caption: [labels.sale, labels.revenue],
      picture: 'icons8-combo-chart-96.png',
      action: 'open_sale_revenue',
    },
    {
      caption: [labels.task, labels.summary],
      picture: 'icons8-total-sales-96.png',
      action: 'open_report_task_summary',
    },
    {
      caption: [labels.sale, labels.summary],
      picture: 'iconfinder_Card_file_56261.png',
      action: 'open_summary',
    },
  ],

  pos_report: ({ permissions: { emp_permission } }) => [
    {
      caption: ['POS', 'DATA'],
      picture: 'icons8-save-close-96.png',
      action: 'open_report_sale_list',
      isAllowed: emp_permission['sale'] === 1,
    },
    {
      caption: ['Collected', 'Payment'],
      picture: 'icons8-cash-in-hand-96.png',
      action: 'open_report_payment_list',
      isAllowed: emp_permission['payment_receive'] === 1,
    },
    {
      caption: ['Expense', 'Payment'],
      picture: 'icons8-cash-in-hand-96-.png',
      action: 'open_report_expenses_list',
      isAllowed: emp_permission['expenses'] === 1,
    },
    {
      caption: ['Sale', 'Summary'],
      picture: 'icons8-total-sales-96.png',
      action: 'open_summary_pos',
      isAllowed: emp_permission['sale'] === 1,
    },
  ],

  pos_upload: ({ counts, permissions: { emp_permission } }) => [
    {
      caption: ['Saved', 'POS'],
      picture: 'icons8-save-close-96.png',
      action: 'open_upload_pos',
      count: counts.number_notifi_saved_task,
      isAllowed: emp_permission['sale'] === 1,
    },
    {
      caption: ['Collected', 'Payment'],
      picture: 'icons8-cash-in-hand-96.png',
      action: 'open_upload_received_payment_pos',
      count: counts.number_notifi_received_payment,
      isAllowed: emp_permission['payment_receive'] === 1,
    },
    {
      caption: ['Expense', 'Payment'],
      picture: 'icons8-cash-in-hand-96-.png',
      action: 'open_upload_expenses',
      count: counts.number_notifi_expenses,
      isAllowed: emp_permission['expenses'] === 1,
    },
  ],
};
