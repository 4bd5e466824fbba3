/** The longest that a slow phone takes to open another app, in ms. */
const patience = 5000;

/**
 * What another app of the phone answers. A phone that has no such app opens none and says nothing: then this app
 * is still in front after a while, and the call fails.
 */
export async function answerOfOtherApp<T>(ask: () => Promise<T>): Promise<T> {
  const { App } = await import('@capacitor/app');
  let timer: ReturnType<typeof setTimeout> | undefined;
  const leaving = await App.addListener('pause', () => clearTimeout(timer));
  const missing = new Promise<never>((_, reject) => {
    const failure = { name: 'NotFoundError', status: 0, message: 'No other app has opened.' };
    timer = setTimeout(reject, patience, failure);
  });
  try {
    return await Promise.race([ask(), missing]);
  } finally {
    clearTimeout(timer);
    void leaving.remove();
  }
}
