import { addDays, isoDay, MONTH_NAMES, readIsoDay, weekday } from './calendar.ts';
import { Refusal, type Call } from './call.ts';
import { downline, type Employee } from './employees.ts';
import { keyedBy } from './keyed.ts';
import { DEPOTS } from './lookups.ts';
import { IN_CHARGE, type Outlet } from './outlets.ts';
import { taskNaming } from './task-naming.ts';

const STOPS_PER_DAY = 18;
const LONGEST_SPAN = 31;

/** The route plan of the employee or of somebody below, or the depots to collect money from. */
export function routePlan(call: Call) {
  const { merchant, fields } = call;
  const owner = planOwner(call);
  const days = askedDays(call);
  const data =
    fields.text('s_task_for') === '3'
      ? days.flatMap((day) => depotStops(owner, day))
      : days.flatMap((day) => outletTasks(call, owner, day));
  return {
    merchant_info: merchant.settings,
    data: keyedBy<{ task_id: string }>(data, (task) => `_${task.task_id}`),
  };
}

function planOwner({ employee, fields }: Call): Employee {
  const asked = fields.text('downline_id');
  if (!asked || asked === '0' || asked === employee.id) return employee;
  const below = downline(employee).find((other) => other.id === asked);
  if (!below) throw new Refusal('This employee does not report to you.');
  return below;
}

/** The days from `date_from` to `date_to`; today when the request names none. */
function askedDays({ fields, now }: Call): Date[] {
  const first = readIsoDay(fields.text('date_from')) ?? now;
  const last = readIsoDay(fields.text('date_to')) ?? first;
  const days: Date[] = [];
  for (let day = first; isoDay(day) <= isoDay(last); day = addDays(day, 1)) {
    if (days.push(day) === LONGEST_SPAN) break;
  }
  return days;
}

/** Whether the task is planned at this outlet, for the employee or for somebody below. */
export function isPlanned(call: Call, task_id: string, place_id: string): boolean {
  const day = readIsoDay(task_id.slice(0, 6).replace(/(..)(..)(..)/, '20$1-$2-$3'));
  if (!day) return false;
  return [call.employee, ...downline(call.employee)].some((owner) =>
    outletTasks(call, owner, day).some(
      (task) => task.task_id === task_id && task.p_id === place_id,
    ),
  );
}

function outletTasks({ merchant, memory, now }: Call, owner: Employee, day: Date) {
  const dayId = String(weekday(day));
  const all = merchant.outlets.filter((outlet) => outlet.place_day_id === dayId);
  // Superiors and drivers have no route of their own: they go along on everybody's.
  const stops = IN_CHARGE.includes(owner)
    ? all.filter((outlet) => outlet.emp_phone === owner.phone)
    : all.filter((_, index) => index % 4 === 0);
  const received = new Set([...memory.visits.values()].map(({ fields }) => fields['task_id']));
  return stops.slice(0, STOPS_PER_DAY).map((outlet, index) => {
    const isReceived = received.has(taskId(owner, day, outlet.pk_i_id));
    return outletTask(owner, outlet, day, isReceived ? done : stateOf(day, now, index));
  });
}

interface TaskState {
  status_visited: string;
  checked: number;
}

const done: TaskState = { status_visited: '', checked: 1 };

/** Past days are mostly done, today has a first visit done, later days lie ahead. */
function stateOf(day: Date, now: Date, index: number): TaskState {
  const past = isoDay(day) < isoDay(now);
  const isDone = past ? index % 5 !== 4 : isoDay(day) === isoDay(now) && index === 0;
  if (isDone) return done;
  return { status_visited: past ? 'Missed' : 'Pending', checked: 0 };
}

function outletTask(owner: Employee, outlet: Outlet, day: Date, state: TaskState) {
  return {
    task_id: taskId(owner, day, outlet.pk_i_id),
    task_emp_id: owner.id,
    ...scheduled(day),
    ...state,
    ...taskNaming(outlet),
  };
}

function depotStops(owner: Employee, day: Date) {
  return DEPOTS.map((depot) => ({
    task_id: taskId(owner, day, depot.id),
    depo_id: depot.id,
    depo_name: depot.name,
    depo_code: depot.code,
    depo_contact_name: depot.keeper,
    depo_phone: depot.phone,
    depo_address: depot.address,
    depo_lat: depot.latitude,
    depo_lng: depot.longitude,
    status_visited: 'Pending',
    ...scheduled(day),
  }));
}

/** Unique for every employee, day and place, and always the same for them. */
function taskId(owner: Employee, day: Date, place: string): string {
  return `${isoDay(day).slice(2).replaceAll('-', '')}${owner.id}${place}`;
}

function scheduled(day: Date) {
  const [year, , date] = isoDay(day).split('-');
  return {
    date_schedule_day: date,
    date_schedule_month: (MONTH_NAMES[day.getMonth()] as string).slice(0, 3),
    date_schedule_year: year,
  };
}
