import { keyedBy } from './keyed.ts';

/** The account code of the merchant, the first field of the sign-in form. */
export const ACCOUNT = '10001';

export interface Employee {
  id: string;
  /** What the employee does, as the sign-in table names it. */
  job: string;
  username: string;
  password: string;
  name: string;
  phone: string;
  /** "1" a director, "2" a regional manager, "3" a supervisor, "4" a representative. */
  group: '1' | '2' | '3' | '4';
  groupName: string;
  /** "5" a van seller, the empty text everybody else. */
  type: '' | '5';
  /** The id of who stands directly above. */
  superior: string;
  sells: boolean;
  delivers: boolean;
  /** Modules granted to the employee. */
  grants: readonly string[];
  /** The company store under which the employee works. */
  store: string;
}

const DIRECTOR = '100';
const REGIONAL_MANAGER = '101';
const SUPERVISOR = '201';
const REPRESENTATIVE_GRANTS = ['sale', 'order', 'payment_receive', 'instant_payment_receive'];

function representative(id: string, username: string, name: string, phone: string): Employee {
  return {
    id,
    job: 'Sales representative',
    username,
    password: '1234',
    name,
    phone,
    group: '4',
    groupName: 'Sales representative',
    type: '',
    superior: SUPERVISOR,
    sells: true,
    delivers: false,
    grants: [...REPRESENTATIVE_GRANTS, 'consignment', 'ba'],
    store: '1',
  };
}

function manager(
  id: string,
  username: string,
  name: string,
  { job, group, superior }: Pick<Employee, 'job' | 'group' | 'superior'>,
): Employee {
  return {
    ...representative(id, username, name, `012000${id}`),
    job,
    group,
    groupName: job,
    superior,
    grants: [...REPRESENTATIVE_GRANTS, 'approve_po'],
  };
}

export const EMPLOYEES: readonly Employee[] = [
  representative('401', 'rep', 'Sok Dara', '012000401'),
  {
    ...representative('405', 'van', 'Keo Samnang', '012000405'),
    job: 'Van seller',
    groupName: 'Van seller',
    type: '5',
    grants: [...REPRESENTATIVE_GRANTS, 'expenses'],
  },
  manager(SUPERVISOR, 'sup', 'Chea Sopheap', {
    job: 'Supervisor',
    group: '3',
    superior: REGIONAL_MANAGER,
  }),
  {
    ...representative('406', 'driver', 'Meas Veasna', '012000406'),
    job: 'Delivery employee',
    groupName: 'Delivery',
    sells: false,
    delivers: true,
    grants: ['payment_receive', 'instant_payment_receive'],
  },
  manager(REGIONAL_MANAGER, 'region', 'Nhem Sokha', {
    job: 'Regional manager',
    group: '2',
    superior: DIRECTOR,
  }),
  manager(DIRECTOR, 'director', 'Ouk Vannak', { job: 'Director', group: '1', superior: '' }),
  representative('402', 'maly', 'Heng Maly', '012000402'),
  representative('403', 'borey', 'លី បូរី', '012000403'),
];

/** One sign-in of each kind. */
export const SIGN_INS = EMPLOYEES.slice(0, 6);

/** Everybody below, at any level. */
export function downline(employee: Employee): readonly Employee[] {
  return EMPLOYEES.filter((other) => superiors(other).includes(employee));
}

function superiors({ superior }: Employee): readonly Employee[] {
  const above = EMPLOYEES.find((other) => other.id === superior);
  return above ? [above, ...superiors(above)] : [];
}

/** What a successful sign-in answers. */
export function signInRecord(employee: Employee) {
  const above = (group: Employee['group']) =>
    superiors(employee).find((other) => other.group === group)?.id ?? '';
  const record = {
    phone: employee.phone,
    empname: employee.name,
    emp_id: employee.id,
    group_id: employee.group,
    sup_id: above('3'),
    reginal_id: above('2'),
    director_id: above('1'),
    type_id: employee.type,
  };
  const below = downline(employee);
  if (below.length === 0) return record;
  return {
    ...record,
    us_member: keyedBy(
      below.map((other) => ({
        pk_i_id: other.id,
        s_name: other.name,
        s_username: other.username,
        group_name: other.groupName,
      })),
      (other) => `_${other.pk_i_id}`,
    ),
  };
}

export function employeeProfile(employee: Employee) {
  return {
    pk_i_id: employee.id,
    type_id: employee.type,
    em_type_id: employee.type,
    group_id: employee.group,
    store_id: employee.store,
    ust_type: '1',
    PMS_isSale: employee.sells ? '1' : '0',
    PMS_isDelivery: employee.delivers ? '1' : '0',
    permission: JSON.stringify(
      Object.fromEntries(employee.grants.map((module) => [module, { is_all: '1' }])),
    ),
    // A van is stocked from a store, whose rates and taxes then apply.
    working_under: employee.type === '5' ? 'branch' : 'company',
    is_working_under: employee.type === '5' ? 2 : 1,
  };
}
