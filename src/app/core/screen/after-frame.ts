/** Lets what has just changed be drawn before more is shown: both in one step would hold up a cheap phone. */
export const afterFrame = () =>
  new Promise<void>((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
