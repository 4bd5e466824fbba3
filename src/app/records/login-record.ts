import type { Keyed, PlainRecord } from './keyed';

/** One employee below the signed-in user. */
export interface DownlineEmployee extends PlainRecord {
  pk_i_id: string;
  s_name: string;
  s_username: string;
  group_name: string;
}

/** The signed-in user. Account, user name and password go with every request. */
export interface LoginRecord {
  account: string;
  username: string;
  password: string;
  phone?: string;
  empname: string;
  emp_id: string;
  /** The user's level: "4" a sales representative, "1" to "3" the levels above. */
  group_id: string;
  sup_id: string;
  reginal_id: string;
  director_id: string;
  User_emp?: Keyed<DownlineEmployee>;
  /** Empty for an ordinary field user; "5" for a van seller. */
  type_id?: string;
}

/** The server says so at the sign-in; `hasVanSellerProfile` asks the employee's profile. */
export function signedInAsVanSeller(login: LoginRecord | undefined): boolean {
  return login?.type_id === '5';
}

type LoginReply = Record<string, unknown>;

/** Builds the record from what was typed and what the server answered, in the order it is stored. */
export function loginRecord(
  typed: Pick<LoginRecord, 'account' | 'username' | 'password'>,
  reply: LoginReply,
): LoginRecord {
  const text = (member: string, otherwise = '') => (reply[member] || otherwise) as string;
  return withoutAbsent({
    account: typed.account,
    username: typed.username,
    password: typed.password,
    phone: reply['phone'] as string | undefined,
    empname: text('empname'),
    emp_id: text('emp_id'),
    group_id: String(text('group_id', '4')),
    sup_id: text('sup_id'),
    reginal_id: text('reginal_id'),
    director_id: text('director_id'),
    User_emp: reply['us_member'] as Keyed<DownlineEmployee> | undefined,
    type_id: reply['type_id'] as string | undefined,
  });
}

function withoutAbsent<T extends object>(record: T): T {
  return Object.fromEntries(Object.entries(record).filter(([, v]) => v !== undefined)) as T;
}
