/** The second of two quick taps has ended this long after the first, in ms: it may begin after 400. */
const doubleTap = 450;
let ends: ReturnType<typeof setTimeout>;
let tap: { clientX: number; clientY: number } | undefined;

/** Lies where the last tap was, and takes what comes there: nothing else on the screen has to wait. */
const cover = document.createElement('div');
cover.className = 'second-tap';

addEventListener(
  'pointerdown',
  ({ target, clientX, clientY }) => {
    if (target === cover) return;
    // A tap elsewhere is meant, and so is what follows it.
    cover.remove();
    tap = { clientX, clientY };
  },
  { capture: true, passive: true },
);

/**
 * To be called when a tap opens or closes a screen or something that covers it. The second of two quick taps
 * would meet what lies there now: it would key a digit into a new dialog, or leave one screen more.
 */
export function ignoreSecondTap(): void {
  // The first screen after a start: no tap has opened it.
  if (!tap) return;
  cover.style.left = `${tap.clientX}px`;
  cover.style.top = `${tap.clientY}px`;
  document.body.append(cover);
  clearTimeout(ends);
  ends = setTimeout(() => cover.remove(), doubleTap);
}
