/**
 * Starts something at the first call and keeps its result for all later ones. After a failure, or when told
 * to forget it, the next call starts it again.
 */
export function startOnce<T>(start: (forget: () => void) => Promise<T>): () => Promise<T> {
  let started: Promise<T> | undefined;
  const forget = () => (started = undefined);
  return () =>
    (started ??= start(forget).catch((error: unknown) => {
      forget();
      throw error;
    }));
}
