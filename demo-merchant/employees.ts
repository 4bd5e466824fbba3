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
  /** "1" a director, "2" and "3" the levels between, "4" a representative. */
  group: '1' | '2' | '3' | '4';
  groupName: string;
  /** "5" a van seller, the empty text everybody else. */
  type: '' | '5';
  supervisor: string;
  sells: boolean;
  delivers: boolean;
  /** Modules granted to the employee. */
  grants: readonly string[];
  /** The company store under which the employee works. */
  store: string;
}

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
    supervisor: SUPERVISOR,
    sells: true,
    delivers: false,
    grants: [...REPRESENTATIVE_GRANTS, 'consignment', 'ba'],
    store: '1',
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
  {
    ...representative(SUPERVISOR, 'sup', 'Chea Sopheap', '012000201'),
    job: 'Supervisor',
    group: '2',
    groupName: 'Supervisor',
    supervisor: '',
    grants: [...REPRESENTATIVE_GRANTS, 'approve_po'],
  },
  {
    ...representative('406', 'driver', 'Meas Veasna', '012000406'),
    job: 'Delivery employee',
    groupName: 'Delivery',
    sells: false,
    delivers: true,
    grants: ['payment_receive', 'instant_payment_receive'],
  },
  representative('402', 'maly', 'Heng Maly', '012000402'),
  representative('403', 'borey', 'លី បូរី', '012000403'),
];

/** One sign-in of each kind. */
export const SIGN_INS = EMPLOYEES.slice(0, 4);

export function downline(employee: Employee): readonly Employee[] {
  return EMPLOYEES.filter((other) => other.supervisor === employee.id);
}

/** What a successful sign-in answers. */
export function signInRecord(employee: Employee) {
  const record = {
    phone: employee.phone,
    empname: employee.name,
    emp_id: employee.id,
    group_id: employee.group,
    sup_id: employee.supervisor,
    reginal_id: employee.supervisor && '101',
    director_id: '100',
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
