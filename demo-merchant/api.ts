import { Refusal, type Call, type Memory } from './call.ts';
import { recognise } from './credentials.ts';
import { signInRecord, type Employee } from './employees.ts';
import type { Merchant } from './merchant.ts';
import { perform } from './operations.ts';
import type { RequestFields } from './request-fields.ts';

export interface Api {
  merchant: Merchant;
  memory: Memory;
  /** The access token that calls of the main API must carry. */
  token: string;
  /** Newest build of the app, with which a running app compares its own. */
  newestBuild: string;
  now: () => Date;
}

/** A request on its way through the server. */
interface Request {
  api: Api;
  fields: RequestFields;
  /** The employee who called, once the credentials have been accepted. */
  caller?: Employee;
}

type Action = (request: Request) => object;

/** Names of account, user name and password in a sign-in and in all other calls. */
const SIGN_IN_FIELDS = ['merchant', 'username', 'password'] as const;
const CALL_FIELDS = ['merchant_code_login', 'username_login', 'password_login'] as const;

/** The actions of each page of the server's `index.php`. */
const ACTIONS: Record<string, Record<string, Action>> = {
  api_field: {
    login_post: (request) => signInRecord(signedIn(request, SIGN_IN_FIELDS).employee),
    get_verify_kq_login_by_phone: checkPhone,
    access: (request) => perform(signedIn(request, CALL_FIELDS)),
  },
  api_ds: {
    access: (request) => perform(signedIn(request, SIGN_IN_FIELDS)),
  },
  ajax: {
    get_version_app_velmora_kq: newestVersion,
    delete_retailer_verify_phone_number: ({ api, fields }) => {
      api.memory.phoneChecks.delete(fields.text('id'));
      return {};
    },
  },
};

/** The one operation of the main API that apps ask for at the bare address, without the token. */
const WITHOUT_TOKEN = 'api_getdata_merchant_setting';

export interface Answer {
  /** User name of the caller, empty when no credentials were accepted. */
  username: string;
  reply: object;
}

export function answer(api: Api, fields: RequestFields): Answer {
  const request: Request = { api, fields };
  let reply: object;
  try {
    reply = { success: true, ...actionOf(request)(request) };
  } catch (failure) {
    if (!(failure instanceof Refusal)) throw failure;
    reply = failure.reply;
  }
  return { username: request.caller?.username ?? '', reply };
}

function actionOf({ api, fields }: Request): Action {
  const page = fields.text('page');
  const actions = Object.hasOwn(ACTIONS, page) ? ACTIONS[page] : undefined;
  if (!actions) throw new Refusal('The address names no page of this server.');
  const needsToken = page === 'api_field' && fields.text('event_post') !== WITHOUT_TOKEN;
  if (needsToken && fields.text('s_token') !== api.token) {
    throw new Refusal('The access token of this app is not valid.');
  }
  const name = fields.text('action');
  const action = Object.hasOwn(actions, name) ? actions[name] : undefined;
  if (!action) {
    throw new Refusal(
      name ? `Unknown action "${name}".` : 'No action was named; fields must come form-encoded.',
    );
  }
  return action;
}

function signedIn(request: Request, names: readonly [string, string, string]): Call {
  const { api, fields } = request;
  const [account, username, password] = names;
  const employee = recognise(
    api.memory,
    fields.text(account),
    fields.text(username),
    fields.text(password),
  );
  request.caller = employee;
  return { merchant: api.merchant, memory: api.memory, employee, fields, now: api.now() };
}

/** The call from the phone being verified comes in before the app asks for the third time. */
function checkPhone(request: Request) {
  const { employee, memory, fields } = signedIn(request, CALL_FIELDS);
  const id = fields.text('id');
  const asked = (memory.phoneChecks.get(id) ?? 0) + 1;
  memory.phoneChecks.set(id, asked);
  if (asked < 3) throw new Refusal('No call from this phone yet.');
  memory.phoneChecks.delete(id);
  return signInRecord(employee);
}

function newestVersion({ api }: Request) {
  const message = `Version ${api.newestBuild} of the app is ready. Do you want to update?`;
  return {
    message_ios: message,
    version_app_ios: api.newestBuild,
    package_name_ios: 'velmora.demo',
    message_android: message,
    version_app: api.newestBuild,
    package_name_android: 'velmora.demo',
  };
}
