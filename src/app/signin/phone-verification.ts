import { encodeFields, serverAddresses, type ServerRequest } from '../core/server/request';
import type { AppStateFields } from '../core/state/app-state';

/** What the server gave for a sign-in by phone call. */
export interface PhoneVerificationParams {
  merchant: string;
  s_username: string;
  s_password: string;
  /** The number that is being verified. */
  s_phone: string;
  /** The number that the user has to call. */
  phone_verify: string;
  id_verify: string;
}

type Installation = Pick<AppStateFields, 'domain' | 'api_version' | 's_token'>;

/** Asks whether the call has come. */
export function pollRequest(state: Installation, data: PhoneVerificationParams): ServerRequest {
  const body = {
    merchant_code_login: data.merchant,
    username_login: data.s_username,
    password_login: data.s_password,
    phone: data.s_phone,
    id: data.id_verify,
  };
  return {
    address: `${serverAddresses(state).urlBasePost}&action=get_verify_kq_login_by_phone`,
    body: encodeFields(body),
  };
}

/** Withdraws the pending verification. */
export function cancelRequest(state: Installation, data: PhoneVerificationParams): ServerRequest {
  const { urlVelmora } = serverAddresses(state);
  return {
    address: `${urlVelmora}index.php?page=ajax&action=delete_retailer_verify_phone_number`,
    body: encodeFields({ phone_number: data.s_phone, id: data.id_verify }),
  };
}

/** The ring's dash offset after a number of ticks: it closes within 60 seconds. */
export function ringOffset(tick: number): number {
  return 440 - (tick * 440) / 60;
}
