import { element, panelButton, showPhonePanel } from './phone-panel';

/** Browsers that can read codes offer this; its types are not part of the standard library yet. */
interface BarcodeDetector {
  detect(source: HTMLVideoElement): Promise<{ rawValue: string }[]>;
}

/**
 * Reads a code with the browser's own scanner. A browser or a desk without one can have the code
 * typed, so that what follows a scan can be tried. Empty when the panel is closed.
 */
export async function scanInBrowser(prompt: string): Promise<string> {
  const camera = await openScanner();
  const input = element('input', {
    width: '100%',
    boxSizing: 'border-box',
    padding: '0.6rem',
    font: 'inherit',
  });
  input.setAttribute('aria-label', 'Code');
  const accept = panelButton('Use this code');
  let text = '';
  const take = (code: string) => {
    if (!code) return;
    text = code;
    accept.closest('dialog')?.close();
  };
  accept.addEventListener('click', () => take(input.value.trim()));
  camera?.read(take);
  const hint = camera
    ? 'Hold a code before the camera, or type it.'
    : 'The phone would now scan a code. Type what it says.';
  await showPhonePanel(prompt, hint, ...(camera ? [camera.view] : []), input, accept);
  camera?.stop();
  return text;
}

async function openScanner() {
  const { BarcodeDetector: Detector } = globalThis as {
    BarcodeDetector?: new () => BarcodeDetector;
  };
  if (!Detector) return null;
  const video = { facingMode: 'environment' };
  const stream = await navigator.mediaDevices.getUserMedia({ video }).catch(() => null);
  if (!stream) return null;
  const view = element('video', { width: '100%', marginBottom: '0.75rem' });
  view.srcObject = stream;
  view.muted = true;
  view.playsInline = true;
  view.autoplay = true;
  const detector = new Detector();
  let timer = 0;
  return {
    view,
    read: (found: (code: string) => void) => {
      timer = window.setInterval(() => {
        // It refuses until the first frame is there; the next turn asks again.
        detector.detect(view).then(
          ([code]) => found(code?.rawValue ?? ''),
          () => undefined,
        );
      }, 250);
    },
    stop: () => {
      clearInterval(timer);
      stream.getTracks().forEach((track) => track.stop());
    },
  };
}
