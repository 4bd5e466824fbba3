import type { LabelKey } from '../core/labels/label-table';
import type { MerchantSettings } from '../records/merchant-settings';
import { isLooselyOne } from '../records/flags';
import type { ConsumerInfo } from '../records/visit';

/** What the form holds; the gender is empty until one is chosen. */
export type EnteredConsumer = Omit<ConsumerInfo, 'id_gender'> & { id_gender: string };

/** The first thing that is missing or wrong, in the words that tell it; none for a whole profile. */
export function consumerProblem(
  entered: EnteredConsumer,
  { ba_required_consumer_phone }: Pick<MerchantSettings, 'ba_required_consumer_phone'>,
): LabelKey | undefined {
  const { phone_number } = entered;
  if (!entered.id_age) return 'msg_30';
  if (!entered.id_gender) return 'msg_31';
  if (!entered.id_group) return 'msg_32';
  if (!entered.id_segmentation) return 'msg_33';
  if (isLooselyOne(ba_required_consumer_phone) && !phone_number) return 'msg_34';
  if (!entered.id_current_smoking_brand) return 'msg_35';
  if (phone_number && !/^0\d{8,}$/.test(phone_number)) return 'msg_34';
  return undefined;
}
