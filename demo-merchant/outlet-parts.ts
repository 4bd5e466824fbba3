import { CITIES, COMMUNES, DISTRICTS } from './districts.ts';
import { EMPLOYEES, type Employee } from './employees.ts';
import { CHANNELS, type DEPOTS } from './lookups.ts';

const DRIVER = EMPLOYEES.find((employee) => employee.delivers) as Employee;

interface Ids {
  city_id: string;
  district_id: string;
  commune_id: string;
  domestic_trade_id: string;
}

/** The numbers of the merchant's outlet at this place in the list. */
export function numbersOf(index: number) {
  return {
    pk_i_id: String(20001 + index),
    key_code: `PP${String(index + 1).padStart(5, '0')}`,
    census_id: String(700000 + index),
  };
}

/** What the record of an outlet says in words about the ids in it. */
export function namesOf({ city_id, district_id, commune_id, domestic_trade_id }: Ids) {
  const isOnPremise = domestic_trade_id === '3';
  return {
    city: CITIES.find(({ pk_i_id }) => pk_i_id === city_id)?.s_name ?? '',
    district_name: DISTRICTS.find(({ id }) => id === district_id)?.name ?? '',
    commune_name: COMMUNES.find(({ id }) => id === commune_id)?.name ?? '',
    ps_name: CHANNELS[isOnPremise ? 0 : 1]?.name ?? '',
  };
}

/** The depot that serves an outlet. */
export function depotFields({ name, code, address, phone }: (typeof DEPOTS)[number]) {
  return { branch_name: name, branch_code: code, branch_address: address, branch_phone: phone };
}

/** Who visits an outlet and who delivers to it. */
export function peopleFields(inCharge: Employee) {
  return {
    emp_name: inCharge.name,
    emp_phone: inCharge.phone,
    ds_id: DRIVER.id,
    ds_name: DRIVER.name,
    ds_phone: DRIVER.phone,
  };
}
