import type { LoginRecord } from '../../records/login-record';
import type { AppStateFields } from '../state/app-state';
import { funGetDeviceInfo } from '../text/device-info';

/** Fields in the order in which they are sent. Plain numbers go as they are. */
export type Fields = Record<string, string | number>;

export interface ServerRequest {
  address: string;
  /** Form-encoded; the one GET has none. */
  body?: string;
}

/** The main API's operations name themselves in the body; some do it in the address. */
export interface Operation {
  event_post: string;
  /** The kind of download, only with the operation "api_getdata". */
  frmPage?: string;
  fields?: Fields;
  namedIn?: 'body' | 'address';
}

type Installation = Pick<AppStateFields, 'domain' | 'api_version' | 's_token'>;

/** The addresses of the server. The main API's holds the access token: it is never shown or logged. */
export function serverAddresses({ domain, api_version, s_token }: Installation) {
  return {
    urlBasePost: `${domain}index.php?page=api_field&s_version=${api_version}&s_token=${s_token}`,
    urlApiOffice: `${domain}index.php?page=api_office`,
    urlBasePostDelivery: `${domain}index.php?page=api_ds&action=access&event_post=`,
    urlVelmora: domain,
  };
}

/** Values are component-encoded: a blank is %20, not "+". What a record of the server's lacks goes as an empty text. */
export function encodeFields(fields: Fields): string {
  return Object.entries<string | number | null | undefined>(fields)
    .map(([name, value]) => `${name}=${encodeURIComponent(value ?? '')}`)
    .join('&');
}

export function credentialFields({ account, username, password }: LoginRecord): Fields {
  return {
    merchant_code_login: account,
    username_login: username,
    password_login: password,
  };
}

/** What the phone and the app are, as every record's upload ends. */
export function appFields({
  device,
  version_app,
  app_name,
}: Pick<AppStateFields, 'device' | 'version_app' | 'app_name'>): Fields {
  return { device_info: JSON.stringify(funGetDeviceInfo(device)), version_app, app_name };
}

export function operationRequest(
  installation: Installation,
  login: LoginRecord,
  { event_post, frmPage, fields, namedIn = 'body' }: Operation,
): ServerRequest {
  const name: Fields = { action: 'access', event_post, ...(frmPage ? { frmPage } : {}) };
  const rest: Fields = { ...credentialFields(login), ...fields };
  const { urlBasePost } = serverAddresses(installation);
  return namedIn === 'body'
    ? { address: urlBasePost, body: encodeFields({ ...name, ...rest }) }
    : { address: `${urlBasePost}&${encodeFields(name)}`, body: encodeFields(rest) };
}
