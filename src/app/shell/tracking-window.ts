/** The hours in which the merchant wants to know where its employees are. */
interface TrackingWindow {
  /** Times of day as "08:00:00"; both belong to the window. */
  start?: string;
  end?: string;
  /** "_1" is Monday and "_7" Sunday. */
  weekday?: Record<string, unknown>;
}

/** Whether the phone leaves its trail now; the setting is the JSON text of a window. */
export function isTracked(setting: string | undefined, now: Date): boolean {
  const { start, end, weekday } = windowOf(setting);
  if (!start || !end || !weekday?.[`_${now.getDay() || 7}`]) return false;
  const time = now.getHours() * 3600 + now.getMinutes() * 60;
  return seconds(start) <= time && time <= seconds(end);
}

/** A setting that cannot be read has no hours. */
function windowOf(setting = ''): TrackingWindow {
  try {
    return (JSON.parse(setting) as TrackingWindow | null) ?? {};
  } catch {
    return {};
  }
}

function seconds(time: string): number {
  const [hours = 0, minutes = 0, rest = 0] = String(time).split(':').map(Number);
  return hours * 3600 + minutes * 60 + rest;
}
