import { encodeFields, serverAddresses, type ServerRequest } from '../core/server/request';
import type { AppStateFields } from '../core/state/app-state';
import { funGetDeviceInfo } from '../core/text/device-info';
import type { LoginRecord } from '../records/login-record';

export type Typed = Pick<LoginRecord, 'account' | 'username' | 'password'>;

type State = Pick<
  AppStateFields,
  | 'domain'
  | 'api_version'
  | 's_token'
  | 'device'
  | 'device_id'
  | 'dataLanguage'
  | 'version_app'
  | 'version_app_number'
  | 'app_name'
>;

/** The first sign-in: the operation is named in the body, and the server learns the language. */
export function signInRequest(state: State, typed: Typed): ServerRequest {
  const body = {
    action: 'login_post',
    merchant: typed.account,
    username: typed.username,
    password: typed.password,
    ...deviceFields(state),
    language: state.dataLanguage.using ?? 'en',
  };
  return { address: serverAddresses(state).urlBasePost, body: encodeFields(body) };
}

/** Signing in again with the stored account: the operation is named in the address. */
export function reSignInRequest(
  state: State,
  stored: LoginRecord,
  typed: Omit<Typed, 'account'>,
): ServerRequest {
  const body = {
    merchant: stored.account,
    username: typed.username,
    password: typed.password,
    employee_id: stored.emp_id,
    ...deviceFields(state),
  };
  return {
    address: `${serverAddresses(state).urlBasePost}&action=login_post`,
    body: encodeFields(body),
  };
}

function deviceFields(state: State) {
  return {
    device_id: state.device_id ?? '',
    device_info: JSON.stringify(funGetDeviceInfo(state.device)),
    version_app: state.version_app,
    version_app_number: state.version_app_number,
    app_name: state.app_name,
  };
}
