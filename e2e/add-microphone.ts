import type { Page } from '@playwright/test';

/** Headless browsers have no microphone: it hears a whistle. */
export async function addMicrophone(page: Page): Promise<void> {
  await page.evaluate(() => {
    navigator.mediaDevices.getUserMedia = async () => {
      const context = new AudioContext();
      const whistle = context.createOscillator();
      const microphone = context.createMediaStreamDestination();
      whistle.connect(microphone);
      whistle.start();
      return microphone.stream;
    };
  });
}
