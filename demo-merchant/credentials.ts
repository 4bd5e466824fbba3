import { Refusal, type Memory } from './call.ts';
import { ACCOUNT, EMPLOYEES, type Employee } from './employees.ts';

/** The employee whom the three credentials name; refuses without saying which of them is wrong. */
export function recognise(
  memory: Memory,
  account: string,
  username: string,
  password: string,
): Employee {
  const employee = EMPLOYEES.find((candidate) => candidate.username === username);
  const expected = employee && (memory.passwords.get(employee.id) ?? employee.password);
  if (!employee || account !== ACCOUNT || password !== expected) {
    throw new Refusal('Wrong server, username or password.');
  }
  return employee;
}
