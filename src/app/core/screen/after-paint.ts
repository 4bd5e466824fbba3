/** Lets a screen that has just been opened be seen, and take its first tap, before more work begins. */
export const afterPaint = () => new Promise<void>((resolve) => setTimeout(resolve, 100));
