import type { LabelTable } from '../core/labels/label-table';
import { twoLines } from '../core/labels/titles';
import type { PictureName } from '../core/ui/pictures';
import type { SectionMenuPermissions } from '../records/employee-permissions';
import type { BadgeCounts } from './badge-counts';
import type { SectionActions } from './section-actions';

/** The parts of the user's work that have a menu of their own. */
export type MenuSection =
  'receive_payment' | 'delivery' | 'upload' | 'report' | 'pos_report' | 'pos_upload';

export interface SectionTile {
  caption: readonly [string, string];
  picture: PictureName;
  action: keyof SectionActions;
  /** Records on the phone that wait behind the tile to be sent. */
  count?: number;
  isGrey?: boolean;
  isAllowed?: boolean;
}

interface Setting {
  permissions: SectionMenuPermissions;
  counts: BadgeCounts;
  value_label: LabelTable;
}

/** The tiles that the user gets. What waits to be sent stays within reach when its permission has gone. */
export function sectionTiles(section: MenuSection, setting: Setting): SectionTile[] {
  return tiles[section](setting).filter(
    ({ isAllowed = true, count = 0 }) => isAllowed || count > 0,
  );
}

export function sectionTitle(
  section: MenuSection,
  value_label: LabelTable,
): string | [string, string] {
  switch (section) {
    case 'delivery':
      return value_label.working_delivery;
    case 'receive_payment':
      return [value_label.collect, value_label.payment];
    case 'upload':
    case 'pos_upload':
      return [value_label.upload, value_label.data];
    case 'report':
    case 'pos_report':
      return [value_label.report, value_label.data];
  }
}

const tiles: Record<MenuSection, (setting: Setting) => SectionTile[]> = {
  receive_payment: ({ value_label }) => [
    {
      caption: [value_label.collect, `${value_label.from} ${value_label.outlet}`],
      picture: 'outlet',
      action: 'receivePaymentByOutlet',
    },
    {
      caption: [value_label.collect, `${value_label.from} ${value_label.depo}`],
      picture: 'depot',
      action: 'routePlanReceivePaymentDepo',
    },
  ],

  delivery: ({ value_label, counts }) => [
    {
      caption: twoLines(value_label, 'outlet', 'list'),
      picture: 'outlet',
      action: 'openOutletDelivery',
    },
    {
      caption: twoLines(value_label, 'depo', 'list'),
      picture: 'depot',
      action: 'openDepoDelivery',
    },
    {
      caption: [value_label.saved, value_label.task],
      picture: 'save',
      action: 'openSavedTaskDelivery',
      count: counts.number_notifi_saved_task_delivery,
    },
  ],

  upload: ({ value_label, counts, permissions }) => {
    const { emp_permission, isPmEm, user_type, group_id } = permissions;
    const receives =
      emp_permission.payment_receive === 1 || emp_permission.instant_payment_receive === 1;
    const isOrdinary = user_type === '';
    return [
      {
        caption: [value_label.saved, value_label.task],
        picture: 'save',
        action: 'openUploadTask',
        count: counts.number_notifi_saved_task,
      },
      {
        caption: [value_label.collected, value_label.payment],
        picture: 'payment',
        action: 'open_upload_received_payment',
        count: counts.number_notifi_received_payment,
        isAllowed: receives && isPmEm === 1,
      },
      {
        caption: [value_label.created, value_label.outlets],
        picture: 'outlet',
        action: 'openUploadNewOutlet',
        count: counts.number_notifi_new_outlet,
        isAllowed: isOrdinary && permissions.is_allow_create_outlet === 1,
      },
      {
        caption: [value_label.updated, value_label.outlets],
        picture: 'edit',
        action: 'openUploadUpdateOutlet',
        count: counts.number_notifi_updated_outlet,
        isGrey: !isOrdinary,
        isAllowed: (isOrdinary || group_id === '4') && permissions.is_allow_update_outlet === 1,
      },
    ];
  },

  report: ({ value_label }) => [
    {
      caption: [value_label.sale, value_label.revenue],
      picture: 'columnChart',
      action: 'open_sale_revenue',
    },
    {
      caption: [value_label.task, value_label.summary],
      picture: 'pieChart',
      action: 'open_report_task_summary',
    },
    {
      caption: [value_label.sale, value_label.summary],
      picture: 'report',
      action: 'open_summary',
    },
  ],

  pos_report: ({ permissions: { emp_permission } }) => [
    {
      caption: ['POS', 'DATA'],
      picture: 'save',
      action: 'open_report_sale_list',
      isAllowed: emp_permission.sale === 1,
    },
    {
      caption: ['Collected', 'Payment'],
      picture: 'payment',
      action: 'open_report_payment_list',
      isAllowed: emp_permission.payment_receive === 1,
    },
    {
      caption: ['Expense', 'Payment'],
      picture: 'expense',
      action: 'open_report_expenses_list',
      isAllowed: emp_permission.expenses === 1,
    },
    {
      caption: ['Sale', 'Summary'],
      picture: 'pieChart',
      action: 'open_summary_pos',
      isAllowed: emp_permission.sale === 1,
    },
  ],

  pos_upload: ({ counts, permissions: { emp_permission } }) => [
    {
      caption: ['Saved', 'POS'],
      picture: 'save',
      action: 'open_upload_pos',
      count: counts.number_notifi_saved_task,
      isAllowed: emp_permission.sale === 1,
    },
    {
      caption: ['Collected', 'Payment'],
      picture: 'payment',
      action: 'open_upload_received_payment_pos',
      count: counts.number_notifi_received_payment,
      isAllowed: emp_permission.payment_receive === 1,
    },
    {
      caption: ['Expense', 'Payment'],
      picture: 'expense',
      action: 'open_upload_expenses',
      count: counts.number_notifi_expenses,
      isAllowed: emp_permission.expenses === 1,
    },
  ],
};
