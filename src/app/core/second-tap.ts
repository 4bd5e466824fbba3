/** The second of two quick taps comes at most this long after the first, in ms. */
const doubleTap = 400;
let ends: ReturnType<typeof setTimeout>;

/**
 * To be called when a tap opens or closes a screen or something that covers it. The second of two quick taps
 * would meet what lies there now: it would key a digit into a new dialog, or leave one screen more.
 */
export function ignoreSecondTap(): void {
  // The first screen after a start answers at once: no tap has opened it.
  if (navigator.userActivation?.hasBeenActive === false) return;
  const { classList } = document.body;
  classList.add('tapped');
  clearTimeout(ends);
  ends = setTimeout(() => classList.remove('tapped'), doubleTap);
}
