import { type Failure, failureOf } from '../core/failure';

/** Runs one call of a phone service; whatever goes wrong in it leaves as a plain record. */
export async function reporting<T>(call: () => T | Promise<T>): Promise<T> {
  try {
    return await call();
  } catch (error) {
    throw plainFailure(error);
  }
}

/** A plugin's code says more than its constant name "Error"; its message may quote an address. */
export function plainFailure(error: unknown): Failure {
  const { name, status, message } = failureOf(error);
  const { code, data } = (error ?? {}) as { code?: unknown; data?: { status?: unknown } };
  return {
    name: typeof code === 'string' && code ? code : name,
    status: typeof data?.status === 'number' ? data.status : status,
    message: message.replace(/\S*:\/\/\S*|'\/[^']*'/g, '…'),
  };
}
