/** The second of two quick taps comes at most this long after the first, in ms. */
const doubleTap = 400;
let ends: ReturnType<typeof setTimeout>;

/**
 * To be called when a tap opens or closes something that covers the screen. The second of two quick taps would
 * meet what lies there now: it would key a digit into a new dialog, or leave the screen beneath a closed one.
 */
export function ignoreSecondTap(): void {
  const { classList } = document.body;
  classList.add('tapped');
  clearTimeout(ends);
  ends = setTimeout(() => classList.remove('tapped'), doubleTap);
}
