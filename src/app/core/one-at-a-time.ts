/**
 * For one tap, one action. Gives a function that runs an action and passes its result on; while one is still
 * running, a further call does nothing and gives undefined.
 *
 *     private readonly once = oneAtATime();
 *     save = () => this.once(async () => { ... });
 */
export function oneAtATime(): <T>(action: () => Promise<T>) => Promise<T | undefined> {
  let isRunning = false;
  return async (action) => {
    if (isRunning) return undefined;
    isRunning = true;
    try {
      return await action();
    } finally {
      isRunning = false;
    }
  };
}
