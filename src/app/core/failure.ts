/**
 * What went wrong, small enough to be shown, logged and stored: never the address or the body of a
 * request, which hold the access token and the password.
 */
export interface Failure {
  name: string;
  /** The HTTP status; 0 when there was none. */
  status: number;
  message: string;
}

/** Turns whatever was thrown into a {@link Failure}. */
export function failureOf(error: unknown): Failure {
  if (typeof error === 'string') return { name: '', status: 0, message: error };
  const { name, status, message } = (error ?? {}) as Partial<Failure>;
  return {
    name: typeof name === 'string' ? name : '',
    status: typeof status === 'number' ? status : 0,
    message: typeof message === 'string' ? message : '',
  };
}
