import { Injectable } from '@angular/core';
import { onPhone } from './on-phone';
import { element } from './phone-panel';
import { reporting } from './plain-failure';

export type ToastPosition = 'top' | 'center' | 'bottom';

/** The phone's own toast, which shows even while the app is in the background. */
@Injectable({
  providedIn: 'root',
  useFactory: () => (onPhone ? new PhoneToast() : new BrowserToast()),
})
export abstract class Toast {
  /** The duration is in ms. Resolves, once, when the toast shows. */
  abstract show(message: string, duration: number, position: ToastPosition): Promise<void>;
}

export class PhoneToast extends Toast {
  show(text: string, duration: number, position: ToastPosition): Promise<void> {
    return reporting(async () => {
      const { Toast: plugin } = await import('@capacitor/toast');
      // Phones know two durations: 2000 and 3500 ms.
      await plugin.show({ text, duration: duration > 2000 ? 'long' : 'short', position });
    });
  }
}

const edges = {
  top: { top: '3rem' },
  center: { top: '45%' },
  bottom: { bottom: '4rem' },
};

export class BrowserToast extends Toast {
  async show(message: string, duration: number, position: ToastPosition): Promise<void> {
    const toast = element(
      'div',
      {
        position: 'fixed',
        left: '50%',
        transform: 'translateX(-50%)',
        // Above every overlay of the app.
        zIndex: '2147483647',
        width: 'max-content',
        maxWidth: '80vw',
        padding: '0.6rem 1.1rem',
        borderRadius: '1.25rem',
        color: '#fff',
        background: '#333e',
        font: '0.9rem/1.4 system-ui, sans-serif',
        pointerEvents: 'none',
        ...edges[position],
      },
      message,
    );
    toast.setAttribute('role', 'status');
    document.body.append(toast);
    setTimeout(() => toast.remove(), duration);
  }
}
